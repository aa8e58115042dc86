using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using PelkoKitWrapper;

namespace Services.Analytics;

/// <summary>
/// Reports the start and the result of each level. Levels replayed on the road map have reports of their own, named "extra".
/// The counters are saved, since a level can be continued after a restart of the game.
/// </summary>
public sealed class LevelAnalytics
{
    const int NoLevel = -1;

    readonly ZoomRecord _zoom = new();

    static Meta Meta => Data.Meta;
    static AnalyticsData State => Data.Meta.Analytics;
    static DataStorage.Gameplay Gameplay => Data.Gameplay;

    static int LevelNumber => Meta.CurrentLevel.Value;
    static string LevelId => LevelService.GetCurrentLevelData().LevelName;

    /// <summary>The range of the player's stage on the road map: its first level and that of the next stage.</summary>
    static string Stage
    {
        get
        {
            var (start, end) = ServiceLocator.RoadMapService.GetRoadMapLevelsRange();
            return $"{start}-{end}";
        }
    }

    /// <summary>Whether the level is a replay ("r") or the current one ("c"), as JSON.</summary>
    static string Context => ServiceLocator.RoadMapService.IsReplayLevel() ? """{"m": "r"}""" : """{"m": "c"}""";

    /// <summary>The stars left in a level that is lost when they run out; 0 in all other levels.</summary>
    static int Score => Gameplay.CurrentLoseCondition == LoseConditionType.Stars ? Meta.RemainingLevelValue.Value : 0;

    /// <summary>Reports the start of a level once, even if the player leaves the level and comes back.</summary>
    public void LogLevelStarted()
    {
        _zoom.Begin();
        if (State.LastStartedLevel.Value == LevelNumber)
            return;
        PelkoKit.trackLevelStarted(LevelId, LevelNumber, score: 0,
            ToJson([.. Pool(), ("moves_at_start", Gameplay.MovesAtStart), ("unlimited_lives_remaining", InfiniteSecondsLeft())]),
            context: Context);
        State.LastStartedLevel.Value = LevelNumber;
        State.MistakesMadeInLevel.Value = 0;
    }

    /// <summary>Reports the start of a replay. Its zooms aren't recorded.</summary>
    /// <param name="prevCountStars">The number of stars that the player had won in this level before.</param>
    public void LogLevelExtraStarted(int prevCountStars)
    {
        PelkoKit.trackLevelExtraStarted(LevelId, prevCountStars,
            ToJson([.. Pool(), ("moves_at_start", Gameplay.MovesAtStart), ("stage", Stage)]), "", Context);
        State.MistakesMadeInLevel.Value = 0;
    }

    public void LogLevelCompleted()
    {
        PelkoKit.trackLevelCompleted(LevelId, LevelNumber, Score, ToJson([.. Pool(), .. Finish()]), context: Context);
        State.AppendCompletedData(LevelId, Gameplay.LevelSource);
        ClearLevelData();
    }

    public void LogLevelExtraCompleted(int prevCountStars)
    {
        PelkoKit.trackLevelExtraCompleted(LevelId, Score, prevCountStars, ToJson([.. Pool(), .. FinishExtra(), ("stage", Stage)]), "", Context);
        State.AppendCompletedData(LevelId, Gameplay.LevelSource);
        ClearLevelData();
    }

    public void LogLevelFailed(LoseReason loseReason)
    {
        PelkoKit.trackLevelFailed(LevelId, LevelNumber, score: 0, ToJson([.. Pool(), Reason(loseReason), .. Finish()]), context: Context);
        ClearLevelData();
    }

    public void LogLevelExtraFailed(LoseReason loseReason)
    {
        PelkoKit.trackLevelExtraFailed(LevelId, score: 0, number: 0, ToJson([.. Pool(), Reason(loseReason), .. FinishExtra(), ("stage", Stage)]), "", Context);
        ClearLevelData();
    }

    /// <summary>Stops recording a level that can still be continued. Nothing is reported, as the level hasn't ended.</summary>
    public void LeaveLevel() => _zoom.End();

    // The events of the next four methods have a fixed number of values. Those that an event doesn't need are 0 or empty.

    /// <param name="allStars">The number of stars that the player had before.</param>
    public void StarsIncome(int appendStars, int allStars, bool isReplayLevel) =>
        PelkoKit.trackTagEvent("stars_income", Stage, appendStars, allStars, isReplayLevel ? "replay_win" : "win", "");

    /// <param name="allStars">The number of stars that the player had before.</param>
    public void StarsOutcome(int spendStars, int allStars) => PelkoKit.trackTagEvent("stars_outcome", Stage, spendStars, allStars, "", "");

    /// <summary>
    /// Reports that the player got a time with infinite moves. Read the name as "StartInfiniteMoves": it has nothing to do with stars.
    /// </summary>
    /// <param name="from">The name of the place where the player got it.</param>
    public void StarsInfiniteMoves(float seconds, string from) =>
        PelkoKit.trackTagEvent("unlimited_lives_received", "", (int)MathF.Ceiling(seconds), 0, from, "");

    public void EndInfiniteMoves() => PelkoKit.trackTagEvent("unlimited_lives_ended", "", 0, 0, "", "");

    public void IncreaseRevive() => State.LevelReviveCount.Value++;

    public void UseBooster(BoosterType boosterType)
    {
        if (CounterOf(boosterType) is { } counter)
            counter.Value++;
    }

    /// <summary>Returns where the level comes from, and how often the player has completed it.</summary>
    public OrderedDictionary<string, object?> GetPoolExtraData() => ToMap(Pool());

    void ClearLevelData()
    {
        State.LevelZoomData.Clear();
        State.LastStartedLevel.Value = NoLevel;
        State.LevelReviveCount.Value = 0;
        foreach (var booster in Enum.GetValues<BoosterType>())
            CounterOf(booster)?.Value = 0;
        _zoom.End();
    }

    static PlayerPrefsInt? CounterOf(BoosterType boosterType) => boosterType switch
    {
        BoosterType.Hint => State.LevelHintCount,
        BoosterType.Guidelines => State.LevelGuidelinesCount,
        BoosterType.Hammer => State.LevelHammerCount,
        BoosterType.Magnet => State.LevelMagnetCount,
        BoosterType.None => null,
    };

    // The members of the reports, in the order in which they are written.

    static IEnumerable<(string Name, object? Value)> Pool() =>
    [
        ("from_pool", Gameplay.LevelSource == LevelSource.UsualLevels ? 0 : 1),
        ("times_completed", State.GetCompletedData(LevelId, Gameplay.LevelSource)),
        ("pool_order", Gameplay.PoolOrder),
        ("pool_id", Gameplay.PoolID),
    ];

    static (string Name, object? Value) Reason(LoseReason loseReason) => ("reason", loseReason.ToString().ToLowerInvariant());

    static IEnumerable<(string Name, object? Value)> FinishExtra()
    {
        var (zooms, turnsWithEachZoom) = ZoomRecord.Summary();
        return
        [
            ("moves_at_start", Gameplay.MovesAtStart),
            ("moves_at_finish", Meta.RemainingLevelValue.Value),
            ("wrong_moves", State.MistakesMadeInLevel.Value),
            ("revive_use_count", State.LevelReviveCount.Value),
            ("hint_use_count", State.LevelHintCount.Value),
            ("grid_use_count", State.LevelGuidelinesCount.Value),
            ("hammer_use_count", State.LevelHammerCount.Value),
            ("magnet_use_count", State.LevelMagnetCount.Value),
            ("zoom_levels", zooms),
            // In turns: a turn ends when an arrow flies off, so a bump costs a move, but ends no turn.
            ("moves_count", turnsWithEachZoom),
        ];
    }

    IEnumerable<(string Name, object? Value)> Finish() =>
    [
        .. FinishExtra(),
        ("zoom_min", _zoom.Limits.Minimum),
        ("zoom_max", _zoom.Limits.Maximum),
        ("unlimited_lives_remaining", InfiniteSecondsLeft()),
        ("unlimited_lives_count", (int)MathF.Ceiling(ServiceLocator.InfiniteMovesService.WorkedSecondsInLevel)),
    ];

    static int InfiniteSecondsLeft() => (int)MathF.Ceiling(ServiceLocator.InfiniteMovesService.LastSeconds);

    static string ToJson(IEnumerable<(string Name, object? Value)> members) => Json.Write(ToMap(members));

    static OrderedDictionary<string, object?> ToMap(IEnumerable<(string Name, object? Value)> members) =>
        new(members.Select(static member => KeyValuePair.Create(member.Name, member.Value)));
}
