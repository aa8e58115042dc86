using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Brings the player home, if they are far enough in the game and don't go straight on to the next level.</summary>
public sealed class HomeScreenElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var isDue = UIUtility.CanShowHomeScreen() && !Data.Meta.ForceSkipHomeScreen;
        (Data.Meta.ForceShowHomeScreen, Data.Meta.ForceSkipHomeScreen) = (false, false);
        if (!isDue)
            return;
        context.Add(GameSequenceTags.HomeScreen, await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen));
        if (ServiceLocator.Hearts.EnableHearts() && !ServiceLocator.Hearts.EnoughHearts())
            ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
    }
}
