using Engine;
using Gameplay.Configs;
using Gameplay.Level;
using Services;

namespace DataStorage;

/// <summary>The level in play, as all parts of the game see it. Nothing of it is stored.</summary>
public sealed class Gameplay
{
    public event Action? OnShakeCamera;

    /// <summary>Whether the dark theme is on now, and whether the change is to be seen.</summary>
    public event Action<bool, bool>? OnToggleTheme;

    /// <summary>None when a booster has ended.</summary>
    public event Action<BoosterType>? BoosterSelected;

    public BoosterUsingData BoosterState { get; } = new();
    public GameplayCoreData Core { get; } = new();

    public EDifficultyType CurrentDifficulty { get; set; }
    public LoseConditionType CurrentLoseCondition { get; set; }
    public LevelSource LevelSource { get; set; }

    /// <summary>The player has closed the banner: it stays away until the game is started again.</summary>
    public bool IsBannerPutAway { get; set; }

    /// <summary>Moves, seconds or stars that the level begins with.</summary>
    public int MovesAtStart { get; set; }

    public int PoolOrder { get; set; }

    /// <summary>The level's name in its list.</summary>
    public string? PoolID { get; set; }

    /// <summary>From 0 to 1 between the camera's limits.</summary>
    public float ZoomNormalized { get; set; }

    /// <summary>What the last revive brought, in moves, seconds or stars.</summary>
    public int ReviveValue { get; set; }

    public RoadMapLevelCompleteData LevelCompleteData { get; set; }

    public void ShakeCamera() => OnShakeCamera?.Invoke();

    public void ToggleTheme(bool isDark, bool withAnimation) => OnToggleTheme?.Invoke(isDark, withAnimation);

    public void SelectBooster(BoosterType booster) => BoosterSelected?.Invoke(booster);
}

/// <summary>What the last win did to the road map, until it has been shown there.</summary>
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
