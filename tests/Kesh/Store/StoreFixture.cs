using Driver;
using Kesh.Services;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.PersistentStorage;
using PelkoKitWrapper;
using ILogger = Kesh.Store.Purchases.ILogger;

namespace KeshTests.Store;

/// <summary>A store with some products, whose clock and rewards the test controls. It can be closed and opened again.</summary>
sealed class StoreFixture : IDisposable, ITimeProvider, ILogger, IPurchaseProcessor
{
    string _saved = "";

    public StoreFixture()
    {
        Open();
        Game.Run(0.1f);     // the platform's store answers meanwhile
    }

    public GameDriver Game { get; } = new(change: static platform => platform.WithContent("shop/prices.json", """{"kit": 1.99, "other": 1.99}"""));
    public TestedStore Store { get; private set; } = null!;
    public DateTime Now { get; set; } = new(2026, 5, 4, 12, 0, 0);

    public PurchasesData Products { get; set; } = new()
    {
        Products =
        [
            new() { ProductId = "gift", PurchaseType = PurchaseType.Free, Rewards = [new() { RewardType = "Coins", Amount = 50 }] },
            new() { ProductId = "kit", Rewards = [new() { RewardType = "Coins", Amount = 3000 }] },
        ],
    };

    public SellableItemData[] Items { get; } =
    [
        new()
        {
            ItemId = "gift", ProductId = "gift",
            LimitedAvailabilitySettings = new() { HasCooldown = true, CooldownTime = new(TimeSpan.FromHours(4)), AdsCountDuringCooldown = 2 },
        },
        new() { ItemId = "kit", ProductId = "kit", IsTimedOffer = true, AccessTime = new(TimeSpan.FromDays(1)) },
        new() { ItemId = "a" }, new() { ItemId = "b" }, new() { ItemId = "c" },
    ];

    public StoreConfigPlacementData Place { get; } = new()
    {
        PlacementId = "place", LoopStartIndex = 1,
        Steps = [.. new[] { "a", "b", "c" }.Select(static item => new StorePlacementStepData { ItemId = item, TimeToStep = new(TimeSpan.FromHours(1)) })],
    };

    /// <summary>The products without "kit", and with another one instead.</summary>
    public PurchasesData OtherProducts => new() { Products = [Products.Products[0], new() { ProductId = "other" }] };

    /// <summary>The rewards given so far, as "product: amount".</summary>
    public List<string> Given { get; } = [];

    public List<string> Errors { get; } = [];

    public void Open()
    {
        Store = new(new JsonPurchasesPersistentStorage(_saved, text => _saved = text), this, this, new() { Placements = [Place] }, Products, Items);
        Store.PurchaseProcessorReady(this);
    }

    public void Reopen()
    {
        Store.DeInit();
        Open();
    }

    /// <summary>Opens the store again after deleting the player's progress.</summary>
    public void ResetProgress()
    {
        Store.DeInit();
        _saved = "";
        Open();
    }

    /// <summary>Advances the clock and updates the store.</summary>
    public void Pass(TimeSpan time)
    {
        Now += time;
        Game.Run(1.1f);
    }

    public void Dispose() => Game.Dispose();

    ProductRewardData[] IPurchaseProcessor.GetActualReward(string productId, ProductRewardData[] rewards) => rewards;

    void IPurchaseProcessor.ProcessPurchase(string productId, ProductRewardData[] rewards, int quantity, Action? onComplete)
    {
        Given.Add($"{productId}: {rewards.Sum(static reward => reward.Amount) * quantity}");
        onComplete?.Invoke();
    }

    void ILogger.LogPurchaseStatus(string productId, string status) { }
    void ILogger.Log(string message) { }
    void ILogger.LogError(string message) => Errors.Add(message);

    public sealed class TestedStore(
        IPurchasesPersistentStorage storage, ILogger logger, ITimeProvider time, StoreConfigData config, PurchasesData products, SellableItemData[] items)
        : PurchaseService(storage, logger, time, config, products, items)
    {
        /// <summary>Processes payments as if the platform's store had listed them.</summary>
        public void Report(params PKPurchasedProduct[] payments) => ProcessDeferredPurchases(payments);
    }
}
