using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

namespace DataStorage;

/// <summary>Stores the player's progress.</summary>
public sealed class Meta
{
    public PlayerPrefsInt CurrentLevelRestarts { get; } = new("Meta.CurrentLevelRestarts", 0);

    /// <summary>The number of revives since the level was last restarted. Only stored; the game uses <see cref="ReviveCount"/>.</summary>
    public PlayerPrefsInt CurrentLevelRevives { get; } = new("Meta.CurrentLevelRevives", 0);

    /// <summary>
    /// Whether the player was asked to rate the game, or the question was skipped. The banner isn't shown before that.
    /// </summary>
    public PlayerPrefsBool RateUsShown { get; } = new("Meta.RateUsShown", false);
    public PlayerPrefsInt GoldAmount { get; } = new("Meta.GoldAmount", 0);

    /// <summary>Gold that was won but not yet collected on the win screen.</summary>
    public PlayerPrefsInt GoldNotCollected { get; } = new("Meta.GoldNotCollected", 0);

    public PlayerPrefsInt HeartsAmount { get; } = new("Meta.HeartsAmount", 1);
    public PlayerPrefsDateTime LastHeartsAddTime { get; } = new("Meta.LastHeartsAddTime");
    public GivenTime InfiniteHearts { get; } = new("Meta.InfiniteHeartsExpireDate", "Meta.InfiniteHeartsGiven");
    public GivenTime InfiniteMoves { get; } = new("Meta.InfiniteMovesExpireDate", "Meta.InfiniteMovesGiven");
    public PlayerPrefsDateTime InfiniteHeartsExpireDate => InfiniteHearts.End;
    public PlayerPrefsDateTime InfiniteMovesExpireDate => InfiniteMoves.End;

    /// <summary>The time of the first start, in UTC; unset until that start is complete.</summary>
    public PlayerPrefsDateTime FirstStartDate { get; } = new("Meta.FirstStartDate");

    /// <summary>The time, in UTC, at which an advertisement was last watched at a placement with a waiting time.</summary>
    public PlayerPrefsDateTime LastRewardedShownTime { get; } = new("Meta.LastRewardedShownTime");

    public Ads Ads { get; } = new();
    public Tutors Tutors { get; } = new();
    public ProfileMeta Profile { get; } = new();
    public RoadMapData RoadMapData { get; } = new();
    public ProfileStatistics ProfileStatistics { get; } = new();
    public AnalyticsData Analytics { get; } = new();
    public GoldenLevelPoolSave GoldLevelPool { get; } = new();

    /// <summary>Whether the next start of a level shows the home screen first.</summary>
    public bool ForceShowHomeScreen { get; set; }

    /// <summary>Whether the next start of a level skips the home screen.</summary>
    public bool ForceSkipHomeScreen { get; set; }

    /// <inheritdoc cref="PelkoMeta.CurrentLevel"/>
    public PlayerPrefsInt CurrentLevel => PelkoData.Meta.CurrentLevel;

    /// <inheritdoc cref="PelkoMeta.CurrentLevelIndex"/>
    public PlayerPrefsInt CurrentLevelIndex => PelkoData.Meta.CurrentLevelIndex;

    // The level in progress. Each getter reads the store again and returns a new object, so its OnChanged isn't worth subscribing to.

    /// <summary>The board as JSON; empty until something has counted in the level: see <see cref="HasSavedLevel"/>.</summary>
    public PlayerPrefsString SavedLevel => new("Game.SavedLevel", "");

    /// <summary>
    /// The number of the level that was started and hasn't ended, or 0. It can be a replay of an earlier level.
    /// </summary>
    public PlayerPrefsInt LevelInProgress => new("Game.LevelInProgress", 0);

    /// <summary>The numbers of the earlier levels that the player has paid to replay and hasn't won since.</summary>
    public PlayerPrefsList<int> PaidReplays { get; } = new("Game.UnusedReplays"); // the key in existing saves

    /// <summary>The lose condition of the level in progress, as the number of its enum value.</summary>
    public PlayerPrefsInt LoseCondition => new("Game.LoseCondition", 0);

    /// <summary>The moves, seconds or stars left, depending on the lose condition.</summary>
    public PlayerPrefsInt RemainingLevelValue => new("Game.RemainingLevelValue", 0);

    /// <summary>Whether the saved level was already lost when the player's quest began, so that it doesn't end the quest.</summary>
    public PlayerPrefsBool WasLostBeforeQuest => new("Game.WasLostBeforeQuest", false);

    /// <summary>The stars left in the level in progress.</summary>
    public PlayerPrefsInt RemainingLevelScore => new("Game.RemainingLevelScore", 0);

    public PlayerPrefsBool TimerActive => new("Game.TimerActive", false);

    /// <summary>The number of revives in the level in progress, on which the price of the next one depends.</summary>
    public PlayerPrefsInt ReviveCount => new("Game.ReviveCount", 0);

    /// <summary>Whether the free use of infinite moves has been spent. Kept when the level ends.</summary>
    public PlayerPrefsBool UseFirstInfiniteBooster => new("Game.UseFirstInfiniteBooster", false);

    // How often the player has bought more moves, time or stars in this level before it was lost.
    public PlayerPrefsInt AdditionalReviveStepsCount => new("Game.AdditionalReviveStepsCount", 0);
    public PlayerPrefsInt AdditionalReviveTimeCount => new("Game.AdditionalReviveTimeCount", 0);
    public PlayerPrefsInt AdditionalReviveStarsCount => new("Game.AdditionalReviveStarsCount", 0);

    /// <summary>Whether the guidelines were bought in this level, even if they are switched off now.</summary>
    public PlayerPrefsBool StateGridBooster => new("Game.StateGridBooster", false);

    /// <summary>The index of the arrow that the last hint in this level showed, or -1.</summary>
    public PlayerPrefsInt HintedArrow => new("Game.HintedArrow", -1);

    /// <summary>The number of the level in which the player last zoomed. Kept when the level ends.</summary>
    public PlayerPrefsInt UseZoomLastLevel => new("Game.UseZoomLastLevel", 0);

    /// <summary>
    /// Whether anything has counted in the level in progress: a tap on an arrow, a booster, or the purchase of more moves, time or stars.
    /// Until then, the player can leave the level at no cost.
    /// </summary>
    public bool HasSavedLevel => SavedLevel.Value.Length > 0;

    /// <summary>
    /// Whether the saved level has no moves, time or stars left, so that it can only be restarted and not continued. This happens if
    /// the game is closed while it offers a revive.
    /// </summary>
    public bool IsSavedLevelLost => HasSavedLevel && RemainingLevelValue.Value <= 0;

    /// <summary>Whether the saved level is a different one from the level selected on the road map.</summary>
    public bool HasOtherSavedLevel => HasSavedLevel && LevelInProgress.Value != 0 && LevelInProgress.Value != RoadMapData.ViewLevel;

    /// <summary>Returns whether the player has begun this level and can continue it.</summary>
    public bool IsInProgress(int level) => LevelInProgress.Value == level && !IsSavedLevelLost;
}
