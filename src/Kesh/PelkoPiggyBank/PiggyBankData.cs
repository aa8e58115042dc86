using Kesh.Store.Purchases;

namespace PelkoPiggyBank;

public enum PiggyBankState
{
    /// <summary>There is too little in it to break it.</summary>
    Empty,

    SemiFull,
    Full,
}

/// <summary>The saved record.</summary>
/// <param name="WasSeenInThisCycle">The player has looked at it since the last goal was reached.</param>
public readonly record struct PiggyBankData(int CurrentReward, bool WasSeenInThisCycle);

public readonly record struct PiggyBankChangeArgs(int Delta, int CurrentReward);

/// <summary>What the player has got out of it.</summary>
public readonly record struct PiggyBankPurchasedReward(bool Success, int RewardAmount)
{
    public static readonly PiggyBankPurchasedReward Failure = new(false, 0);

    public static PiggyBankPurchasedReward CreateSuccess(int amount) => new(true, amount);
}

/// <summary>How the store has answered.</summary>
public readonly record struct PurchaseInfo(PurchaseResult Result)
{
    public static readonly PurchaseInfo Success = new(PurchaseResult.Complete);
    public static readonly PurchaseInfo Failure = new(PurchaseResult.Failed);
}

/// <summary>The player's gold.</summary>
public interface IPlayerStorage
{
    int GoldAmount { get; set; }
}

public static class Constants
{
    public const string SCREEN_NAME = "Screens/PiggyBank/PiggyBankPopup.prefab";
    public const string TUTORIAL_SCREEN_NAME = "Screens/PiggyBank/PiggyBankTutorialScreen.prefab";
    public const string WIDGET_NAME = "Screens/PiggyBank/PiggyBankWidget.prefab";
    public const string ERROR_VIEW_NAME = "Screens/PiggyBank/PurchaseErrorView.prefab";

    /// <summary>Where coins come from and go to, for the reports.</summary>
    public static class Source
    {
        public const string PURCHASE = "piggy_bank_purchase";
        public const string WIN = "win";
        public const string DEBUG = "debug";
    }

    public static class DataTags
    {
        public const string Reward = "piggy_bank_reward";
    }
}
