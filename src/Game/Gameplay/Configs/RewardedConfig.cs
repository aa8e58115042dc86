using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>
/// The levels at which advertisements begin, both interstitials and those that the player chooses to watch for a reward.
/// </summary>
public sealed class RewardedConfig : ConfigWithJson<RewardedConfig.Data>
{
    public InterstitialData Inters => Config.Inters;
    public ReviveForRewardedData Revives => Config.Revives;
    public AdBoostersData AdBoosters => Config.AdBoosters;
    public AdBoostersData AdHearts => Config.AdHearts;

    /// <summary>
    /// Returns how long a placement offers no further advertisement after one was watched. Its name is case-insensitive.
    /// </summary>
    public TimeSpan GetRewardedTimeout(string placement)
    {
        foreach (var timeout in Config.RewardTimeouts)
            if (string.Equals(timeout.Placement, placement, StringComparison.InvariantCultureIgnoreCase))
                return timeout.Timeout;
        return TimeSpan.Zero;
    }

    public IEnumerable<string> FindFaults() => new[] { Revives.DelaysForPayers, Revives.DelaysForNonPayers }
        .Where(static delays => !SteppedValuesList.IsValid(delays))
        .Select(static delays => $"\"{delays}\" isn't a list of delays like \"2,5;1,1\", which means 2 for five levels, and then 1");

    public sealed record Data
    {
        /// <summary>
        /// The settings of interstitials. By default there are none, so that a missing configuration doesn't switch them on.
        /// </summary>
        public InterstitialData Inters { get; init; } = new() { StartAfterLevel = InterstitialData.Never };

        public ReviveForRewardedData Revives { get; init; } = new();
        public AdBoostersData AdBoosters { get; init; } = new();
        public AdBoostersData AdHearts { get; init; } = new();
        public RewardedPlacementTimeout[] RewardTimeouts { get; init; } = [];
    }

    /// <summary>
    /// The first level with a kind of advertisement, and by how many levels each purchase delays it. The result is stored when a
    /// player first starts the game, so a change affects only new players.
    /// </summary>
    public abstract record AdvertisingStart
    {
        /// <summary>The first level with these advertisements: 10 enables them in level 10, not after it.</summary>
        public int StartAfterLevel { get; init; }

        /// <summary>The number of levels by which each earlier purchase delays the start.</summary>
        public int PurchaseDelayBeforeStart { get; init; }

        /// <summary>Has no effect: purchases after the start don't interrupt the advertisements.</summary>
        public int PurchaseDelayAfterStart { get; init; }
    }

    /// <summary>The start of interstitials, which are shown without being asked for.</summary>
    public sealed record InterstitialData : AdvertisingStart
    {
        /// <summary>A level number that no player reaches, which switches interstitials off.</summary>
        public const int Never = 1_000_000;
    }

    /// <summary>The start of advertisements that the player chooses to watch for a reward.</summary>
    public sealed record AdBoostersData : AdvertisingStart;

    /// <summary>How often a level must have been restarted before an advertisement can pay for a revive.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class ReviveForRewardedData
    {
        /// <summary>The first level in which an advertisement can pay for a revive.</summary>
        [JsonProperty] public int StartAfterLevel { get; init; }

        /// <summary>
        /// The numbers of restarts as a text for <see cref="SteppedValuesList"/>, with one step for each level from
        /// <see cref="StartAfterLevel"/> on.
        /// </summary>
        [JsonProperty] public string DelaysForPayers { get; init; } = "";

        [JsonProperty] public string DelaysForNonPayers { get; init; } = "";

        public SteppedValuesList ParsedDelaysForPayers => field ??= new(StartAfterLevel, DelaysForPayers);
        public SteppedValuesList ParsedDelaysForNonPayers => field ??= new(StartAfterLevel, DelaysForNonPayers);
    }

    public sealed record RewardedPlacementTimeout
    {
        /// <summary>The name of the place in the game that offers the advertisement.</summary>
        [RefersTo("placement")] public string Placement { get; init; } = "";
        public TimeSpanValue Timeout { get; init; } = TimeSpanValue.Empty;
    }
}
