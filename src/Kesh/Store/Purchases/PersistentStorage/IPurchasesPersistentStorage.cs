namespace Kesh.Store.Purchases.PersistentStorage;

/// <summary>All that the store remembers. Whoever changes the collections calls <see cref="SaveState"/>.</summary>
public interface IPurchasesPersistentStorage
{
    /// <summary>Purchases that have begun and not ended.</summary>
    IList<RewardPackWithId> AwaitingPurchases { get; }

    /// <summary>Purchases whose rewards are still to be given, the oldest first.</summary>
    IList<CompletePurchase> CompletePurchases { get; }

    /// <summary>By product, as all that follow unless they say otherwise.</summary>
    IDictionary<string, HistoryItem> PurchaseHistory { get; }

    /// <summary>In ticks.</summary>
    IDictionary<string, long> FirstSeenTime { get; }

    /// <summary>In ticks.</summary>
    IDictionary<string, long> LastPurchaseTime { get; }

    /// <summary>By placement.</summary>
    IDictionary<string, PlacementItem> PlacementHistory { get; }

    IDictionary<string, CooldownItem> CooldownHistory { get; }

    /// <summary>Whether the store has something that the player hasn't seen.</summary>
    bool HasUpdates { get; set; }

    /// <summary>Payments whose purchases the player has got, while the platform's store still reports them.</summary>
    IList<string> GrantedTransactions { get; }

    void SaveState();
}
