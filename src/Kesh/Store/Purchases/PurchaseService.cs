using Engine;
using Kesh.Services;
using Kesh.Store.Purchases.Modules;
using Kesh.Store.Purchases.PersistentStorage;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

/// <summary>
/// The core of the store. It provides the items for sale and their prices, and ensures that the player receives everything that
/// they paid for exactly once, even if the game is interrupted.
/// </summary>
public partial class PurchaseService
{
    /// <summary>
    /// The delay before the product list and the unconfirmed purchases are requested again: after the first failure, and otherwise.
    /// </summary>
    const float FirstRetrySeconds = 30, RetrySeconds = 300;

    readonly IPurchasesPersistentStorage _persistentStorage;
    readonly ILogger _logger;
    readonly Dictionary<string, ProductData> _productsData;
    readonly Dictionary<string, string> _storeIdToProductId = [];
    readonly Dictionary<string, PKProductInfo> _storeProductsInfos = [];
    readonly Dictionary<string, PKProduct> _storeProductsData = [];
    readonly StoreStateModule _storeStateModule;
    readonly UpdateModule _updateModule;
    readonly PurchaseHistoryModule _purchaseHistory;

    /// <summary>
    /// The purchases that an earlier run of the game had started. Their times can't identify them, as the clock may have been set
    /// back.
    /// </summary>
    readonly RewardPackWithId[] _leftBehind;

    /// <summary>The time of the next request for the product list and the unconfirmed purchases, in seconds of real time.</summary>
    double _nextRequest;

    float _retrySeconds = FirstRetrySeconds;
    bool _isReady;

    public PurchaseService(
        IPurchasesPersistentStorage persistentStorage, ILogger logger, ITimeProvider timeProvider,
        StoreConfigData storeData, PurchasesData productsData, SellableItemData[] allSellableItems)
    {
        _persistentStorage = persistentStorage;
        _logger = logger;
        TimeProvider = timeProvider;
        StoreData = storeData;
        AllSellableItems = allSellableItems;
        _productsData = productsData.Products.DistinctBy(static product => product.ProductId).ToDictionary(static product => product.ProductId);
        _leftBehind = [.. persistentStorage.AwaitingPurchases];
        Debug = App.Current.Platform.IsForDevelopers ? new DebugModule(persistentStorage, completeDeferredCallback: null) : new NoDebugModule();
        _updateModule = new(persistentStorage);
        _storeStateModule = new(_updateModule, timeProvider, allSellableItems, storeData.Placements);
        _purchaseHistory = new(this, _updateModule);
        foreach (var product in _productsData.Values)
            AddToStore(product);
        _updateModule.OnUpdate += AskWhenDue;
        AskForProducts();
    }

    /// <summary>Raised once, when the prices are known and earlier payments have been processed.</summary>
    public event StoreReadyDelegate? OnStoreReadyEvent;

    public IPurchasesPersistentStorage PersistentStorage => _persistentStorage;
    public StoreConfigData StoreData { get; }
    public IReadOnlyDictionary<string, ProductData> ProductsData => _productsData;
    public SellableItemData[] AllSellableItems { get; }
    public IDebug Debug { get; }
    public ITimeProvider TimeProvider { get; }

    /// <summary>The checker for the conditions in the configuration. A derived class must set it.</summary>
    public IConditionChecker ConditionChecker { get; protected init; } = null!;

    public virtual void DeInit()
    {
        _storeStateModule.DeInit();
        _updateModule.DeInit();
        _purchaseHistory.DeInit();
        PelkoKit.config.nonConfirmedPurchaseReceived -= DeferredPurchaseCompleted;
    }

    /// <summary>
    /// Requests the prices again if they are missing. The next retry also comes sooner, as the player is waiting.
    /// </summary>
    public void UpdateStoreProducts()
    {
        _retrySeconds = FirstRetrySeconds;
        if (_storeProductsData.Count == 0)
            AskForProducts();
    }

    public ProductData? FindProduct(string productId) => _productsData.GetValueOrDefault(productId);

    public static string GetStoreId(ProductData product)
    {
        var name = OperatingSystem.IsAndroid() ? product.AndroidId : OperatingSystem.IsIOS() ? product.IosId : null;
        return string.IsNullOrEmpty(name) ? product.ProductId : name;
    }

    /// <summary>
    /// The product's data in the platform's store; null if the store hasn't answered or doesn't have the product.
    /// </summary>
    public PKProduct? GetProductData(string? productId)
    {
        if (productId == null || _storeProductsData.Count == 0)
            return null;
        if (FindProduct(productId) is { } product)
            return _storeProductsData.GetValueOrDefault(GetStoreId(product));
        _logger.LogError($"IAP StartPurchase: no product in config: {productId}");
        return null;
    }

    /// <summary>The price as the player reads it; empty while it is unknown.</summary>
    public string GetLocalisedPrice(string productId)
    {
        if (GetProductData(productId) is not { } product)
            return "";
        if (string.IsNullOrEmpty(product.LocalizedPrice))
            _logger.LogError($"GetLocalisedPrice: price is null for {productId}");
        // Some fonts lack these currency signs.
        return (product.LocalizedPrice ?? "").Replace("\u20BD", "RUB").Replace("\u20B9", "INR");
    }

    public PriceInfo? GetPriceInfo(string productId) =>
        GetProductData(productId) is { } product ? new(product.Price, product.CurrencyCode) : null;

    /// <summary>Returns the state of an item. It is expired if the platform's store has answered without its product.</summary>
    public virtual StoreCardStateData GetCardsState(SellableItemData? itemData) =>
        itemData != null && IsMissingInStore(itemData.ProductId) ? StoreCardStateData.Missing : _storeStateModule.GetCardsState(itemData);

    /// <inheritdoc cref="StoreStateModule.RecordCardSeen"/>
    public void RecordCardSeen(string productId, bool canRepeat) => _storeStateModule.RecordCardSeen(productId, canRepeat);

    /// <summary>The item that the placement shows now; null if the configured item doesn't exist.</summary>
    public SellableItemData? GetCurrentStoreItem(StoreConfigPlacementData placement) => GetSellableItem(_storeStateModule.GetSellableItemId(placement));

    /// <summary>Moves each placement to the step that is due, and returns all placements.</summary>
    public StoreConfigPlacementData[] GetStorePlacements()
    {
        _storeStateModule.UpdatePlacements();
        return StoreData.Placements;
    }

    public SellableItemData? GetSellableItem(string itemId) =>
        Array.Find(AllSellableItems, item => string.Equals(item.ItemId, itemId, StringComparison.InvariantCultureIgnoreCase));

    bool IsMissingInStore(string productId) =>
        _storeProductsData.Count > 0 && FindProduct(productId) is { PurchaseType: not PurchaseType.Free } && GetProductData(productId) == null;

    void AddToStore(ProductData product)
    {
        var storeId = GetStoreId(product);
        _storeIdToProductId[storeId] = product.ProductId;
        if (product.PurchaseType != PurchaseType.Free)
            _storeProductsInfos[storeId] = new(storeId, product.PurchaseType == PurchaseType.Consumable ? PKProductType.Consumable : PKProductType.NonConsumable);
    }

    void AskWhenDue()
    {
        if (Time.RealNow >= _nextRequest)
            AskForProducts();
    }

    void AskForProducts()
    {
        // Without this, a payment that the platform's store reports late or not at all would wait for the next start.
        _nextRequest = Time.RealNow + RetrySeconds;
        PelkoKit.GetAvailableProducts([.. _storeProductsInfos.Values], OnAvailableProductsFetched);
    }

    void OnAvailableProductsFetched(PKProduct[] products, PKBillingError? error)
    {
        if (error != null || products.Length == 0)
        {
            _logger.Log(error != null ? $"IAP calling GetAvailableProducts error {error}" : "IAP calling GetAvailableProducts - empty return");
            RetryLater();
            return;
        }
        foreach (var product in products)
            _storeProductsData[product.Id] = product;
        AskForUnconfirmed(OnStoreReady);
    }

    /// <summary>Schedules a request for the product list and the unconfirmed purchases, unless one is due earlier.</summary>
    void RetryLater()
    {
        _nextRequest = Math.Min(_nextRequest, Time.RealNow + _retrySeconds);
        _retrySeconds = RetrySeconds;
    }

    /// <summary>
    /// Drops the stale purchases at the first answer of the platform's store: the player has then received all that it reported.
    /// Without an answer, <see cref="AskForUnconfirmed"/> has already scheduled the next request.
    /// </summary>
    void OnStoreReady(bool isAnswered)
    {
        if (!isAnswered || _isReady)
            return;
        _isReady = true;
        CheckForStalePurchases();
        PelkoKit.config.nonConfirmedPurchaseReceived += DeferredPurchaseCompleted;
        OnStoreReadyEvent.Raise(this, static listener => listener());
    }
}
