using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper;

namespace Kesh.Store.Purchases;

/// <summary>Reads a platform's receipt: JSON, in which the order is a JSON text again.</summary>
public static class ReceiptParser
{
    /// <summary>1 when the receipt doesn't say.</summary>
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

    /// <summary>The order's plain values by name.</summary>
    /// <exception cref="JsonException">The text isn't such a receipt.</exception>
    public static Dictionary<string, object?> ParseGooglePlay(string payload)
    {
        var order = JObject.Parse(payload)["json"] is JValue { Value: string text } ? JObject.Parse(text) : throw new JsonException("The receipt has no order");
        return order.Properties().Where(static member => member.Value is JValue).ToDictionary(static member => member.Name, static member => ((JValue)member.Value).Value);
    }
}
