using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Kesh.Services.Ui;

public enum SafeAreaAlign { Top, Bottom, Stretch }

/// <summary>
/// Fits the rectangle to the part of the screen that isn't covered, once at the start: to its top, to its bottom, or to all of
/// it.
/// </summary>
public sealed class AdjustToSafeArea : UiComponent
{
    /// <summary>The height of a banner in density-independent pixels, of which an inch has 160.</summary>
    const float PelkokitBannerSize = 100, UnitsPerInch = 160;

    /// <summary>
    /// The ratio of height to width above which a screen is slim. It then has round corners and a cut-out, even if the device
    /// reports none.
    /// </summary>
    const float SlimHeightPerWidth = 2.1f;

    /// <summary>The covered height at the lower end of a slim screen, as a share of the screen's height: 102 of 2436 pixels.</summary>
    const float SlimLowerShare = 0.04187192f;

    /// <summary>The covered height at both ends together: twice 102 pixels, whatever the screen's height.</summary>
    const float SlimBothEnds = 204;

    public SafeAreaAlign Align { get; init; }

    /// <summary>Whether to leave room for a banner at the lower edge.</summary>
    public bool CanHavePelkokitBanner { get; init; }

    protected override void OnStarted()
    {
        var safeArea = GetSafeArea();
        var banner = CanHavePelkokitBanner ? Display.Dpi / UnitsPerInch * PelkokitBannerSize : 0;
        // The rectangle's y axis points up, so its bottom is the upper edge.
        var upper = safeArea.Bottom / Display.Height;
        var lower = (safeArea.Top + banner) / Display.Height;
        Rect.AnchorMin = Rect.AnchorMin with { Y = Align == SafeAreaAlign.Top ? upper : lower };
        Rect.AnchorMax = Rect.AnchorMax with { Y = Align == SafeAreaAlign.Bottom ? lower : upper };
    }

    static SKRect GetSafeArea()
    {
        var (width, height) = (Display.Width, Display.Height);
        var safeArea = Display.SafeArea;
        var isWholeScreen = (int)safeArea.Width == width && (int)safeArea.Height == height;
        var isSlim = (float)height / width > SlimHeightPerWidth;
        return isWholeScreen && isSlim
            ? SKRect.Create(x: 0, y: SlimLowerShare * height, width, height - SlimBothEnds)
            : safeArea;
    }
}
