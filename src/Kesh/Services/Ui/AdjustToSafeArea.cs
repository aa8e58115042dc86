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

    /// <summary>The ratio of height to width above which a screen has round corners and a cut-out, even if the device reports none.</summary>
    const float SlimHeightPerWidth = 2.1f;

    /// <summary>The covered lower part of such a screen, as a share of its height.</summary>
    const float SlimLowerShare = 0.04187192f;

    /// <summary>
    /// The covered height of such a screen at both ends together, in pixels. What isn't at the lower end is at the upper one.
    /// </summary>
    const float SlimBothMargins = 204;

    public SafeAreaAlign Align { get; init; }

    /// <summary>Whether to leave room for a banner at the lower edge.</summary>
    public bool CanHavePelkokitBanner { get; init; }

    protected override void OnStarted()
    {
        var safeArea = GetSafeArea();
        // The rectangle's y axis points up, so its bottom is the upper edge.
        var upper = safeArea.Bottom / Display.Height;
        var lower = (safeArea.Top + (CanHavePelkokitBanner ? Display.Dpi / UnitsPerInch * PelkokitBannerSize : 0)) / Display.Height;
        Rect.AnchorMin = Rect.AnchorMin with { Y = Align == SafeAreaAlign.Top ? upper : lower };
        Rect.AnchorMax = Rect.AnchorMax with { Y = Align == SafeAreaAlign.Bottom ? lower : upper };
    }

    static SKRect GetSafeArea()
    {
        var (width, height) = (Display.Width, Display.Height);
        var safeArea = Display.SafeArea;
        var isWhole = (int)safeArea.Width == width && (int)safeArea.Height == height;
        return isWhole && (float)height / width > SlimHeightPerWidth
            ? SKRect.Create(0, SlimLowerShare * height, width, height - SlimBothMargins)
            : safeArea;
    }
}
