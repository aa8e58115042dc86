using Kesh.Infrastructure.Sequence;
using Services;
using UI;

namespace Gameplay.Sequence.EndElement;

/// <summary>Takes off what belongs to the level that has ended.</summary>
public sealed class ClearPopupsBeforeWinScreen : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        ServiceLocator.UI.Hide(ScreenNames.BuyBoosterPopup);
        ServiceLocator.UI.Hide(ScreenNames.AdditionalRevivePopup);
        ServiceLocator.UI.Hide(ScreenNames.PauseScreen2);
        ServiceLocator.UI.Hide(ScreenNames.StoreScreen);
        ServiceLocator.UI.Hide(ScreenNames.GameScreen);
    }
}
