using Kesh.Services;

namespace Gameplay.Level.Revedo;

/// <summary>Decides which taps on arrows count, saves the level and detects a win.</summary>
public interface IRiruvuLevelController : IService
{
    /// <summary>
    /// Raised when a tap has counted as a move, whether the arrow left or was blocked. The argument is whether to animate the
    /// change.
    /// </summary>
    event Action<bool>? OnStepsChanged;

    /// <summary>Raised when a tap on a blocked arrow has counted as a mistake.</summary>
    event Action? OnLockedClick;

    /// <summary>Raised when an arrow is tapped, whether the tap counts or not.</summary>
    event Action? OnArrowClicked;

    /// <summary>Prepares for a new or resumed level. Call this once its board has been built.</summary>
    void Initialize();

    /// <summary>Saves the board as the level in progress. This happens by itself after each tap that counts.</summary>
    void SaveLevel();

    /// <summary>
    /// Wins the level if no arrow is left and it isn't lost. A revive calls this again, as the last arrow may have left when the
    /// level was already lost.
    /// </summary>
    Task WinIfCompleted();
}
