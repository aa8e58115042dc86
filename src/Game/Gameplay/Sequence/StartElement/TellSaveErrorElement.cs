using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Popups;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Informs the player about progress that is lost or can't be saved, before they play on. If saving fails later, a short message
/// appears at once.
/// </summary>
public sealed class TellSaveErrorElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        // Errors of this attempt to save are shown in popups instead.
        App.Current.SavingFailed -= ShowShortMessage;
        App.Current.Save();
        await Wait.While(static () => App.Current.IsSaving);
        foreach (var reason in App.Current.TakeSaveErrors().Select(SaveErrorPopup.ReasonOf).Distinct().ToArray())
            await ServiceLocator.UI.ShowAndWaitCloseAsync<SaveErrorPopup>(ScreenNames.SaveErrorPopup, popup => popup.Setup(reason));
        App.Current.SavingFailed += ShowShortMessage;
    }

    static void ShowShortMessage() => WarningScreen.Tell("SaveError.Short").Forget();
}
