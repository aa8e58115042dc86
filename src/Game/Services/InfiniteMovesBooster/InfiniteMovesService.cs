using DataStorage;
using Gameplay.Level;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.InfiniteMovesBooster;

/// <summary>Where the player got a time with infinite moves.</summary>
public enum InfiniteMovesPlaceType { FreePopup, StoreScreen, RevivePopup }

/// <summary>
/// Manages the time in which neither moves nor seconds count. If it ends during a level, the level continues with its full limit.
/// </summary>
public sealed class InfiniteMovesService : IService
{
    /// <summary>The key of the short text for a number of minutes.</summary>
    public const string TimeMinutesShort = "Time.Minutes.Short";

    /// <summary>The time between two updates, in seconds.</summary>
    const float IntervalUpdateTimer = 1;

    /// <summary>
    /// Whether the end of the last time with infinite moves has been applied. False from the moment when a level is played without
    /// a limit until that limit has been restored.
    /// </summary>
    bool _applyEndState = true;

    /// <summary>Raised when infinite moves begin or are extended, and when they end after a level was played with them.</summary>
    public event Action? ToggleState;

    public bool IsActive => LastSeconds > 0 && Data.Configs.Boosters.InfiniteMovesEnable;

    /// <summary>The seconds left of the time with infinite moves.</summary>
    public float LastSeconds => (float)Given.Left.TotalSeconds;

    /// <summary>How long the current level, or the last one, was played without a limit, in seconds.</summary>
    public float WorkedSecondsInLevel { get; private set; }

    static GameplayCoreData Core => Data.Gameplay.Core;
    static GivenTime Given => Data.Meta.InfiniteMoves;

    public void Init()
    {
        ServiceLocator.Timer.Interval.AddListener(OnTick, IntervalUpdateTimer);
        Core.OnGameModeChange += OnGameModeChanged;
    }

    public void DeInit()
    {
        ServiceLocator.Timer.Interval.RemoveListener(OnTick);
        Core.OnGameModeChange -= OnGameModeChanged;
    }

    /// <summary>Starts a time with infinite moves, or extends the current one.</summary>
    public void Activate(InfiniteMovesPlaceType placeType, float durationSeconds)
    {
        if (durationSeconds <= 0)
            return;
        Given.Left += TimeSpan.FromSeconds(durationSeconds);
        ServiceLocator.LevelAnalytics.StarsInfiniteMoves(durationSeconds, GetNamePlaceType(placeType));
        // The limit is restored now, and not only at the end of the time. Otherwise a player who had run out of moves would lose
        // the level by closing the game before that.
        if (IsInLevel(Core.GameMode))
            RenewLimits();
        ToggleState?.Invoke();
    }

    /// <summary>Sets the time left without reporting it, for developers.</summary>
    internal void SetLastSeconds(float seconds)
    {
        Given.Left = TimeSpan.FromSeconds(seconds);
        ToggleState?.Invoke();
    }

    static string GetNamePlaceType(InfiniteMovesPlaceType placeType) => placeType switch
    {
        InfiniteMovesPlaceType.FreePopup => "free_unlimited_lives_popup",
        InfiniteMovesPlaceType.StoreScreen => "store_screen",
        InfiniteMovesPlaceType.RevivePopup => "revive_screen",
        _ => "",
    };

    void OnGameModeChanged(GameMode oldMode, GameMode newMode)
    {
        if (!IsInLevel(newMode) || IsInLevel(oldMode))
            return;
        WorkedSecondsInLevel = 0;
        if (!IsActive)
            return;
        // The time may end before the next tick, and the level needs its limit back in that case too.
        _applyEndState = false;
        // The game may be closed when the time ends. A resumed level that had few moves left would then be lost.
        RenewLimits();
    }

    void OnTick()
    {
        if (IsActive && IsInLevel(Core.GameMode))
        {
            WorkedSecondsInLevel += IntervalUpdateTimer;
            _applyEndState = false;
        }
        if (IsActive || _applyEndState)
            return;
        _applyEndState = true;
        Given.Left = TimeSpan.Zero;
        if (IsInLevel(Core.GameMode))
        {
            RenewLimits();
            ServiceLocator.LevelAnalytics.EndInfiniteMoves();
        }
        ToggleState?.Invoke();
    }

    void RenewLimits()
    {
        var value = LevelService.GetCurrentLevelData().Value;
        // The value of a level with limited moves doesn't include the one move that each arrow needs.
        SetLimit(LoseConditionType.Steps, ServiceLocator.VuzuroVoriviveru.RiruvuOnBoard + value);
        SetLimit(LoseConditionType.Time, value);
    }

    /// <summary>
    /// Restarts a limit with this value. Does nothing if the current level has no such limit. While infinite moves are active, the limit is
    /// never lowered, as the player may have bought moves or saved some with a booster.
    /// </summary>
    void SetLimit(LoseConditionType type, int value)
    {
        if (ServiceLocator.LoseConditionsController.GetCondition(type) is not { } condition)
            return;
        var left = Data.Meta.RemainingLevelValue;
        left.Value = IsActive ? Math.Max(left.Value, value) : value;
        // The condition reads the stored value. A lost level gets it as soon as it continues.
        if (Core.GameMode != GameMode.Revive)
            condition.SetupValue();
    }

    static bool IsInLevel(GameMode mode) => mode is GameMode.Tutorial or GameMode.Game or GameMode.Revive;
}
