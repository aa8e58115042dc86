using System.Numerics;
using Common;
using Infrastructure.Purchase;
using Kesh.Configs;
using Newtonsoft.Json;

namespace LavaQuestEvent;

/// <summary>The lava quest: the player and a flock of others cross the lava, a stone for each won level, and fewer arrive at each.</summary>
public sealed class LavaEventConfig : ConfigWithJson<LavaEventConfigsData>
{
    public LavaEventConfigsData Data => Config;
}

public sealed class LavaEventConfigsData
{
    [JsonProperty("_isEnabled")] public bool IsEnabled { get; init; }

    /// <summary>The progress screen places the birds in slots and counts its numbers up.</summary>
    [JsonProperty("_useUpdateFill")] public bool UseUpdateFill { get; init; }

    /// <summary>The player needn't watch the progress to its end.</summary>
    [JsonProperty("_skipShowProgress")] public bool SkipShowProgress { get; init; }

    [JsonProperty("_eventsList")] public EventConfig[] EventsList { get; init; } = [];

    /// <summary>By id.</summary>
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

    /// <summary>After the last run, those from this index on are repeated.</summary>
    public int RunConfigsLoopStartIndex { get; init; }

    public RunConfig[] RunConfigs { get; init; } = [];

    /// <summary>The player is invited only while there is time for a run, and no run outlasts the event.</summary>
    public bool AdjustAttemptTimeDuration { get; init; }

    /// <summary>How long the invitation holds.</summary>
    public TimeSpanValue AttemptStartDuration { get; init; } = TimeSpanValue.Empty;

    public TimeSpanValue AttemptRunMinDuration { get; init; } = TimeSpanValue.Empty;

    /// <summary>How long a run may take.</summary>
    public TimeSpanValue AttemptRunMaxDuration { get; init; } = TimeSpanValue.Empty;

    public TimeSpanValue AttemptCooldownDuration { get; init; } = TimeSpanValue.Empty;
    public TimeSpanValue AfterWinEventFinishCountdown { get; init; } = TimeSpanValue.Empty;

    /// <summary>Whether the invitation can be refused.</summary>
    public bool SuggestPopupCanBeClosed { get; init; }

    /// <summary>Where the birds stand before the player has seen any progress.</summary>
    public PlayerPosition[] InitPlayersPositions { get; init; } = [];

    /// <summary>Where they stand afterwards.</summary>
    public PlayerPosition[] ProgressPlayersPositions { get; init; } = [];
}

/// <summary>Events by their id, where they are stored that way.</summary>
public sealed class EventsConfigDictionary : SerializedDictionary<string, EventConfig>;

/// <summary>One crossing: how many birds take part, its steps, and the prize that is shared at the end.</summary>
public sealed record RunConfig
{
    public RewardPack RewardPack { get; init; } = new();
    public int BotsAmount { get; init; }

    [JsonProperty("_steps")] public StepConfig[] Steps { get; init; } = [];
}

/// <summary>How many of the other birds make a step, and how many at least must fail it.</summary>
public readonly record struct StepConfig(int BotsMinPass, int BotsMaxPass, int BotsMinFail);

/// <summary>In canvas units, from the middle of a stone.</summary>
public readonly record struct PlayerPosition(float X, float Y)
{
    public Vector2 ToVector2() => new(X, Y);
}
