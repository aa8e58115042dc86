using DataStorage;
using Engine.Tasks;

namespace Gameplay.Tutorials;

/// <summary>From here on the level is played like any other, with all that belongs around the board, while the tutorial goes on.</summary>
public sealed class PlayTutorialStep : TutorialStepBase
{
    public override async Task StartAsync()
    {
        await Wait.Until(static () => Data.Gameplay.Core.GameMode == GameMode.Tutorial, Token);
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Complete();
    }
}
