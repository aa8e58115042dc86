using DataStorage;
using Engine;
using Engine.Interface;
using PelkoKitWrapper;
using Services;
using SkiaSharp;

namespace UI.Components;

/// <summary>
/// Keeps its rectangle below a cut-out at the upper edge of the screen, and above the advertisement banner at the lower edge.
/// Unlike <see cref="Kesh.Services.Ui.AdjustToSafeArea"/>, it follows the banner when that appears, disappears or grows. Meant
/// for new screens; the game doesn't use it yet.
/// </summary>
public sealed class AdjustToSafeArea : UiComponent
{
    const float CheckSeconds = 0.55f;

    SKRect _lastSafeArea;
    float _lastBannerSize;

    public bool AdjustForTopNotch { get; init; }

    /// <summary>
    /// Whether the rectangle makes room for the banner. It follows the banner until the component is first disabled.
    /// </summary>
    public bool AdjustForPelkokitBanner { get; init; }

    /// <summary>How far the rectangle may overlap the banner, in pixels.</summary>
    public float ReduceBannerSize { get; init; }

    protected override void OnStarted()
    {
        Check();
        if (!AdjustForPelkokitBanner)
            return;
        ServiceLocator.Timer.Interval.AddListener(Check, CheckSeconds);
        ServiceLocator.BannerService.Model.OnShowChanged += OnShowChanged;
    }

    protected override void OnDisabled()
    {
        ServiceLocator.Timer.Interval.RemoveListener(Check);
        ServiceLocator.BannerService?.Model.OnShowChanged -= OnShowChanged;
    }

    /// <summary>Checks at once, so that a new banner covers nothing until the next regular check.</summary>
    void OnShowChanged(bool isShown) => Check();

    void Check()
    {
        var (safeArea, bannerSize) = (Display.SafeArea, GetBannerSize());
        if (safeArea == _lastSafeArea && Maths.Near(bannerSize, _lastBannerSize))
            return;
        (_lastSafeArea, _lastBannerSize) = (safeArea, bannerSize);
        // With Y up, Bottom is the upper edge of the safe area.
        if (AdjustForTopNotch)
            Rect.AnchorMax = Rect.AnchorMax with { Y = MathF.Min(safeArea.Bottom / Display.Height, 1) };
        if (!AdjustForPelkokitBanner)
            return;
        Log.Info($"Banner size set to {bannerSize}");
        Rect.AnchorMin = Rect.AnchorMin with { Y = bannerSize / Display.Height };
    }

    // Computed anew at each check, since the banner grows with the window. Players who haven't been asked to rate the game yet see
    // no banner.
    float GetBannerSize() =>
        !PelkoKit.isPremium() && Data.IsReady() && Data.Meta.RateUsShown.Value && ServiceLocator.BannerService.IsBannerVisible()
            ? MathF.Max(PelkoKit.GetBackgroundBannerSize() - ReduceBannerSize, 0)
            : 0;
}
