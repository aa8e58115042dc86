using Kesh.Infrastructure.Tools;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>The settings for developers.</summary>
public class DebugData
{
    /// <summary>The initial position of the debug menu's button, in window pixels.</summary>
    public const int FirstMenuButtonX = 120, FirstMenuButtonY = 140;

    public Observable<bool> DebugMenuShown { get; } = new();

    public PlayerPrefsBool ShowMenuButton { get; } = new("DebugData.ShowMenuButton", true);

    /// <summary>The horizontal position of the debug menu's button, in window pixels.</summary>
    public PlayerPrefsInt MenuButtonX { get; } = new("DebugData.MenuButtonX", FirstMenuButtonX);

    /// <summary>The vertical position of the debug menu's button, in window pixels.</summary>
    public PlayerPrefsInt MenuButtonY { get; } = new("DebugData.MenuButtonY", FirstMenuButtonY);

    /// <summary>The categories of the debug log that are written, as a bit mask.</summary>
    public PlayerPrefsInt DebugLogType { get; } = new("DebugData.DebugLogType", 0);

    public PlayerPrefsBool DisableTutorial { get; } = new("DebugData.DisableTutorial", false);
    public PlayerPrefsEnum<AdModes> AdMode { get; } = new("DebugData.AdMode", AdModes.Full);

    /// <summary>
    /// The behaviour of advertisements. Silent ones end immediately; with <see cref="Off"/> there are none. <see cref="Dev"/> has
    /// the same effect as <see cref="Full"/>.
    /// </summary>
    public enum AdModes { Full, Dev, Silent, Off }
}
