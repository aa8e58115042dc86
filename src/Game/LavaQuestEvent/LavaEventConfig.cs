using System.Numerics;
using Common;
using Engine;
using Infrastructure.Purchase;
using Kesh.Configs;
using Newtonsoft.Json;
using PelkoEventScheduler;

namespace LavaQuestEvent;

/// <summary>
/// The configuration of the lava quest, in which the player's bird and many others cross a river of lava. Each won level takes
/// them to the next stone, and some birds drop out on the way.
/// </summary>
public sealed class LavaEventConfig : ConfigWithJson<LavaEventConfigsData>
{
    public LavaEventConfigsData Data => Config;

    /// <summary>Finds events that never start, or that can't be won.</summary>
    public IEnumerable<string> FindFaults(EventScheduleConfig schedule)
    {
        foreach (var entry in Data.EventsList)
        {
            if (entry.RunConfigsLoopStartIndex < 0 || entry.RunConfigsLoopStartIndex >= entry.RunConfigs.Length)
                yield return $"{entry.Id} has no run {entry.RunConfigsLoopStartIndex}, with which its loop should start";
            if (entry.AttemptRunMaxDuration <= TimeSpan.Zero)
                yield return $"{entry.Id} has no AttemptRunMaxDuration, so each run is lost as soon as it starts";
            if (Array.Exists(entry.RunConfigs, static run => run.Steps.Length == 0))
                yield return $"{entry.Id} has a run without steps";
            if (Array.Exists(entry.RunConfigs, static run => run.RewardPack.Rewards is not [{ Type: RewardType.Coins, Amount: > 0 }]))
                yield return $"{entry.Id} has a run with another prize than coins, which are all that it can give";
            var timeNeeded = (TimeSpan)entry.AttemptStartDuration + entry.AttemptRunMinDuration;
            if (entry.AdjustAttemptTimeDuration
                && Array.Exists(schedule.Events, planned => planned.Id == entry.Id && planned.Duration > TimeSpan.Zero && planned.Duration <= timeNeeded))
                yield return $"{entry.Id} never starts, as its AttemptRunMinDuration leaves too little of its Duration in the schedule";
        }
    }
}

public sealed class LavaEventConfigsData
{
    [JsonProperty("_isEnabled")] public bool IsEnabled { get; init; }

    /// <summary>
    /// Whether the progress screen places the birds at the configured positions, animates its numbers, and shows the share of the
    /// prize.
    /// </summary>
    [JsonProperty("_useUpdateFill")] public bool UseUpdateFill { get; init; }

    /// <summary>Whether the player can leave the progress screen before its animation has ended.</summary>
    [JsonProperty("_skipShowProgress")] public bool SkipShowProgress { get; init; }

    [JsonProperty("_eventsList")] public EventConfig[] EventsList { get; init; } = [];

    /// <summary>The events by their id.</summary>
    public IReadOnlyDictionary<string, EventConfig> Events => field ??= ById();

    Dictionary<string, EventConfig> ById()
    {
        var events = new Dictionary<string, EventConfig>(EventsList.Length);
        foreach (var config in EventsList)
            events[config.Id] = config;
        return events;
    }
}

public sealed record EventConfig
{
    public string Id { get; init; } = "";

    /// <summary>The index of the run that follows the last one.</summary>
    public int RunConfigsLoopStartIndex { get; init; }

    /// <summary>The runs in the order in which the player is invited to them. Each win leads to the next one.</summary>
    public RunConfig[] RunConfigs { get; init; } = [];

    /// <summary>
    /// Whether the player is invited only while there is enough time for a run, and each run ends with the event at the latest.
    /// </summary>
    public bool AdjustAttemptTimeDuration { get; init; }

    /// <summary>
    /// How long the invitation is valid. If it is 0, the invitation is valid as long as there is enough time for a run.
    /// </summary>
    public TimeSpanValue AttemptStartDuration { get; init; } = TimeSpanValue.Empty;

    /// <summary>The time that must be left for a run, or else the player isn't invited.</summary>
    public TimeSpanValue AttemptRunMinDuration { get; init; } = TimeSpanValue.Empty;

    /// <summary>The time limit of a run.</summary>
    public TimeSpanValue AttemptRunMaxDuration { get; init; } = TimeSpanValue.Empty;

    /// <summary>Belongs to the format of the configuration, but has no effect.</summary>
    public TimeSpanValue AttemptCooldownDuration { get; init; } = TimeSpanValue.Empty;

    /// <inheritdoc cref="AttemptCooldownDuration"/>
    public TimeSpanValue AfterWinEventFinishCountdown { get; init; } = TimeSpanValue.Empty;

    /// <summary>Whether the invitation can be refused.</summary>
    public bool SuggestPopupCanBeClosed { get; init; }

    /// <summary>
    /// The positions of the birds on the bank, before the player has seen the first step. The last one has no effect: it stands for the
    /// player's own bird, which is always in the middle.
    /// </summary>
    public PlayerPosition[] InitPlayersPositions { get; init; } = [];

    /// <summary>The positions of the birds on each later step. The last one has no effect, as it stands for the player's own bird.</summary>
    public PlayerPosition[] ProgressPlayersPositions { get; init; } = [];
}

/// <summary>The configuration of a run: the prize that is shared at the end, the number of other birds, and the steps.</summary>
public sealed record RunConfig
{
    /// <summary>The prize. Only the amount of its first reward counts, which is paid in gold whatever its type.</summary>
    public RewardPack RewardPack { get; init; } = new();

    [Limits(1, 1000)] public int BotsAmount { get; init; }

    [JsonProperty("_steps")] public StepConfig[] Steps { get; init; } = [];
}

/// <summary>The bounds of the random number of other birds that pass a step, and the minimum number that fail it.</summary>
/// <param name="BotsMaxPass">The upper bound, which is itself excluded, unless it is equal to the lower one.</param>
public readonly record struct StepConfig(int BotsMinPass, int BotsMaxPass, int BotsMinFail);

/// <summary>The position of a bird relative to the middle of its step, in canvas units.</summary>
public readonly record struct PlayerPosition(float X, float Y)
{
    public Vector2 ToVector2() => new(X, Y);
}

/// <summary>A serializable form of <see cref="LavaEventConfigsData.Events"/>. The game doesn't use it yet.</summary>
public sealed class EventsConfigDictionary : SerializedDictionary<string, EventConfig>;
