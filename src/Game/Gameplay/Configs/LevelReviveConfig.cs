using Engine;
using Gameplay.Level;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>How a player may go on with a lost level. Revives are counted within the level.</summary>
public sealed class LevelReviveConfig : ConfigWithJson<LevelReviveConfig.Data>
{
    const int WithoutLimit = -1;

    public bool EnableOfferRevive => Config.EnableOfferRevive;

    public bool CanUseRevive(int reviveCount) => reviveCount < Config.CountRevives || Config.CountRevives == WithoutLimit;

    public ViewVariants GetReviveVariant(int reviveCount) => Config.ReviveVariants.At(reviveCount);

    /// <summary>In gold.</summary>
    public int GetRevivePrice(int reviveCount) => Config.RevivePrices.At(reviveCount);

    /// <summary>What a revive gives on a level with this limit.</summary>
    public ExtraValue GetExtraValue(LoseConditionType type) => type switch
    {
        LoseConditionType.Time => Config.ExtraSeconds,
        LoseConditionType.Stars => Config.ExtraLives,
        _ => Config.ExtraSteps,
    };

    /// <summary>What bought moves are on a level with this limit: they are worth as many revives there. More than all stars there aren't.</summary>
    public int FromMoves(int moves, LoseConditionType type)
    {
        var (inLevel, inMoves) = (GetExtraValue(type).GoldValue, Math.Max(Config.ExtraSteps.GoldValue, 1));
        return type == LoseConditionType.Stars ? inLevel : moves * inLevel / inMoves;
    }

    /// <summary>The gold that buys a number of moves in revives.</summary>
    public int PriceOfMoves(int moves) => moves * GetRevivePrice(0) / Math.Max(Config.ExtraSteps.GoldValue, 1);

    public sealed record Data
    {
        public bool EnableOfferRevive { get; init; } = true;
        public ExtraValue ExtraSteps { get; init; }
        public ExtraValue ExtraSeconds { get; init; }
        public ExtraValue ExtraLives { get; init; }

        /// <summary>How many there are in one level; -1 sets no limit.</summary>
        public int CountRevives { get; init; } = 1;

        public ViewVariants[] ReviveVariants { get; init; } = [];
        [Limits(0)] public int[] RevivePrices { get; init; } = [];
    }
}

/// <summary>What a revive gives when it is paid with gold, and when it is paid with an advertisement.</summary>
public readonly record struct ExtraValue([property: Limits(0)] int GoldValue, [property: Limits(0)] int AdsValue);
