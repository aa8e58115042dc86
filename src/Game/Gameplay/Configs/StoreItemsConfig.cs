using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>What is for sale.</summary>
[GameConfig(ConfigName = "StoreItemsConfig", Group = "store")]
public sealed class StoreItemsConfig : ConfigWithJson<SellableItemsConfigData>
{
    public SellableItemData[] AllSellableItems => Config.AllSellableItems;
}
