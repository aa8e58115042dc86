namespace Kesh.Infrastructure.Core;

/// <summary>Knows how the play of a level ends.</summary>
public interface IGameplayController
{
    event Action? Win;
    event Action? Revive;
    event Action? DebugRestart;
    event Action<LoseReason>? Lose;

    void Start();
}
