using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>What stands where in the store.</summary>
[GameConfig(ConfigName = "StoreConfig", Group = "store")]
public sealed class StoreConfig : ConfigWithJson<StoreConfigData>
{
    public StoreConfigData ConfigData => Config;
}
