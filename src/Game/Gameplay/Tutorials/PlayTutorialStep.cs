using DataStorage;
using Engine.Tasks;

namespace Gameplay.Tutorials;

/// <summary>
/// Switches from the tutorial mode to normal play, with everything around the board, while the tutorial continues.
/// </summary>
public sealed class PlayTutorialStep : TutorialStepBase
{
    public override async Task StartAsync()
    {
        await Wait.Until(static () => Data.Gameplay.Core.GameMode == GameMode.Tutorial, Token);
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Complete();
    }
}
