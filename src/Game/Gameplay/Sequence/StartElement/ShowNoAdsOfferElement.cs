using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services.Ads;

namespace Gameplay.Sequence.StartElement;

/// <summary>Offers to remove advertisements, unless the player has just seen another message or a tutorial runs.</summary>
/// <param name="isStartShow">True for the offer on the home screen, false for the one after a level was loaded.</param>
public sealed class ShowNoAdsOfferElement(bool isStartShow) : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var isWarned = Data.Meta.CurrentLevel.Value == Data.Meta.Ads.FirstAdsWarningWasShownAtLevel.Value;
        // A tutorial can dim everything behind it. The offer then comes with the next level.
        var isTaught = Data.Gameplay.Core.Tutorial != null;
        if (isWarned || isTaught || context.GetValueOrDefault(GameSequenceTags.BlockShowNoAds) is true)
            return;
        var offerFinished = new Completion();
        if (isStartShow)
            NoAdsService.ShowNoAdsStart(offerFinished.SetResult);
        else
            NoAdsService.ShowNoAdsAfterLoadLevel(offerFinished.SetResult);
        await offerFinished.Task;
    }
}
