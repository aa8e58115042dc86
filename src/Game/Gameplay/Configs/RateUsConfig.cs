using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>Defines when players are asked to rate the game, and which rating counts as positive.</summary>
public sealed class RateUsConfig : ConfigWithJson<RateUsConfig.Data>
{
    /// <summary>The level from which players are asked.</summary>
    public int LevelNumberToShow => Config.LevelNumberToShow;

    /// <summary>The lowest rating that counts as positive, in stars.</summary>
    public int MinimalPositiveRate => Config.MinimalPositiveRate;

    public sealed record Data
    {
        public int LevelNumberToShow { get; init; } = 10;

        // Existing configurations use the misspelled name.
        [JsonProperty("MinimalPositveRate")] public int MinimalPositiveRate { get; init; } = 4;
    }
}
