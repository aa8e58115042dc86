using DataStorage;
using Kesh.Infrastructure.Sequence;
using PelkoBanner;
using PelkoKitWrapper;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows the banner if it is available, or hides it.</summary>
public sealed class BannerElement(bool show) : InstantElement
{
    readonly IBannerService _banner = ServiceLocator.BannerService;

    /// <summary>Creates the element for the menus, where no level is played.</summary>
    public static BannerElement ForMenu() => new(Config.ShowBehaviour == BannerConfig.Behaviour.SessionAndMenu);

    public static BannerElement ForPlay() => new(Config.ShowBehaviour != BannerConfig.Behaviour.Disabled);

    static BannerConfig Config => Data.Configs.Banner;

    /// <summary>Whether the banner may be shown. Players who haven't been asked to rate the game yet don't see it.</summary>
    bool IsAvailable =>
        !Data.Gameplay.IsBannerPutAway
        && _banner.IsBannerEnabled()
        && Config.ShowBehaviour != BannerConfig.Behaviour.Disabled
        && Data.Meta.RateUsShown.Value
        && Data.Meta.CurrentLevel.Value >= Config.StartLevel;

    /// <summary>Hides the banner because the player has closed it. It stays away until the game is started again.</summary>
    public static void PutAway()
    {
        Data.Gameplay.IsBannerPutAway = true;
        ServiceLocator.BannerService.HideBanner();
    }

    protected override void Run(Dictionary<string, object?> context)
    {
        // Otherwise the publisher's services show and hide the banner themselves.
        if (!PelkoKit.config.disableAutoBanner)
            return;
        if (show && IsAvailable)
            _banner.ShowBanner();
        else
            _banner.HideBanner();
    }
}
