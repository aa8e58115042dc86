using Engine;
using Kesh.Store.Purchases;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;

namespace Tools.Content;

/// <summary>Checks that each product has a price. Without one, it isn't for sale.</summary>
static class PriceCheck
{
    public static IReadOnlyList<ContentFault> Run(IEnumerable<ProductData> products)
    {
        const string File = LocalShop.PricesFile;
        try
        {
            var prices = JObject.Parse(App.Current.Content.Has(File) ? App.Current.Content.ReadText(File) : "{}");
            var sold = products.Where(static product => product.PurchaseType != PurchaseType.Free).Select(PurchaseService.GetStoreId).ToHashSet();
            var unsold = prices.Properties().Where(price => !sold.Contains(price.Name));
            var malformed = prices.Properties().Where(static price => !LocalShop.IsPrice(price.Value));
            var unpriced = sold.Where(product => !prices.ContainsKey(product));
            return
            [
                .. unsold.Select(static price => ContentFault.At(price, File, $"there is no product \"{price.Name}\" for sale")),
                .. malformed.Select(static price => ContentFault.At(price, File, $"{price.Value.ToString(Formatting.None)} isn't a price like 4.99")),
                .. unpriced.Select(static product => new ContentFault(File, "", $"\"{product}\" has no price, so it isn't for sale")),
            ];
        }
        catch (JsonException error)
        {
            return [new(File, "", error.Message)];
        }
    }
}
