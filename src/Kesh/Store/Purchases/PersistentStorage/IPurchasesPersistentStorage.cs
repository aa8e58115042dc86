namespace Kesh.Store.Purchases.PersistentStorage;

/// <summary>The persistent data of the store. Call <see cref="SaveState"/> after changing a collection.</summary>
public interface IPurchasesPersistentStorage
{
    /// <summary>Purchases that have started but aren't complete.</summary>
    IList<RewardPackWithId> AwaitingPurchases { get; }

    /// <summary>Completed purchases whose rewards are still to be given, the oldest first.</summary>
    IList<CompletePurchase> CompletePurchases { get; }

    /// <summary>How often products were bought, and when last, by product id.</summary>
    IDictionary<string, HistoryItem> PurchaseHistory { get; }

    /// <summary>The time at which each timed offer was first seen, in ticks, by product id.</summary>
    IDictionary<string, long> FirstSeenTime { get; }

    /// <summary>
    /// The time of each product's last purchase, in ticks, by product id. Cooldowns are calculated from it, so unlike the time in
    /// <see cref="PurchaseHistory"/> it is corrected when the clock is set back.
    /// </summary>
    IDictionary<string, long> LastPurchaseTime { get; }

    /// <summary>
    /// The progress of each placement of the store, by placement id. A placement can show several items one after another, which
    /// are its steps.
    /// </summary>
    IDictionary<string, PlacementItem> PlacementHistory { get; }

    /// <summary>The last cooldown of each product, by product id.</summary>
    IDictionary<string, CooldownItem> CooldownHistory { get; }

    /// <summary>Whether an item with a cooldown can be bought now, for the mark on the store's button.</summary>
    bool HasUpdates { get; set; }

    /// <summary>
    /// The ids of all transactions whose purchases were given. None is forgotten, because a platform's store can report a purchase again
    /// long after it was confirmed. For a transaction without an id, the list has the product and the receipt. If the product can be
    /// bought again, they are removed when the purchase is confirmed.
    /// </summary>
    IList<string> GrantedTransactions { get; }

    void SaveState();
}
