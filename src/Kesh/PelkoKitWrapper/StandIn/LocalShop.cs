using System.Globalization;
using Engine;
using Engine.Tasks;
using Newtonsoft.Json;

namespace PelkoKitWrapper.StandIn;

/// <summary>
/// A platform's store that takes no money. It keeps each purchase until the game has confirmed it, from one start to the
/// next if need be.
/// </summary>
public sealed class LocalShop
{
    const string UnconfirmedKey = "PelkoKit.UnconfirmedPurchases";
    const string PricesFile = "shop/prices.json";
    const string Currency = "USD", CurrencySign = "$";
    const float UsualPrice = 1.99f;
    const float DelaySeconds = 10;

    static readonly PKBillingError ChangeOfMind = new(PKBillingErrorType.UserCancelled, "The player has changed his mind");

    /// <summary>Transactions that nobody is to hear of yet. The next start of the game knows nothing of that.</summary>
    readonly HashSet<string> _deferred = [];

    public Conduct Conduct { get; set; }

    /// <summary>Paid for, but the game hasn't said yet that it has given what was bought.</summary>
    List<PKPurchasedProduct> Unconfirmed
    {
        get => ReadJson<List<PKPurchasedProduct>>(UnconfirmedKey, App.Current.Store.GetString(UnconfirmedKey)) ?? [];
        set => App.Current.Store.SetString(UnconfirmedKey, Json.Write(value));
    }

    public async Task<(PKProduct[] Products, PKBillingError? Error)> GetProducts(PKProductInfo[] products)
    {
        await Answering();
        if (Conduct == Conduct.Unavailable)
            return ([], new(PKBillingErrorType.NoInternet, "The store can't be reached"));
        var prices = ReadPrices();
        return ([.. products.Select(product => Offer(product.Id, prices))], null);
    }

    public async Task<(PKPurchasedProduct? Purchased, PKBillingError? Error)> Buy(PKProductInfo product)
    {
        await Answering();
        switch (Conduct)
        {
            case Conduct.Unavailable:
                return (null, new(PKBillingErrorType.NoInternet, "The store can't be reached"));
            case Conduct.Cancelled:
                return (null, ChangeOfMind);
            case Conduct.Failing:
                return (null, new(PKBillingErrorType.Unknown, "The payment was refused"));
            case Conduct.CutShort:
                Pay(product);
                return (null, new(PKBillingErrorType.PaymentInterrupted, "The payment was interrupted"));
            case Conduct.Deferred:
                PayLater(product).Forget();
                return (null, new(PKBillingErrorType.PurchaseIsPending, "The payment is pending"));
            case Conduct.AtOnce:
                return (Pay(product), null);
            default:
                return await Ask(product) ? (Pay(product), null) : (null, ChangeOfMind);
        }
    }

    public async Task<PKPurchasedProduct[]> GetUnconfirmed()
    {
        await Answering();
        return [.. Unconfirmed.Where(purchase => !_deferred.Contains(purchase.TransactionId))];
    }

    public void Confirm(PKPurchasedProduct purchase) =>
        Unconfirmed = [.. Unconfirmed.Where(other => other.TransactionId != purchase.TransactionId)];

    PKPurchasedProduct Pay(PKProductInfo product)
    {
        var purchase = new PKPurchasedProduct(product.Id, Guid.NewGuid().ToString("N"), Receipt(product.Id));
        Unconfirmed = [.. Unconfirmed, purchase];
        return purchase;
    }

    async Task PayLater(PKProductInfo product)
    {
        var transaction = Pay(product).TransactionId;
        _deferred.Add(transaction);
        await Wait.RealSeconds(DelaySeconds);
        _deferred.Remove(transaction);
        LocalPublisher.Current.Config.nonConfirmedPurchaseReceived?.Invoke();
    }

    /// <summary>Never in the frame of the question.</summary>
    async Task Answering()
    {
        await Wait.Frame();
        if (Conduct == Conduct.Slow)
            await Wait.RealSeconds(DelaySeconds);
    }

    static Task<bool> Ask(PKProductInfo product) => Cover.Show<IPaymentView>(
        IPaymentView.Key, view => view.Ask(Offer(product.Id, ReadPrices()).LocalizedPrice), () => Task.FromResult(true));

    static PKProduct Offer(string id, Dictionary<string, float> prices)
    {
        var price = prices.GetValueOrDefault(id, UsualPrice);
        return new(id, price, Currency, CurrencySign + price.ToString("0.00", CultureInfo.InvariantCulture));
    }

    /// <summary>As platforms write it: the order is a text within the text.</summary>
    static string Receipt(string id) => Json.Write(new { json = Json.Write(new { productId = id, quantity = 1 }) });

    static Dictionary<string, float> ReadPrices() =>
        App.Current.Content.Has(PricesFile) ? ReadJson<Dictionary<string, float>>(PricesFile, App.Current.Content.ReadText(PricesFile)) ?? [] : [];

    static T? ReadJson<T>(string place, string text) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException error)
        {
            Log.Error($"{place} can't be read: {error.Message}");
            return null;
        }
    }
}
