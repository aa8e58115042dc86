using Engine;
using Kesh.Configs;
using Newtonsoft.Json;

namespace Gameplay.Configs;

/// <summary>The prices, amounts and unlock levels of the boosters, and the gift of infinite moves.</summary>
public sealed class BoostersConfig : ConfigWithJson<BoostersConfig.Data>
{
    public BoosterData[] Items => Config.Boosters;

    /// <summary>Whether boosters have their new look, which is the same in both themes.</summary>
    public bool UseNewVisual => Config.UseNewVisual;

    public bool InfiniteMovesEnable => Config.InfiniteMovesData.Enable;
    public int GiftDurationSeconds => Config.InfiniteMovesData.GiftDurationSeconds;

    public BoosterData GetBoosterConfig(BoosterType type)
    {
        foreach (var booster in Items)
            if (booster.Type == type)
                return booster;
        throw new KeyNotFoundException($"The boosters' configuration has no {type}");
    }

    /// <summary>Returns null if the booster's data is of another class.</summary>
    public T? GetBoosterConfig<T>(BoosterType type) where T : BoosterData => GetBoosterConfig(type) as T;

    protected override List<JsonConverter> InitJsonConverters() =>
        [.. base.InitJsonConverters(), new TimeSpanValueJsonConverter(), new BoosterDataJsonConverter()];

    /// <summary>The whole configuration, which <see cref="BoosterDataJsonConverter"/> reads despite its name.</summary>
    [JsonConverter(typeof(BoosterDataJsonConverter))]
    public sealed class Data(BoosterData[] boosters, bool useNewVisual)
    {
        /// <summary>Creates a configuration with all boosters, none of which is active.</summary>
        public Data() : this([new HintBoosterData(), new GuidelinesBoosterData(), new HammerBoosterData(), new MagnetBoosterData()], useNewVisual: false) { }

        public BoosterData[] Boosters { get; } = boosters;
        public bool UseNewVisual { get; } = useNewVisual;
        public InfiniteMovesData InfiniteMovesData { get; init; } = new();
    }

    public abstract class BoosterData
    {
        [JsonProperty(Order = -1)]
        public abstract BoosterType Type { get; }

        /// <summary>Whether players can get and use the booster. If not, the store doesn't sell anything that contains it.</summary>
        public bool IsActive { get; init; }

        /// <summary>The amount that the player gets when the booster is unlocked.</summary>
        [Limits(0)] public int StartAmount { get; init; } = 1;

        public int VisibleLevel { get; init; }
        public int UnlockLevel { get; init; }

        /// <summary>The price in gold for <see cref="AmountInPurchase"/> of them.</summary>
        [Limits(0)] public int Cost { get; init; } = 100;

        [Limits(1)] public int AmountInPurchase { get; init; } = 1;
        [Limits(1)] public int AmountInAdReward { get; init; } = 1;
    }

    /// <summary>The gift of unlimited moves for a limited time, which is offered once.</summary>
    public sealed class InfiniteMovesData
    {
        /// <summary>Whether unlimited moves have any effect, including those that the player has bought.</summary>
        public bool Enable { get; init; }
        [Limits(0)] public int GiftDurationSeconds { get; init; } = 900;
    }
}

public enum BoosterType { None, Hint, Guidelines, Hammer, Magnet }

public sealed class HintBoosterData : BoostersConfig.BoosterData
{
    public override BoosterType Type => BoosterType.Hint;
}

public sealed class GuidelinesBoosterData : BoostersConfig.BoosterData
{
    public override BoosterType Type => BoosterType.Guidelines;
}

public sealed class HammerBoosterData : BoostersConfig.BoosterData
{
    public override BoosterType Type => BoosterType.Hammer;
}

public sealed class MagnetBoosterData : BoostersConfig.BoosterData
{
    public override BoosterType Type => BoosterType.Magnet;

    /// <summary>The number of arrows that the magnet removes.</summary>
    [Limits(1)] public int RemoveRiruvu { get; init; } = 5;
}
