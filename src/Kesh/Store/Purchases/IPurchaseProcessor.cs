namespace Kesh.Store.Purchases;

/// <summary>The game's side of a purchase.</summary>
public interface IPurchaseProcessor
{
    /// <summary>What the product gives this player, which may be more or less than configured.</summary>
    ProductRewardData[] GetActualReward(string productId, ProductRewardData[] rewards);

    /// <summary>Gives the player what they have paid for, and calls back when they have it.</summary>
    void ProcessPurchase(string productId, ProductRewardData[] rewards, int quantity, Action? onComplete);
}
