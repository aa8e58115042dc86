using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>What can be bought.</summary>
[GameConfig(ConfigName = "PurchasesConfig", Group = "store")]
public sealed class PurchasesConfig : ConfigWithJson<PurchasesConfig.Data>
{
    /// <summary>The store's own list: products may be added to it while the game runs.</summary>
    public PurchasesData Purchases { get; private set; } = new();

    public override void InitWithRemote(string? remoteConfig)
    {
        base.InitWithRemote(remoteConfig);
        ParseConfig();
    }

    public void ParseConfig() => Purchases = new() { Products = [.. Config.Products] };

    public void AddProducts(IEnumerable<ProductData> products) => Purchases.Products = [.. Purchases.Products, .. products];

    public sealed record Data
    {
        public ProductData[] Products { get; init; } = [];
    }
}
