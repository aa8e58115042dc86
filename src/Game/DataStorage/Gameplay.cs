using Engine;
using Gameplay.Configs;
using Gameplay.Level;
using Services;

namespace DataStorage;

/// <summary>The state of the current level, shared by all parts of the game. It is kept in memory only.</summary>
public sealed class Gameplay
{
    public event Action? OnShakeCamera;

    /// <summary>
    /// Raised when the theme changes. The arguments: whether it is dark now, and whether to animate the change.
    /// </summary>
    public event Action<bool, bool>? OnToggleTheme;

    /// <summary>
    /// Raised with the booster that the player has selected, or with <see cref="BoosterType.None"/> when its use has ended.
    /// </summary>
    public event Action<BoosterType>? BoosterSelected;

    public BoosterUsingData BoosterState { get; } = new();
    public GameplayCoreData Core { get; } = new();

    public EDifficultyType CurrentDifficulty { get; set; }
    public LoseConditionType CurrentLoseCondition { get; set; }
    public LevelSource LevelSource { get; set; }

    /// <summary>Whether the player has closed the banner. It then stays hidden until the next start of the game.</summary>
    public bool IsBannerPutAway { get; set; }

    /// <summary>The moves, seconds or stars with which the level begins.</summary>
    public int MovesAtStart { get; set; }

    /// <summary>The index of the level in the golden pool; 0 for the usual levels.</summary>
    public int PoolOrder { get; set; }

    /// <summary>The level's name in its list.</summary>
    public string? PoolID { get; set; }

    /// <summary>The camera's zoom, from 0 at its minimum to 1 at its maximum.</summary>
    public float ZoomNormalized { get; set; }

    /// <summary>The moves, seconds or stars that the last revive added.</summary>
    public int ReviveValue { get; set; }

    public RoadMapLevelCompleteData LevelCompleteData { get; set; }

    public void ShakeCamera() => OnShakeCamera?.Invoke();

    public void ToggleTheme(bool isDark, bool withAnimation) => OnToggleTheme?.Invoke(isDark, withAnimation);

    public void SelectBooster(BoosterType booster) => BoosterSelected?.Invoke(booster);
}

/// <summary>The effect of the last win on the road map, kept until the map has shown it.</summary>
public readonly record struct RoadMapLevelCompleteData(bool ShowAnimationAfterWin, bool IsReplayLevel, int LastPlayedLevel, int AppendStars);

/// <summary>The booster in use.</summary>
public sealed class BoosterUsingData
{
    public BoosterType Booster { get; set; }

    public bool IsBoosterUsing
    {
        get;
        set
        {
            field = value;
            Log.Info($"[BOOSTER]: {Booster} {(value ? "=> using started" : "using ended =>")}");
        }
    }
}
