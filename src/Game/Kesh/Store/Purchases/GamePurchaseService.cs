using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Infrastructure.Loading;
using Kesh.Services;
using Kesh.Services.Ui;
using Kesh.Store.Purchases.PersistentStorage;
using Services;
using UI;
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
        OnLatePurchaseEvent += static _ => TellOfLatePurchase().Forget();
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

    /// <summary>There is a scene that reports: what was bought before is reported now.</summary>
    public void ServicesReady() => _purchaseTrackerModule.ServicesReady();

    /// <summary>As soon as there is somebody to read it.</summary>
    static async Task TellOfLatePurchase()
    {
        await Wait.Until(static () => LocalServiceContainer.Get<UiService>() != null && App.Current.World.Find<SceneLoader>() == null);
        (await ServiceLocator.UI.Show<WarningScreen>(ScreenNames.WarningScreen)).Setup("Purchase.Late");
    }
}
