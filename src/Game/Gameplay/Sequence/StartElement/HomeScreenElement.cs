using DataStorage;
using Gameplay.Sequence.EndElement;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Brings the player home, if they are far enough in the game and don't go straight on to the next level. Nobody does that
/// without a heart: they are offered one at home.
/// </summary>
public sealed class HomeScreenElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var canPlay = RestartElement.EnoughHeartsToPlay();
        var isDue = UIUtility.CanShowHomeScreen() && !(canPlay && Data.Meta.ForceSkipHomeScreen);
        (Data.Meta.ForceShowHomeScreen, Data.Meta.ForceSkipHomeScreen) = (false, false);
        if (!isDue)
            return;
        context.Add(GameSequenceTags.HomeScreen, await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen));
        if (!canPlay)
            ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
    }
}
