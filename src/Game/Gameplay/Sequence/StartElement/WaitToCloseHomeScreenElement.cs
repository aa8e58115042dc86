using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Waits until the player closes the home screen to play.</summary>
public sealed class WaitToCloseHomeScreenElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        // The player may already have closed it while content was still being added.
        if (context.Remove(GameSequenceTags.HomeScreen) && ServiceLocator.UI.TryGet<BaseScreen>(ScreenNames.HomeScreen) is { } home)
            await home.WaitCloseAsync();
        // The lava quest sets this when it closes the home screen.
        Data.Meta.ForceSkipHomeScreen = false;
    }
}
