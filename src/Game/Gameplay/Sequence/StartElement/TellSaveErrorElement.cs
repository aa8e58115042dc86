using Engine;
using Kesh.Infrastructure.Sequence;
using Services;
using UI;
using UI.Popups;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Tells the player when their progress isn't kept, before they play on.</summary>
public sealed class TellSaveErrorElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        if (App.Current.Store.TakeError() is { } error)
            await ServiceLocator.UI.ShowAndWaitCloseAsync<SaveErrorPopup>(ScreenNames.SaveErrorPopup, popup => popup.Setup(error));
    }
}
