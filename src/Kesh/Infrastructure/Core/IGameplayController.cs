namespace Kesh.Infrastructure.Core;

/// <summary>Runs the play of a level, and raises an event when it ends.</summary>
public interface IGameplayController
{
    event Action? Win;
    event Action? Revive;
    event Action? DebugRestart;
    event Action<LoseReason>? Lose;

    void Start();

    /// <summary>Called when the developer menu closes, with true if the level has to restart.</summary>
    void OnDebugMenuClose(bool needRestart);
}
