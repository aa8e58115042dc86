namespace Kesh.Infrastructure.Core;

/// <summary>Runs the play of a level, and raises an event when it ends or continues after a loss.</summary>
public interface IGameplayController
{
    event Action? Win;

    /// <summary>Raised when the player continues a lost level instead of ending it.</summary>
    event Action? Revive;

    /// <summary>Raised when a developer restarts the level.</summary>
    event Action? DebugRestart;

    event Action<LoseReason>? Lose;

    /// <summary>
    /// Raised when the player leaves a level in which nothing has counted yet. It isn't lost, and can be played later.
    /// </summary>
    event Action? Leave;

    void Start();

    /// <summary>Called when the developer menu closes, with true if the level has to restart.</summary>
    void OnDebugMenuClose(bool needRestart);
}
