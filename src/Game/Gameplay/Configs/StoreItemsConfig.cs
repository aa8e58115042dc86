using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>The items that the store sells.</summary>
[GameConfig(ConfigName = "StoreItemsConfig", Group = "store")]
public sealed class StoreItemsConfig : ConfigWithJson<SellableItemsConfigData>
{
    public SellableItemData[] AllSellableItems => Config.AllSellableItems;

    /// <summary>Logs everything that is wrong with the items as one error.</summary>
    public void VerifySettings(StoreVisualConfig visualConfig, PurchasesConfig purchasesConfig) =>
        SettingsReport.Write(FindFaults(visualConfig, purchasesConfig));

    public IReadOnlyCollection<string> FindFaults(StoreVisualConfig visualConfig, PurchasesConfig purchasesConfig)
    {
        var (faults, checker) = (new List<string>(), new StoreConditionChecker());
        foreach (var item in AllSellableItems)
        {
            var id = item.ItemId;
            var look = item.VisualSettings.VisualId;
            var limits = item.LimitedAvailabilitySettings;
            var product = Array.Find(purchasesConfig.Purchases.Products, product => product.ProductId == item.ProductId);
            if (product == null)
                faults.Add($"Item id {item.ProductId} is not in products list");
            faults.AddRange(checker.FindFaults(item.ShowCondition, $"Store item {id}"));
            var card = visualConfig.FindCard(look);
            if (card == null)
                faults.Add($"Item {id} has unknown visual {look}");
            else if (product?.Rewards.Length > 1 && card.ShowsOneReward)
                faults.Add($"Item {id} has several rewards, but its visual {look} shows only one");
            else if (product != null && card.IsFree != (product.PurchaseType == PurchaseType.Free))
                faults.Add($"Item {id} has the visual {look} {(card.IsFree ? "without" : "with")} a price, but its product is {product.PurchaseType}");
            // Packs need no picture of their own: they show those of their rewards.
            if (product?.Rewards.Length == 1 && !visualConfig.HasIcon(item.ProductId))
                faults.Add($"Item {id} has no picture");
            if (limits.HasCooldown && limits.CooldownTime <= TimeSpan.Zero)
                faults.Add($"Item {id} has cooldown but no cooldown time");
            if (item.IsTimedOffer && item.AccessTime <= TimeSpan.Zero)
                faults.Add($"Item {id} is timed but no access time");
        }
        return faults;
    }
}
