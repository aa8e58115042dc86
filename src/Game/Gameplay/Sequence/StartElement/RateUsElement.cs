using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Asks the player once to rate the game, when they have played enough levels. Without a store page, the question is skipped.
/// </summary>
public sealed class RateUsElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var isDone = Data.Meta.RateUsShown;
        var isTooEarly = Data.Meta.CurrentLevel.Value < Data.Configs.RateUsConfig.LevelNumberToShow;
        if (isDone.Value || isTooEarly)
            return;
        // Also set if the question is skipped, as banners are only shown after it.
        isDone.Value = true;
        var canBeRated = ServiceLocator.PelkoKit.HasLocalizedMessage(PelkoKit.StorePageKey);
        if (!canBeRated)
            return;
        // The board behind the popup would be empty otherwise.
        ServiceLocator.BrannockGameLevel.ShowArrows();
        await ServiceLocator.UI.ShowAndWaitCloseAsync<BaseScreen>(ScreenNames.RateUsPopUp);
    }
}
