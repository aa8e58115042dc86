using Engine;
using Engine.Assets;
using Engine.Tasks;
using Kesh.Services;
using Pelko.Save;
using PelkoKitWrapper;

namespace PelkoBanner;

/// <summary>Shows and hides the banner, an advertisement at the bottom of the window.</summary>
public interface IBannerService : IService
{
    ILogger Logger { get; }
    bool IsCloseButtonEnable { get; }
    bool IsDebugBannerVisible { get; }
    IBannerModel Model { get; }

    /// <summary>Whether banners can be shown to this player at all.</summary>
    bool IsBannerEnabled();

    bool IsBannerVisible();

    /// <summary>Returns the height of the area that the banner covers, in pixels.</summary>
    float GetBannerHeight();

    /// <summary>Hides the banner if the player no longer has advertisements. Call this after a purchase.</summary>
    void UpdatePremium();

    void ShowBanner();
    void HideBanner();
    void SetDebugMode(BannerMode mode);
}

/// <summary>A view in the place of the banner.</summary>
public interface IBannerView
{
    void Init(IBannerService service);
}

public sealed class BannerService : IBannerService
{
    const string SAVE_KEY = "BannerService";

    /// <summary>The share of the covered lower end of the screen that is subtracted from the banner's height.</summary>
    const float CoveredShare = 0.5f;

    readonly BannerConfig _config;
    readonly ISaveService _saveService;

    public BannerService(BannerConfig config, ILogger logger, ISaveService saveService)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(logger);
        ArgumentNullException.ThrowIfNull(saveService);
        _config = config;
        Logger = logger;
        _saveService = saveService;
        foreach (var view in (ReadOnlySpan<AssetReference>)[config.BannerCloseViewTemplate, config.DebugPelkokitBannerTemplate])
            App.Current.Catalogue.Make<IBannerView>(view.Key).Init(this);
    }

    public ILogger Logger { get; }
    public IBannerModel Model { get; } = new BannerModel();
    public bool IsCloseButtonEnable => _config.CloseButtonEnable;
    public bool IsDebugBannerVisible => Model.Debug.IsShown;

    public void Init() => LoadMode().Forget();

    public bool IsBannerEnabled() => _config.Enable && !PelkoKit.isPremium() && Model.Debug.Mode != BannerMode.Off;
    public bool IsBannerVisible() => IsBannerEnabled() && Model.IsShown;

    public float GetBannerHeight()
    {
        // With y up, Top is the lower edge. Only phones cover a part of the window there, so on a desktop this is 0.
        var coveredBelow = Display.SafeArea.Top;
        return PelkoKit.GetBackgroundBannerSize() - CoveredShare * coveredBelow;
    }

    public void UpdatePremium()
    {
        if (PelkoKit.isPremium())
            Model.SetShown(false);
    }

    public void ShowBanner()
    {
        Logger.Log("TryShowBanner");
        if (!IsBannerEnabled())
            return;
        Logger.Log("ShowBanner");
        // Each time, as the configuration may have changed.
        Model.SetCloseButtonShown(IsCloseButtonEnable);
        Model.SetShown(true);
        PelkoKit.showBanner();
    }

    public void HideBanner()
    {
        Logger.Log("TryHideBanner");
        // Banners may have been switched off while one is shown.
        if (!Model.IsShown && !IsBannerEnabled())
            return;
        Logger.Log("HideBanner");
        Model.SetShown(false);
        PelkoKit.hideBanner();
    }

    public void SetDebugMode(BannerMode mode)
    {
        if (mode == BannerMode.Off)
            HideBanner();
        Model.Debug.SetMode(mode);
        _saveService.SaveDTOAsync(SAVE_KEY, new BannerDTO(mode)).Forget();
    }

    async Task LoadMode()
    {
        if (await _saveService.LoadAsync<BannerDTO>(SAVE_KEY) is { } saved)
            Model.Debug.SetMode(saved.Mode);
        Model.SetCloseButtonShown(IsCloseButtonEnable);
    }
}
