using Gameplay.Configs;

namespace Tools.Common;

/// <summary>
/// The names reported to the publisher for the places where advertisements are shown, and gold is earned or spent.
/// </summary>
public static class Placement
{
    public const string FreeCardIncome = "shop_free";
    public const string FreeCardAdIncome = "shop_reward";

    public static class Gold
    {
        public const string NotEnoughMovesPopUp = "not_enough_moves_pop_up";
    }

    public static class Ads
    {
        public const string InterstitialWinLevel = "ad_interstitial_win_level";
        public const string InterstitialLoseLevel = "ad_interstitial_lose_level";
        public const string RewardedWinLevelX2 = "ad_rewarded_win_level_x2";
        public const string RewardedWinLevelX3 = "ad_rewarded_win_level_x3";
        public const string RewardedGetHeart = "ad_rewarded_get_heart";

        /// <summary>
        /// The advertisement for playing an earlier level again. Its name is misspelt in the publisher's reports too.
        /// </summary>
        public const string RewardedGetReplay = "ad_rewarded_get_reply";

        public const string RewardedSaveWinStreak = "ad_rewarded_save_win_streak";
        public const string RewardedAdditionalRevive = "ad_rewarded_additional_revive";
        public const string RewardedNotEnoughMovesPopUp = "ad_rewarded_not_enough_moves_pop_up";
        public const string ReviveStars = "ad_rewarded_revive_stars";

        /// <summary>The source of gold that came with a purchase, not with an advertisement.</summary>
        public const string PurchaseIncome = "purchase";

        /// <summary>The advertisements that give a booster, by its type.</summary>
        public static readonly IReadOnlyDictionary<BoosterType, string> GetBoosterRewardeds = new Dictionary<BoosterType, string>
        {
            [BoosterType.Hint] = "ad_rewarded_get_booster_hint",
            [BoosterType.Guidelines] = "ad_rewarded_get_booster_guide_lines",
            [BoosterType.Hammer] = "ad_rewarded_get_booster_hammer",
            [BoosterType.Magnet] = "ad_rewarded_get_booster_magnet",
        };
    }
}
