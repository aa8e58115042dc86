using DataStorage;
using Kesh.Infrastructure.Sequence;
using PelkoBanner;
using PelkoKitWrapper;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows the banner, when there may be one, or takes it off.</summary>
public sealed class BannerElement(bool show) : InstantElement
{
    readonly IBannerService _banner = ServiceLocator.BannerService;

    /// <summary>For when no level is played.</summary>
    public static BannerElement ForMenu() => new(Config.ShowBehaviour == BannerConfig.Behaviour.SessionAndMenu);

    public static BannerElement ForPlay() => new(Config.ShowBehaviour != BannerConfig.Behaviour.Disabled);

    static BannerConfig Config => Data.Configs.Banner;

    /// <summary>Whoever hasn't been asked for an opinion of the game yet sees none.</summary>
    bool IsAvailable =>
        !Data.Gameplay.IsBannerPutAway
        && _banner.IsBannerEnabled()
        && Config.ShowBehaviour != BannerConfig.Behaviour.Disabled
        && Data.Meta.RateUsShown.Value
        && Data.Meta.CurrentLevel.Value >= Config.StartLevel;

    /// <summary>The player doesn't want it.</summary>
    public static void PutAway()
    {
        Data.Gameplay.IsBannerPutAway = true;
        ServiceLocator.BannerService.HideBanner();
    }

    protected override void Run(Dictionary<string, object?> context)
    {
        if (!PelkoKit.config.disableAutoBanner)
            return;
        if (show && IsAvailable)
            _banner.ShowBanner();
        else
            _banner.HideBanner();
    }
}
