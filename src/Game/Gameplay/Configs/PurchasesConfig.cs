using Kesh.Configs;
using Kesh.Store.Purchases;

namespace Gameplay.Configs;

/// <summary>The products that can be bought.</summary>
[GameConfig(ConfigName = "PurchasesConfig", Group = "store")]
public sealed class PurchasesConfig : ConfigWithJson<PurchasesConfig.Data>
{
    /// <summary>The products of the configuration, and those added while the game runs.</summary>
    public PurchasesData Purchases { get; private set; } = new();

    public override void InitWithRemote(string? remoteConfig)
    {
        base.InitWithRemote(remoteConfig);
        ParseConfig();
    }

    public void ParseConfig() => Purchases = new() { Products = [.. Config.Products] };

    /// <summary>Adds products until the next text is read. The game itself doesn't use this.</summary>
    public void AddProducts(IEnumerable<ProductData> products) => Purchases.Products = [.. Purchases.Products, .. products];

    /// <summary>Logs everything that is wrong with the products as one error.</summary>
    public void VerifySettings() => SettingsReport.Write(FindFaults());

    public IReadOnlyCollection<string> FindFaults()
    {
        var faults = new List<string>();
        var (ids, androidIds, iosIds) = (new HashSet<string>(), new HashSet<string>(), new HashSet<string>());
        foreach (var product in Purchases.Products)
        {
            var id = product.ProductId;
            var androidId = StoreIdOf(product.AndroidId, product);
            var iosId = StoreIdOf(product.IosId, product);
            if (id.Length == 0)
                faults.Add("Products list has product with empty id");
            else if (ids.Contains(id))
                faults.Add($"Products list has duplicated product id {id}");
            else if (androidIds.Contains(androidId))
                faults.Add($"Products list has duplicated Android store id {androidId}");
            else if (iosIds.Contains(iosId))
                faults.Add($"Products list has duplicated iOS store id {iosId}");
            else
            {
                ids.Add(id);
                androidIds.Add(androidId);
                iosIds.Add(iosId);
            }
        }
        faults.AddRange(Purchases.Products.Where(product => product.Rewards.Length == 0).Select(product => $"Product {product.ProductId} has no rewards"));
        return faults;
    }

    /// <summary>Returns a product's id in a store, which is its usual id if it has no special one there.</summary>
    static string StoreIdOf(string? specialId, ProductData product) => string.IsNullOrEmpty(specialId) ? product.ProductId : specialId;

    public sealed record Data
    {
        public ProductData[] Products { get; init; } = [];
    }
}
