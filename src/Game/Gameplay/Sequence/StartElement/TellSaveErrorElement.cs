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
    /// <summary>
    /// The maximum time in seconds to wait for the disk, as the screen can be empty meanwhile. A busy disk can take much longer.
    /// </summary>
    const float PatienceSeconds = 0.5f;

    protected override async Task Run(Dictionary<string, object?> context)
    {
        // Errors of this attempt to save are shown in popups instead.
        App.Current.SavingFailed -= ShowShortMessage;
        App.Current.Save();
        var end = Time.RealNow + PatienceSeconds;
        await Wait.While(() => App.Current.IsSaving && Time.RealNow < end);
        HashSet<string> told = [];
        // Takes one error at a time, as saving can fail again while a popup is open.
        while (App.Current.TakeSaveErrors().FirstOrDefault() is { } error)
        {
            var reason = SaveErrorPopup.ReasonOf(error);
            if (told.Add(reason))
                await ServiceLocator.UI.ShowAndWaitCloseAsync<SaveErrorPopup>(ScreenNames.SaveErrorPopup, popup => popup.Setup(reason));
        }
        App.Current.SavingFailed += ShowShortMessage;
    }

    static void ShowShortMessage() => WarningScreen.Tell("SaveError.Short").Forget();
}
