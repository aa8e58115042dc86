using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Asks the player once how he likes the game, when he knows it well enough.</summary>
public sealed class RateUsElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var wasAsked = Data.Meta.RateUsShown;
        if (wasAsked.Value || Data.Meta.CurrentLevel.Value < Data.Configs.RateUsConfig.LevelNumberToShow)
            return;
        wasAsked.Value = true;
        ServiceLocator.BrannockGameLevel.ShowArrows();
        await ServiceLocator.UI.ShowAndWaitCloseAsync<BaseScreen>(ScreenNames.RateUsPopUp);
    }
}
