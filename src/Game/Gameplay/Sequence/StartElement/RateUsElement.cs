using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Asks the player once to rate the game, when they have played enough levels.</summary>
public sealed class RateUsElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var wasAsked = Data.Meta.RateUsShown;
        if (wasAsked.Value || Data.Meta.CurrentLevel.Value < Data.Configs.RateUsConfig.LevelNumberToShow)
            return;
        // Set even if the player can't be asked, because the banner is hidden until it is set.
        wasAsked.Value = true;
        // Without a store page, there is nowhere to leave a rating.
        if (PelkoKitApp.STORE_PAGE.Length == 0)
            return;
        // The board behind the popup would be empty otherwise.
        ServiceLocator.BrannockGameLevel.ShowArrows();
        await ServiceLocator.UI.ShowAndWaitCloseAsync<BaseScreen>(ScreenNames.RateUsPopUp);
    }
}
