using Engine;
using Newtonsoft.Json;

namespace Kesh.Store.Purchases.PersistentStorage;

/// <summary>
/// Keeps the store's data as a single JSON text, and passes that to a callback for saving, such as to a server. The game itself
/// uses <see cref="PlayerPrefsPurchasesPersistentStorage"/>.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class JsonPurchasesPersistentStorage : IPurchasesPersistentStorage
{
    [JsonProperty] readonly List<RewardPackWithId> _awaitingPurchases = [];
    [JsonProperty] readonly List<CompletePurchase> _completePurchases = [];
    [JsonProperty] readonly Dictionary<string, HistoryItem> _purchaseHistory = [];
    [JsonProperty] readonly Dictionary<string, long> _firstSeenTime = [];
    [JsonProperty] readonly Dictionary<string, long> _lastPurchaseTime = [];
    [JsonProperty] readonly Dictionary<string, PlacementItem> _placementHistory = [];
    [JsonProperty] readonly Dictionary<string, CooldownItem> _cooldownHistory = [];
    [JsonProperty] bool _hasUpdates;
    [JsonProperty] readonly List<string> _grantedTransactions = [];
    readonly Action<string> _valueSaver;

    /// <param name="serializedValue">The text that was saved last; empty at the first start.</param>
    public JsonPurchasesPersistentStorage(string serializedValue, Action<string> valueSaver)
    {
        _valueSaver = valueSaver;
        if (serializedValue.Length > 0)
            JsonConvert.PopulateObject(serializedValue, this);
    }

    public IList<RewardPackWithId> AwaitingPurchases => _awaitingPurchases;
    public IList<CompletePurchase> CompletePurchases => _completePurchases;
    public IDictionary<string, HistoryItem> PurchaseHistory => _purchaseHistory;
    public IDictionary<string, long> FirstSeenTime => _firstSeenTime;
    public IDictionary<string, long> LastPurchaseTime => _lastPurchaseTime;
    public IDictionary<string, PlacementItem> PlacementHistory => _placementHistory;
    public IDictionary<string, CooldownItem> CooldownHistory => _cooldownHistory;
    public IList<string> GrantedTransactions => _grantedTransactions;

    public bool HasUpdates
    {
        get => _hasUpdates;
        set => _hasUpdates = value;
    }

    public void SaveState() => _valueSaver(Json.Write(this));
}
