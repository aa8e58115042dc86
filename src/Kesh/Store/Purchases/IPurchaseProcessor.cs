namespace Kesh.Store.Purchases;

/// <summary>Gives the player the rewards of their purchases.</summary>
public interface IPurchaseProcessor
{
    /// <summary>Returns the rewards that this player gets for a product. They may differ from the configured ones.</summary>
    ProductRewardData[] GetActualReward(string productId, ProductRewardData[] rewards);

    /// <summary>
    /// Gives the player the rewards, and then calls back, even if giving them has failed: the store waits for that before it
    /// processes the next purchase.
    /// </summary>
    void ProcessPurchase(string productId, ProductRewardData[] rewards, int quantity, Action? onComplete);
}
