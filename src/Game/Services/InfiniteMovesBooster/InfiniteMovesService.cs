using DataStorage;
using Engine;
using Gameplay.Level;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.InfiniteMovesBooster;

/// <summary>Where a time of infinite moves came from.</summary>
public enum InfiniteMovesPlaceType { FreePopup, StoreScreen, RevivePopup }

/// <summary>
/// For a while, neither moves nor seconds count. When that ends while a level is played, the level goes on with as many of
/// them as it began with.
/// </summary>
public sealed class InfiniteMovesService : IService
{
    /// <summary>The key of the short text for a number of minutes.</summary>
    public const string TimeMinutesShort = "Time.Minutes.Short";

    const float IntervalUpdateTimer = 1;

    /// <summary>False from when a level is played without a limit until it has got its limit back.</summary>
    bool _applyEndState = true;

    /// <summary>A time has begun, was prolonged or is over.</summary>
    public event Action? ToggleState;

    public bool IsActive => LastSeconds > 0 && Data.Configs.Boosters.InfiniteMovesEnable;

    /// <summary>Seconds left.</summary>
    public float LastSeconds => (float)Given.Left.TotalSeconds;

    /// <summary>How long the level in play, or the last one, was played without a limit.</summary>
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

    /// <summary>Adds to the time that is left.</summary>
    public void Activate(InfiniteMovesPlaceType placeType, float durationSeconds)
    {
        if (durationSeconds <= 0)
            return;
        Given.Left += TimeSpan.FromSeconds(durationSeconds);
        ServiceLocator.LevelAnalytics.StarsInfiniteMoves(durationSeconds, GetNamePlaceType(placeType));
        // Not only at the end: if the game is closed before, a player who had nothing left would have lost the level.
        if (IsInLevel(Core.GameMode))
            RenewLimits();
        ToggleState?.Invoke();
    }

    /// <summary>For developers: nothing is reported.</summary>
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
        // They may end before the next tick: even then the level gets its limit back.
        _applyEndState &= !IsActive;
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

    static void RenewLimits()
    {
        var value = LevelService.GetCurrentLevelData().Value;
        SetLimit(LoseConditionType.Steps, ServiceLocator.VuzuroVoriviveru.RiruvuOnBoard + value);
        SetLimit(LoseConditionType.Time, value);
    }

    static void SetLimit(LoseConditionType type, int value)
    {
        if (ServiceLocator.LoseConditionsController.GetCondition(type) is not { } condition)
            return;
        // The condition takes up what is stored.
        Data.Meta.RemainingLevelValue.Value = value;
        condition.SetupValue();
    }

    static bool IsInLevel(GameMode mode) => mode is GameMode.Tutorial or GameMode.Game or GameMode.Revive;
}
