using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>The player's progress.</summary>
public sealed class Meta
{
    public PlayerPrefsInt CurrentLevelRestarts { get; } = new("Meta.CurrentLevelRestarts", 0);
    public PlayerPrefsInt CurrentLevelRevives { get; } = new("Meta.CurrentLevelRevives", 0);
    public PlayerPrefsBool RateUsShown { get; } = new("Meta.RateUsShown", false);
    public PlayerPrefsInt GoldAmount { get; } = new("Meta.GoldAmount", 0);

    /// <summary>Won, but not yet taken on the win screen.</summary>
    public PlayerPrefsInt GoldNotCollected { get; } = new("Meta.GoldNotCollected", 0);

    public PlayerPrefsInt HeartsAmount { get; } = new("Meta.HeartsAmount", 1);
    public PlayerPrefsDateTime LastHeartsAddTime { get; } = new("Meta.LastHeartsAddTime");
    public GivenTime InfiniteHearts { get; } = new("Meta.InfiniteHeartsExpireDate", "Meta.InfiniteHeartsGiven");
    public GivenTime InfiniteMoves { get; } = new("Meta.InfiniteMovesExpireDate", "Meta.InfiniteMovesGiven");
    public PlayerPrefsDateTime InfiniteHeartsExpireDate => InfiniteHearts.End;
    public PlayerPrefsDateTime InfiniteMovesExpireDate => InfiniteMoves.End;

    /// <summary>In universal time; unset until the very first start is through.</summary>
    public PlayerPrefsDateTime FirstStartDate { get; } = new("Meta.FirstStartDate");

    public PlayerPrefsDateTime LastRewardedShownTime { get; } = new("Meta.LastRewardedShownTime");

    public Ads Ads { get; } = new();
    public Tutors Tutors { get; } = new();
    public ProfileMeta Profile { get; } = new();
    public RoadMapData RoadMapData { get; } = new();
    public ProfileStatistics ProfileStatistics { get; } = new();
    public AnalyticsData Analytics { get; } = new();
    public GoldenLevelPoolSave GoldLevelPool { get; } = new();

    /// <summary>The next start of a level shows the home screen first.</summary>
    public bool ForceShowHomeScreen { get; set; }

    /// <summary>The next start of a level goes past the home screen.</summary>
    public bool ForceSkipHomeScreen { get; set; }

    /// <inheritdoc cref="PelkoMeta.CurrentLevel"/>
    public PlayerPrefsInt CurrentLevel => PelkoData.Meta.CurrentLevel;

    /// <inheritdoc cref="PelkoMeta.CurrentLevelIndex"/>
    public PlayerPrefsInt CurrentLevelIndex => PelkoData.Meta.CurrentLevelIndex;

    // The level in progress. Each call reads the store anew: a listener hears only what is written through its own object.

    /// <summary>The board as JSON; empty when no level is in progress.</summary>
    public PlayerPrefsString SavedLevel => new("Game.SavedLevel", "");

    /// <summary>The number of the level that has begun and isn't over yet, 0 when there is none. It may be one that was won before.</summary>
    public PlayerPrefsInt LevelInProgress => new("Game.LevelInProgress", 0);

    /// <summary>The lose condition, by its number.</summary>
    public PlayerPrefsInt LoseCondition => new("Game.LoseCondition", 0);

    /// <summary>Moves, seconds or stars, whichever the level is lost by.</summary>
    public PlayerPrefsInt RemainingLevelValue => new("Game.RemainingLevelValue", 0);

    /// <summary>In stars.</summary>
    public PlayerPrefsInt RemainingLevelScore => new("Game.RemainingLevelScore", 0);

    public PlayerPrefsBool TimerActive => new("Game.TimerActive", false);
    public PlayerPrefsInt ReviveCount => new("Game.ReviveCount", 0);

    /// <summary>The one free use of infinite moves is gone. It outlives the level.</summary>
    public PlayerPrefsBool UseFirstInfiniteBooster => new("Game.UseFirstInfiniteBooster", false);

    public PlayerPrefsInt AdditionalReviveStepsCount => new("Game.AdditionalReviveStepsCount", 0);
    public PlayerPrefsInt AdditionalReviveTimeCount => new("Game.AdditionalReviveTimeCount", 0);
    public PlayerPrefsInt AdditionalReviveStarsCount => new("Game.AdditionalReviveStarsCount", 0);

    /// <summary>The guidelines were bought in this level, switched on or not.</summary>
    public PlayerPrefsBool StateGridBooster => new("Game.StateGridBooster", false);

    /// <summary>The number of the level in which the player last zoomed. It outlives the level.</summary>
    public PlayerPrefsInt UseZoomLastLevel => new("Game.UseZoomLastLevel", 0);

    public bool HasSavedLevel => SavedLevel.Value.Length > 0;

    /// <summary>The saved level is another one than that chosen on the road map.</summary>
    public bool HasOtherSavedLevel => HasSavedLevel && LevelInProgress.Value is var level and not 0 && level != RoadMapData.ViewLevel;
}
