using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services.Ads;

namespace Gameplay.Sequence.StartElement;

/// <summary>Offers the player to be rid of advertisements, unless they have just been told of something else.</summary>
/// <param name="isStartShow">On the home screen, not once the level is there.</param>
public sealed class ShowNoAdsOfferElement(bool isStartShow) : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var isWarned = Data.Meta.CurrentLevel.Value == Data.Meta.Ads.FirstAdsWarningWasShownAtLevel.Value;
        if (isWarned || context.GetValueOrDefault(GameSequenceTags.BlockShowNoAds) is true)
            return;
        var isOver = new Completion();
        if (isStartShow)
            NoAdsService.ShowNoAdsStart(isOver.SetResult);
        else
            NoAdsService.ShowNoAdsAfterLoadLevel(isOver.SetResult);
        await isOver.Task;
    }
}
