using Engine;
using Gameplay.Level;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The revives with which a player can continue a lost level. Each level counts its revives from 0.</summary>
public sealed class LevelReviveConfig : ConfigWithJson<LevelReviveConfig.Data>
{
    const int WithoutLimit = -1;

    /// <summary>Whether a lost level brings an offer of a product that continues it.</summary>
    public bool EnableOfferRevive => Config.EnableOfferRevive;

    public bool CanUseRevive(int reviveCount) => reviveCount < Config.CountRevives || Config.CountRevives == WithoutLimit;

    public ViewVariants GetReviveVariant(int reviveCount) => Config.ReviveVariants.AtOrLast(reviveCount);

    /// <summary>Returns the price of the next revive after this many in the level, in gold.</summary>
    public int GetRevivePrice(int reviveCount) => Config.RevivePrices.AtOrLast(reviveCount);

    /// <summary>Returns what a revive adds to this limit.</summary>
    public ExtraValue GetExtraValue(LoseConditionType type) => type switch
    {
        LoseConditionType.Time => Config.ExtraSeconds,
        LoseConditionType.Stars => Config.ExtraLives,
        _ => Config.ExtraSteps,
    };

    /// <summary>
    /// Converts bought moves into the unit of the level's limit, at the rate of the revives. For stars the result is always that
    /// of one revive, as it restores all of them.
    /// </summary>
    public int FromMoves(int moves, LoseConditionType type)
    {
        var valuePerRevive = GetExtraValue(type).GoldValue;
        var movesPerRevive = Math.Max(Config.ExtraSteps.GoldValue, 1);
        return type == LoseConditionType.Stars ? valuePerRevive : moves * valuePerRevive / movesPerRevive;
    }

    /// <summary>Returns what a number of moves costs at the price of the first revive, in gold.</summary>
    public int PriceOfMoves(int moves) => moves * GetRevivePrice(0) / Math.Max(Config.ExtraSteps.GoldValue, 1);

    public sealed record Data
    {
        public bool EnableOfferRevive { get; init; } = true;
        public ExtraValue ExtraSteps { get; init; }
        public ExtraValue ExtraSeconds { get; init; }

        /// <summary>Has no effect in this game, as stars are the score here, and never the limit of a level.</summary>
        public ExtraValue ExtraLives { get; init; }

        /// <summary>The number of revives that one level allows; -1 for no limit.</summary>
        public int CountRevives { get; init; } = 1;

        /// <summary>The ways in which each revive can be paid for. They apply only to games without a road map.</summary>
        public ViewVariants[] ReviveVariants { get; init; } = [];

        [Limits(0)] public int[] RevivePrices { get; init; } = [];
    }
}

/// <summary>What a revive adds when it is paid for with gold, and when it is paid for with an advertisement.</summary>
public readonly record struct ExtraValue([property: Limits(1)] int GoldValue, [property: Limits(1)] int AdsValue);
