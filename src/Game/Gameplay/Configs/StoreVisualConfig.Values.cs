using Engine.Assets;
using Engine.Interface;
using Tools.Common;
using UI.Store;

namespace Gameplay.Configs;

public sealed partial class StoreVisualConfig
{
    [Asset(ConfigPath.StoreVisual)]
    static StoreVisualConfig Make() => new()
    {
        Preset = new()
        {
            // Small enough for a wide card to stay within the window.
            AnimationSettings = new() { CardClickScale = 1.05f },
            Blocks =
            [
                new("gift", new("Store/Blocks/WideStoreBlock.prefab")),
                new("videos", new("Store/Blocks/WideStoreBlock.prefab")),
                new("kit", new("Store/Blocks/WideStoreBlock.prefab")),
                new("no_ads", new("Store/Blocks/WideStoreBlock.prefab")),
                new("coins", new("Store/Blocks/CoinsStoreBlock.prefab")),
                new("boosters", new("Store/Blocks/BoostersStoreBlock.prefab")),
                new("infinite_moves", new("Store/Blocks/WideStoreBlock.prefab")),
                new("ribbon", new("Store/Blocks/RibbonStoreBlock.prefab")),
            ],
            Cards =
            [
                new("single", new("Store/Cards/SingleRewardCard.prefab"), ShowsOneReward: true),
                new("free", new("Store/Cards/FreeCard.prefab"), ShowsOneReward: true, IsFree: true),
                new("starter", new("Store/Cards/StarterPackCard.prefab")),
                new("pack", new("Store/Cards/PackCard.prefab")),
                new("infinite_moves", new("Store/Cards/InfiniteMovesBoosterPack.prefab"), ShowsOneReward: true),
                new("no_ads", new("Store/Cards/NoAdsPackCard.prefab")),
            ],
            Icons =
            [
                // The numbers are the coins in each row, from the bottom up.
                new("gold_handful", new CoinPile(1)),
                new("gold_pouch", new CoinPile(2)),
                new("gold_quiver", new CoinPile(2, 1)),
                new("gold_chest", new CoinPile(3, 1)),
                new("gold_boat", new CoinPile(3, 2)),
                new("gold_lake", new CoinPile(3, 2, 1)),
                new("daily_gift", Pictures.Icon("gift")),
                new("daily_videos", Pictures.Icon("play-video")),
                new("hints", Pictures.Icon("hint")),
                new("hammers", Pictures.Icon("hammer")),
                new("magnets", Pictures.Icon("magnet")),
                new("infinite_moves", Pictures.Icon("infinite-moves")),
                new("piggy_bank", Pictures.Icon("piggy-bank")),
                new("no_ads", Pictures.Icon("no-ads")),
                new("no_ads_bundle", Pictures.Icon("no-ads")),
            ],
        },
    };
}
