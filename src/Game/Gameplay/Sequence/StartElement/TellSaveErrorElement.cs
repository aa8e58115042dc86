using Engine;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Popups;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Tells the player what of their progress is lost or can't be saved, before they play on. When saving fails later, a short
/// message tells them at once.
/// </summary>
public sealed class TellSaveErrorElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        App.Current.SavingFailed -= TellShortly;
        App.Current.Save();
        await Wait.While(static () => App.Current.IsSaving);
        foreach (var reason in App.Current.TakeSaveErrors().Select(SaveErrorPopup.ReasonOf).Distinct().ToArray())
            await ServiceLocator.UI.ShowAndWaitCloseAsync<SaveErrorPopup>(ScreenNames.SaveErrorPopup, popup => popup.Setup(reason));
        App.Current.SavingFailed += TellShortly;
    }

    static void TellShortly() => WarningScreen.Tell("SaveError.Short").Forget();
}
