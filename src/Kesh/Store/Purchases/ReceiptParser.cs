using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

/// <summary>Reads the receipt of a platform's store: JSON that contains the order as another JSON text.</summary>
public static class ReceiptParser
{
    /// <summary>The quantity in the receipt; 1 if the receipt doesn't contain it.</summary>
    public static int GetPurchasedQuantity(PKPurchasedProduct purchased)
    {
        if (string.IsNullOrEmpty(purchased.Payload))
            return 1;
        try
        {
            return ParseGooglePlay(purchased.Payload).TryGetValue("quantity", out var value) && int.TryParse($"{value}", out var quantity) ? quantity : 1;
        }
        catch (JsonException)
        {
            return 1;
        }
    }

    /// <summary>Returns the order's simple values by name.</summary>
    /// <exception cref="JsonException">The text isn't a receipt with an order.</exception>
    public static Dictionary<string, object?> ParseGooglePlay(string payload)
    {
        var order = JObject.Parse(payload)["json"] is JValue { Value: string text } ? JObject.Parse(text) : throw new JsonException("The receipt has no order");
        return order.Properties().Where(static member => member.Value is JValue).ToDictionary(static member => member.Name, static member => ((JValue)member.Value).Value);
    }
}
