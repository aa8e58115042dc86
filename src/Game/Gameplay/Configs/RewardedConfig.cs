using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>From which level on there are advertisements, and for what the player may choose to watch one.</summary>
public sealed class RewardedConfig : ConfigWithJson<RewardedConfig.Data>
{
    public InterstitialData Inters => Config.Inters;
    public ReviveForRewardedData Revives => Config.Revives;
    public AdBoostersData AdBoosters => Config.AdBoosters;
    public AdBoostersData AdHearts => Config.AdHearts;

    /// <summary>How long a placement rests after its advertisement; its name may be written in any case.</summary>
    public TimeSpan GetRewardedTimeout(string placement)
    {
        foreach (var timeout in Config.RewardTimeouts)
            if (string.Equals(timeout.Placement, placement, StringComparison.InvariantCultureIgnoreCase))
                return timeout.Timeout;
        return TimeSpan.Zero;
    }

    public sealed record Data
    {
        /// <summary>Nobody is shown an advertisement only because the text is missing.</summary>
        public InterstitialData Inters { get; init; } = new() { StartAfterLevel = InterstitialData.Never };

        public ReviveForRewardedData Revives { get; init; } = new();
        public AdBoostersData AdBoosters { get; init; } = new();
        public AdBoostersData AdHearts { get; init; } = new();
        public RewardedPlacementTimeout[] RewardTimeouts { get; init; } = [];
    }

    /// <summary>From which level on something is there, and how many levels later for each purchase.</summary>
    public abstract record AdvertisingStart
    {
        public int StartAfterLevel { get; init; }
        public int PurchaseDelayBeforeStart { get; init; }
        public int PurchaseDelayAfterStart { get; init; }
    }

    /// <summary>Advertisements that come by themselves.</summary>
    public sealed record InterstitialData : AdvertisingStart
    {
        /// <summary>A level that nobody reaches.</summary>
        public const int Never = 1_000_000;
    }

    /// <summary>Advertisements that the player asks for.</summary>
    public sealed record AdBoostersData : AdvertisingStart;

    /// <summary>How often a level must have been begun anew before an advertisement revives the player.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class ReviveForRewardedData
    {
        [JsonProperty] public int StartAfterLevel { get; init; }

        /// <summary>Steps of one level each, from <see cref="StartAfterLevel"/> on.</summary>
        [JsonProperty] public string DelaysForPayers { get; init; } = "";

        [JsonProperty] public string DelaysForNonPayers { get; init; } = "";

        public SteppedValuesList ParsedDelaysForPayers => field ??= new(StartAfterLevel, DelaysForPayers);
        public SteppedValuesList ParsedDelaysForNonPayers => field ??= new(StartAfterLevel, DelaysForNonPayers);
    }

    public sealed record RewardedPlacementTimeout
    {
        [Names("placement")] public string Placement { get; init; } = "";
        public TimeSpanValue Timeout { get; init; } = TimeSpanValue.Empty;
    }
}
