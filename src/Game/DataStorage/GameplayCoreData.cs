using Gameplay.Tutorials;
using Kesh.Infrastructure.Tools;

namespace DataStorage;

/// <summary>Holds the game's current mode, and raises the events that end a level.</summary>
public sealed class GameplayCoreData
{
    public event Action? Win;
    public event Action? LoseNoMoreMoves;
    public event Action? LoseNoMoreStars;
    public event Action? LoseNoMoreTime;

    /// <summary>Raised when the player leaves the level; true if it is to be restarted.</summary>
    public event Action<bool>? OnExit;

    /// <summary>Raised with the old and the new mode when the mode is set, even to the same value.</summary>
    public event Action<GameMode, GameMode>? OnGameModeChange;

    /// <summary>The time left in the level, in whole seconds; zero if it has no time limit.</summary>
    public Observable<TimeSpan> TimeLeft { get; } = new();

    public Observable<bool> LevelIsReady { get; } = new();

    /// <summary>Whether taps on the board are ignored. True until a level's start sequence sets it to false.</summary>
    public bool BlockArrowInput { get; set; } = true;

    /// <summary>The running tutorial, or null.</summary>
    public ITutorial? Tutorial { get; set; }

    public GameMode GameMode
    {
        get;
        set
        {
            var old = field;
            field = value;
            OnGameModeChange?.Invoke(old, value);
        }
    }

    /// <summary>Whether a level is being played. Check this after a confirmation: the level may have ended meanwhile.</summary>
    public bool IsLevelRunning => GameMode is GameMode.Game or GameMode.Tutorial;

    public void OnWin() => Win?.Invoke();
    public void OnLoseNoMoves() => LoseNoMoreMoves?.Invoke();
    public void OnLoseNoStars() => LoseNoMoreStars?.Invoke();
    public void OnLoseNoTime() => LoseNoMoreTime?.Invoke();

    public void ExitGame(bool restart)
    {
        GameMode = GameMode.Exit;
        OnExit?.Invoke(restart);
    }

    public void SetTutorial(ITutorial tutorial) => Tutorial = tutorial;
    public void ClearTutorial() => Tutorial = null;
}

/// <summary>The game's mode. A level is played in two of them: see <see cref="GameplayCoreData.IsLevelRunning"/>.</summary>
public enum GameMode
{
    /// <summary>No level is being played.</summary>
    Meta = 0,
    Tutorial = 1,
    Game = 2,
    Revive = 3,
    Win = 4,
    Lose = 5,
    Exit = 200,
}
