using Kesh.Services;

namespace PelkoBanner;

/// <summary>The strip at the bottom of the window that belongs to an advertisement.</summary>
public interface IBannerService : IService
{
    bool IsBannerEnabled();
    bool IsBannerVisible();

    /// <summary>In pixels.</summary>
    float GetBannerHeight();

    void ShowBanner();
    void HideBanner();
}

/// <summary>There is no banner yet, and no room is kept for one.</summary>
public sealed class BannerService : IBannerService
{
    public bool IsBannerEnabled() => false;
    public bool IsBannerVisible() => false;
    public float GetBannerHeight() => 0;
    public void ShowBanner() { }
    public void HideBanner() { }
}
