using DataStorage;
using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;
using Services.Ads;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows an interstitial advertisement between two levels, if they are enabled for the player.</summary>
public sealed class ShowInterstitialElement(string adPlace, FirstAdsWarning firstAdsWarning) : LastingElement
{
    static Ads Ads => Data.Meta.Ads;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        if (!Ads.RewardedState.InterstitialsEnabled.Value)
            return;
        var publisher = ServiceLocator.PelkoKit;
        await firstAdsWarning.ShowNotification(publisher.IsInterstitialAvailable(adPlace), Data.Meta.CurrentLevel.Value);
        // The player may have bought the removal of advertisements from within the warning.
        if (publisher.IsPremium())
            return;
        var closed = new Completion();
        if (!publisher.ShowInterstitial(adPlace, closed.SetResult))
            return;
        await closed.Task;
        Ads.LastInterstitial = App.Now;
        Ads.RewardedState.InterstitialWasShown.Value = true;
        var offerFinished = new Completion();
        NoAdsService.ShowNoAdsAfterInter(offerFinished.SetResult);
        await offerFinished.Task;
    }
}
