using Engine;
using Kesh.Services;
using Kesh.Store.Purchases.Modules;
using Kesh.Store.Purchases.PersistentStorage;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

/// <summary>
/// The core of the store. It knows what is for sale and for how much, and sees to it that the player gets each thing that
/// they paid for exactly once, whatever happens to the game in between.
/// </summary>
public partial class PurchaseService
{
    /// <summary>How long to wait before asking for the price list again. Until it has come, earlier purchases aren't given.</summary>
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

    /// <summary>Purchases that an earlier run of the game had begun. Their times don't tell, as the clock may have been turned back.</summary>
    readonly RewardPackWithId[] _leftBehind;

    /// <summary>When to ask for the price list again, in real time.</summary>
    double _nextRetry = double.PositiveInfinity;

    float _retrySeconds = FirstRetrySeconds;
    bool _isAskingForProducts, _isReady;

    public PurchaseService(
        IPurchasesPersistentStorage persistentStorage, ILogger logger, ITimeProvider timeProvider,
        StoreConfigData storeData, PurchasesData productsData, SellableItemData[] allSellableItems)
    {
        (_persistentStorage, _logger, TimeProvider, StoreData, AllSellableItems) = (persistentStorage, logger, timeProvider, storeData, allSellableItems);
        _productsData = productsData.Products.DistinctBy(static product => product.ProductId).ToDictionary(static product => product.ProductId);
        _leftBehind = [.. persistentStorage.AwaitingPurchases];
        Debug = App.Current.Platform.IsForDevelopers ? new DebugModule(persistentStorage, completeDeferredCallback: null) : new NoDebugModule();
        _updateModule = new(persistentStorage);
        _storeStateModule = new(_updateModule, timeProvider, allSellableItems, storeData.Placements);
        _purchaseHistory = new(this, _updateModule);
        foreach (var product in _productsData.Values)
            AddToStore(product);
        _updateModule.OnUpdate += RetryWhenDue;
        AskForProducts();
    }

    /// <summary>There are prices, and what was paid for earlier has been given.</summary>
    public event StoreReadyDelegate? OnStoreReadyEvent;

    public IPurchasesPersistentStorage PersistentStorage => _persistentStorage;
    public StoreConfigData StoreData { get; }
    public IReadOnlyDictionary<string, ProductData> ProductsData => _productsData;
    public SellableItemData[] AllSellableItems { get; }
    public IDebug Debug { get; }
    public ITimeProvider TimeProvider { get; }
    public IConditionChecker ConditionChecker { get; protected init; } = null!;

    public virtual void DeInit()
    {
        _storeStateModule.DeInit();
        _updateModule.DeInit();
        _purchaseHistory.DeInit();
        PelkoKit.config.nonConfirmedPurchaseReceived -= DeferredPurchaseCompleted;
    }

    /// <summary>Asks for the prices again, if they aren't there yet. Somebody waits for them now, so the next try comes soon too.</summary>
    public void UpdateStoreProducts()
    {
        if (_storeProductsData.Count > 0)
            return;
        _retrySeconds = FirstRetrySeconds;
        AskForProducts();
    }

    public ProductData? FindProduct(string productId) => _productsData.GetValueOrDefault(productId);

    public static string GetStoreId(ProductData product)
    {
        var name = OperatingSystem.IsAndroid() ? product.AndroidId : OperatingSystem.IsIOS() ? product.IosId : null;
        return string.IsNullOrEmpty(name) ? product.ProductId : name;
    }

    /// <summary>None as long as the platform's store hasn't answered.</summary>
    public PKProduct? GetProductData(string? productId)
    {
        if (productId == null || _storeProductsData.Count == 0)
            return null;
        if (FindProduct(productId) is { } product)
            return _storeProductsData.GetValueOrDefault(GetStoreId(product));
        _logger.LogError($"IAP StartPurchase: no product in config: {productId}");
        return null;
    }

    /// <summary>As the player reads it; empty as long as there is no price.</summary>
    public string GetLocalisedPrice(string productId)
    {
        if (GetProductData(productId) is not { } product)
            return "";
        if (string.IsNullOrEmpty(product.LocalizedPrice))
            _logger.LogError($"GetLocalisedPrice: price is null for {productId}");
        // Not every font has these.
        return (product.LocalizedPrice ?? "").Replace("\u20BD", "RUB").Replace("\u20B9", "INR");
    }

    public PriceInfo? GetPriceInfo(string productId) =>
        GetProductData(productId) is { } product ? new(product.Price, product.CurrencyCode) : null;

    public StoreCardStateData GetCardsState(SellableItemData? itemData) => _storeStateModule.GetCardsState(itemData);

    /// <inheritdoc cref="StoreStateModule.RecordCardSeen"/>
    public void RecordCardSeen(string productId, bool canRepeat) => _storeStateModule.RecordCardSeen(productId, canRepeat);

    /// <summary>None when the configuration names an item that there isn't.</summary>
    public SellableItemData? GetCurrentStoreItem(StoreConfigPlacementData placement) => GetSellableItem(_storeStateModule.GetSellableItemId(placement));

    /// <summary>The places for cards, each at the step that is due.</summary>
    public StoreConfigPlacementData[] GetStorePlacements()
    {
        _storeStateModule.UpdatePlacements();
        return StoreData.Placements;
    }

    public SellableItemData? GetSellableItem(string itemId) =>
        Array.Find(AllSellableItems, item => string.Equals(item.ItemId, itemId, StringComparison.InvariantCultureIgnoreCase));

    void AddToStore(ProductData product)
    {
        var storeId = GetStoreId(product);
        _storeIdToProductId[storeId] = product.ProductId;
        if (product.PurchaseType != PurchaseType.Free)
            _storeProductsInfos[storeId] = new(storeId, product.PurchaseType == PurchaseType.Consumable ? PKProductType.Consumable : PKProductType.NonConsumable);
    }

    void RetryWhenDue()
    {
        if (Time.RealNow >= _nextRetry)
            AskForProducts();
    }

    void AskForProducts()
    {
        if (_isAskingForProducts)
            return;
        _isAskingForProducts = true;
        _nextRetry = double.PositiveInfinity;
        PelkoKit.GetAvailableProducts([.. _storeProductsInfos.Values], OnAvailableProductsFetched);
    }

    void OnAvailableProductsFetched(PKProduct[] products, PKBillingError? error)
    {
        _isAskingForProducts = false;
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

    void RetryLater()
    {
        _nextRetry = Time.RealNow + _retrySeconds;
        _retrySeconds = RetrySeconds;
    }

    /// <summary>What an earlier run left behind and the store knows of has been given by now. The rest can be dropped.</summary>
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
