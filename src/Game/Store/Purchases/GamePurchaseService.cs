using Engine.Tasks;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Services;
using Kesh.Store.Purchases.Modules;
using Kesh.Store.Purchases.PersistentStorage;
using PelkoKitWrapper;
using Ui.Store;
using UI.Screens;

namespace Kesh.Store.Purchases;

using Data = DataStorage.Data;

/// <summary>The game's purchase service.</summary>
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
        if (HasBoughtPremium())
            PelkoKit.restorePremium();
    }

    public PurchasesConfig PurchasesConfig { get; }
    public StoreVisualConfig VisualConfig { get; }

    /// <summary>Creates the service with the shipped configurations and the player's purchases so far.</summary>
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

    /// <summary>
    /// Returns the state of an item. It is expired if the platform's store doesn't have its product, or if one of its rewards is switched
    /// off, as the player couldn't use that.
    /// </summary>
    public override StoreCardStateData GetCardsState(SellableItemData? itemData)
    {
        var product = itemData == null ? null : FindProduct(itemData.ProductId);
        var isSwitchedOff = product?.Rewards.Any(static reward => IsSwitchedOff(reward.RewardType.GetRewardType())) == true;
        return isSwitchedOff ? StoreCardStateData.Missing : base.GetCardsState(itemData);
    }

    public virtual int CurrentLevel() => Data.Meta.CurrentLevel.Value;

    /// <summary>Sends the purchase reports that were deferred because the scene's services didn't exist yet.</summary>
    public void ServicesReady() => _purchaseTrackerModule.ServicesReady();

    static bool IsSwitchedOff(RewardType reward)
    {
        var boosters = Data.Configs.Boosters;
        return reward switch
        {
            RewardType.Hearts or RewardType.InfinityHearts => !Data.Configs.Heart.EnableHearts,
            RewardType.InfinityMoves or RewardType.InfiniteMovesBoosterPack => !boosters.InfiniteMovesEnable,
            _ => reward.ToBoosterType() is { } type && !boosters.Items.Any(booster => booster.IsActive && booster.Type == type),
        };
    }

    /// <summary>Whether the player's purchase history has a product that removes the advertisements.</summary>
    bool HasBoughtPremium() =>
        ProductsData.Values.Any(product => product.HasReward(RewardType.NoAds) && PersistentStorage.PurchaseHistory.ContainsKey(product.ProductId));
}
