using Engine;

namespace Kesh.Infrastructure.Tools;

public static class PlatformUtils
{
    /// <summary>The ratio of height to width below which a display counts as a tablet's.</summary>
    const float TabletRatio = 1.6f;

    public static bool IsIpadResolution() => (float)Display.Height / Display.Width < TabletRatio;
    public static bool IsPortraitOrientation() => Display.Height >= Display.Width;
    public static bool IsAndroid() => OperatingSystem.IsAndroid();
    public static bool IsIos() => OperatingSystem.IsIOS();
    public static bool IsMobile() => IsAndroid() || IsIos();
}
