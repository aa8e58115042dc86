using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>When the player is asked how they like the game.</summary>
public sealed class RateUsConfig : ConfigWithJson<RateUsConfig.Data>
{
    public int LevelNumberToShow => Config.LevelNumberToShow;

    /// <summary>In stars: from here on it is praise.</summary>
    public int MinimalPositiveRate => Config.MinimalPositiveRate;

    public sealed record Data
    {
        public int LevelNumberToShow { get; init; } = 10;

        [JsonProperty("MinimalPositveRate")] public int MinimalPositiveRate { get; init; } = 4;
    }
}
