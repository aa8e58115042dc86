namespace Kesh.Infrastructure.Core;

/// <summary>Decides how a level ends.</summary>
public interface IGameplayController
{
    event Action? Win;
    event Action? Revive;
    event Action? DebugRestart;
    event Action<LoseReason>? Lose;

    void Start();

    /// <summary>A developer has closed their menu, and may want the level anew.</summary>
    void OnDebugMenuClose(bool needRestart);
}
