using Kesh.Infrastructure.Sequence;
using Services;
using UI;

namespace Gameplay.Sequence.EndElement;

/// <summary>Takes off the game screen, with whatever the player has opened over it.</summary>
public sealed class ClearPopupsBeforeWinScreen : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        ServiceLocator.UI.HideOver(ScreenNames.GameScreen);
        ServiceLocator.UI.Hide(ScreenNames.GameScreen);
    }
}
