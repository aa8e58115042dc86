using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Shows the home screen, if the player has reached its level and doesn't continue directly with the next level, as winners do even
/// without a heart.
/// </summary>
public sealed class HomeScreenElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var isDue = UIUtility.CanShowHomeScreen() && !Data.Meta.ForceSkipHomeScreen;
        // Both are meant for a single start. CanShowHomeScreen has read the first one.
        (Data.Meta.ForceShowHomeScreen, Data.Meta.ForceSkipHomeScreen) = (false, false);
        if (!isDue)
            return;
        context.Add(GameSequenceTags.HomeScreen, await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen));
    }
}
