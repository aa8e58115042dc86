using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Store.Purchases.PersistentStorage;

/// <summary>
/// Keeps the store's data in persistent values, with a key for each collection. An element that is added, replaced or removed is
/// stored at once. <see cref="SaveState"/> also stores changes inside the elements, and starts writing to the disk.
/// </summary>
public class PlayerPrefsPurchasesPersistentStorage : IPurchasesPersistentStorage
{
    readonly PlayerPrefsSerializableList<RewardPackWithId> _awaitingPurchases = new("Purchases.AwaitingPurchasesWithRewards");
    readonly PlayerPrefsSerializableList<string> _purchasedNonConsumables = new("Purchases.PurchasedNonConsumables");
    readonly PlayerPrefsSerializableList<CompletePurchase> _completePurchases = new("Purchases.CompletePurchasesWithRewards");
    readonly PlayerPrefsSerializableDictionary<HistoryItem> _purchaseHistory = new("Purchases.PurchaseHistory");
    readonly PlayerPrefsSerializableDictionary<long> _firstSeenTime = new("Purchases.FirstSeenTime");
    readonly PlayerPrefsSerializableDictionary<long> _lastPurchaseTime = new("Purchases.LastPurchaseTime");
    readonly PlayerPrefsSerializableDictionary<PlacementItem> _placementHistory = new("Purchases.PlacementHistory");
    readonly PlayerPrefsSerializableDictionary<CooldownItem> _cooldownHistory = new("Purchases.CooldownHistory");
    readonly PlayerPrefsBool _hasUpdates = new("Purchases.HasUpdates", false);
    readonly PlayerPrefsSerializableList<string> _grantedTransactions = new("Purchases.GrantedTransactions");

    public IList<RewardPackWithId> AwaitingPurchases => _awaitingPurchases;

    /// <summary>The ids of products that can be bought only once. The store itself doesn't use this list.</summary>
    public IList<string> PurchasedNonConsumables => _purchasedNonConsumables;

    public IList<CompletePurchase> CompletePurchases => _completePurchases;
    public IDictionary<string, HistoryItem> PurchaseHistory => _purchaseHistory;
    public IDictionary<string, long> FirstSeenTime => _firstSeenTime;
    public IDictionary<string, long> LastPurchaseTime => _lastPurchaseTime;
    public IDictionary<string, PlacementItem> PlacementHistory => _placementHistory;
    public IDictionary<string, CooldownItem> CooldownHistory => _cooldownHistory;
    public IList<string> GrantedTransactions => _grantedTransactions;

    public bool HasUpdates
    {
        get => _hasUpdates.Value;
        set => _hasUpdates.Value = value;
    }

    public void SaveState()
    {
        _awaitingPurchases.ElementChanged();
        _purchasedNonConsumables.ElementChanged();
        _completePurchases.ElementChanged();
        _purchaseHistory.ElementChanged();
        _firstSeenTime.ElementChanged();
        _lastPurchaseTime.ElementChanged();
        _placementHistory.ElementChanged();
        _cooldownHistory.ElementChanged();
        _grantedTransactions.ElementChanged();
        PlayerPrefsCollection.Instance.SaveDataIfChanged();
    }
}
