using Kesh.Store.Purchases;

namespace PelkoPiggyBank;

public enum PiggyBankState
{
    /// <summary>Too little to break the piggy bank.</summary>
    Empty,

    /// <summary>Enough to break the piggy bank, with room for more.</summary>
    SemiFull,

    Full,
}

/// <summary>The saved state of the piggy bank.</summary>
/// <param name="WasSeenInThisCycle">Whether the player has seen the piggy bank since it last reached its minimum or maximum.</param>
public readonly record struct PiggyBankData(int CurrentReward, bool WasSeenInThisCycle);

/// <param name="Delta">The change of the content; after it was paid out, the amount that was paid.</param>
public readonly record struct PiggyBankChangeArgs(int Delta, int CurrentReward);

/// <summary>The gold that the player received for breaking the piggy bank.</summary>
public readonly record struct PiggyBankPurchasedReward(bool Success, int RewardAmount)
{
    public static readonly PiggyBankPurchasedReward Failure = new(false, 0);

    public static PiggyBankPurchasedReward CreateSuccess(int amount) => new(true, amount);
}

/// <summary>The store's answer to the purchase that breaks the piggy bank.</summary>
public readonly record struct PurchaseInfo(PurchaseResult Result)
{
    public static readonly PurchaseInfo Success = new(PurchaseResult.Complete);
    public static readonly PurchaseInfo Failure = new(PurchaseResult.Failed);
}

/// <summary>Gives access to the player's gold.</summary>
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

    /// <summary>The names of sources and uses of gold in reports.</summary>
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
