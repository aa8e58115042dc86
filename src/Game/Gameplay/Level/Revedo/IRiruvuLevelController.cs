using Kesh.Services;

namespace Gameplay.Level.Revedo;

/// <summary>Tells which taps on arrows count.</summary>
public interface IRiruvuLevelController : IService
{
    /// <summary>An arrow left by a tap, or a tap on a blocked one counted. Its argument is whether to show the change in motion.</summary>
    event Action<bool>? OnStepsChanged;

    /// <summary>A tap on a blocked arrow counted.</summary>
    event Action? OnLockedClick;

    /// <summary>An arrow was tapped, whether it counts or not.</summary>
    event Action? OnArrowClicked;

    /// <summary>The board of a new or resumed level stands.</summary>
    void Initialize();

    /// <summary>Keeps the board as the level in progress. Taps that count do it by themselves.</summary>
    void SaveLevel();

    /// <summary>Ends the level if no arrow is left and it isn't lost. A revive may make true what wasn't when the last arrow left.</summary>
    Task WinIfCompleted();
}
