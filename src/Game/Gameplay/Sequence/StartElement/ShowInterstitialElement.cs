using DataStorage;
using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;
using Services.Ads;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shows an advertisement between two levels, to players who aren't spared them.</summary>
public sealed class ShowInterstitialElement(string adPlace, FirstAdsWarning firstAdsWarning) : LastingElement
{
    static Ads Ads => Data.Meta.Ads;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        if (!Ads.RewardedState.InterstitialsEnabled.Value)
            return;
        var publisher = ServiceLocator.PelkoKit;
        await firstAdsWarning.ShowNotification(publisher.IsInterstitialAvailable(adPlace), Data.Meta.CurrentLevel.Value);
        // The warning may have made them buy themselves free.
        if (publisher.IsPremium())
            return;
        var isClosed = new Completion();
        if (!publisher.ShowInterstitial(adPlace, isClosed.SetResult))
            return;
        await isClosed.Task;
        Ads.LastInterstitial = App.Now;
        Ads.RewardedState.InterstitialWasShown.Value = true;
        var isOver = new Completion();
        NoAdsService.ShowNoAdsAfterInter(isOver.SetResult);
        await isOver.Task;
    }
}
