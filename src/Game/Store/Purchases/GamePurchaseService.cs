using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Store.Purchases.PersistentStorage;
using UI.Screens;

namespace Kesh.Store.Purchases;

using Data = DataStorage.Data;

/// <summary>This game's store.</summary>
public class GamePurchaseService : PurchaseService, IService
{
    readonly PurchaseTrackerModule _purchaseTrackerModule;

    public GamePurchaseService(
        IPurchasesPersistentStorage persistentStorage, ITimeProvider timeProvider,
        PurchasesConfig purchasesConfig, StoreConfig storeConfig, StoreItemsConfig storeItemsConfig, StoreVisualConfig visualConfig)
        : base(persistentStorage, new GamePurchasesLogger(), timeProvider, storeConfig.ConfigData, purchasesConfig.Purchases, storeItemsConfig.AllSellableItems)
    {
        (PurchasesConfig, VisualConfig) = (purchasesConfig, visualConfig);
        ConditionChecker = new StoreConditionChecker();
        _purchaseTrackerModule = new(this);
        OnLatePurchaseEvent += static _ => WarningScreen.Tell("Purchase.Late").Forget();
    }

    public PurchasesConfig PurchasesConfig { get; }
    public StoreVisualConfig VisualConfig { get; }

    /// <summary>With the shipped configurations, and what the player has bought so far.</summary>
    public static GamePurchaseService Create()
    {
        var configs = Data.Configs;
        return new(Data.Purchases, UtcTimeProvider.Instance, configs.Purchase, configs.StoreConfig, configs.StoreItemsConfig, configs.StoreVisual);
    }

    public override void DeInit()
    {
        base.DeInit();
        _purchaseTrackerModule.DeInit();
    }

    public virtual int CurrentLevel() => Data.Meta.CurrentLevel.Value;

    /// <summary>Called when the scene can send reports: purchases made before are reported now.</summary>
    public void ServicesReady() => _purchaseTrackerModule.ServicesReady();
}
