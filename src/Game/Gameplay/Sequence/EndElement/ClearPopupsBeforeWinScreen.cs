using Kesh.Infrastructure.Sequence;
using Services;
using UI;

namespace Gameplay.Sequence.EndElement;

/// <summary>Hides the game screen and everything that the player has opened over it.</summary>
public sealed class ClearPopupsBeforeWinScreen : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        ServiceLocator.UI.HideOver(ScreenNames.GameScreen);
        ServiceLocator.UI.Hide(ScreenNames.GameScreen);
    }
}
