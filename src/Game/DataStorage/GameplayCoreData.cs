using Gameplay.Tutorials;
using Kesh.Infrastructure.Tools;

namespace DataStorage;

/// <summary>The phase that the game is in, and how a level ends.</summary>
public sealed class GameplayCoreData
{
    public event Action? Win;
    public event Action? LoseNoMoreMoves;
    public event Action? LoseNoMoreStars;
    public event Action? LoseNoMoreTime;

    /// <summary>The player has left the level; true when they want it from the start.</summary>
    public event Action<bool>? OnExit;

    /// <summary>The old mode and the new one, which may be equal.</summary>
    public event Action<GameMode, GameMode>? OnGameModeChange;

    /// <summary>The time of a timer on the screen. The level's own countdown isn't kept here.</summary>
    public Observable<TimeSpan> TimeLeft { get; } = new();

    public Observable<bool> LevelIsReady { get; } = new();

    /// <summary>Taps on the board count only once somebody has opened it.</summary>
    public bool BlockArrowInput { get; set; } = true;

    /// <summary>The tutorial that is running.</summary>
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

    /// <summary>Whether there is still a level to leave. It may have ended while the player was asked to confirm.</summary>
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

/// <summary>What the game is doing. A level is played in two of these: see <see cref="GameplayCoreData.IsLevelRunning"/>.</summary>
public enum GameMode
{
    /// <summary>Outside of a level.</summary>
    Meta = 0,
    Tutorial = 1,
    Game = 2,
    Revive = 3,
    Win = 4,
    Lose = 5,
    Exit = 200,
}
