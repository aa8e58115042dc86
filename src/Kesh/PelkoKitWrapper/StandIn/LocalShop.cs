using System.Globalization;
using Engine;
using Engine.Saving;
using Engine.Tasks;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace PelkoKitWrapper.StandIn;

/// <summary>
/// A platform's store that takes no money. It keeps each purchase until the game has confirmed it, from one start to the
/// next if need be, and remembers what was paid whatever becomes of the game's own progress.
/// </summary>
public sealed class LocalShop
{
    const string UnconfirmedKey = "Unconfirmed", PaymentsKey = "Payments", LastPaymentKey = "LastPayment";
    const string PricesFile = "shop/prices.json";
    const string Currency = "USD", CurrencySign = "$";
    const float UsualPrice = 1.99f;
    const float DelaySeconds = 10;

    static readonly PKBillingError
        ChangeOfMind = new(PKBillingErrorType.UserCancelled, "The player has changed their mind"),
        NoConnection = new(PKBillingErrorType.NoInternet, "The store can't be reached"),
        Refusal = new(PKBillingErrorType.Unknown, "The payment was refused");

    readonly KeyValueStore _books = App.Current.OpenStore("shop");

    /// <summary>Transactions that aren't reported yet. After another start of the game they are.</summary>
    readonly HashSet<string> _unheard = [];

    public Conduct Conduct { get; set; }

    /// <summary>How often something was paid, ever.</summary>
    public int Payments => _books.GetInt(PaymentsKey);

    /// <summary>In universal time; the smallest there is when nothing was ever paid.</summary>
    public DateTime LastPayment => _books.GetTime(LastPaymentKey);

    /// <summary>Paid for, but the game hasn't said yet that it has given what was bought.</summary>
    List<PKPurchasedProduct> Unconfirmed
    {
        get
        {
            var text = _books.GetString(UnconfirmedKey);
            if (LenientJson.Read<List<PKPurchasedProduct>>(UnconfirmedKey, text) is { } unconfirmed)
                return unconfirmed;
            // The player has paid for what stands there.
            if (text.Length > 0)
                _books.SetString(UnconfirmedKey + PlayerPrefsCollection.AsideSuffix, text);
            return [];
        }
        set => _books.SetString(UnconfirmedKey, Json.Write(value));
    }

    public async Task<(PKProduct[] Products, PKBillingError? Error)> GetProducts(PKProductInfo[] products)
    {
        await Answering();
        if (Conduct == Conduct.Unavailable)
            return ([], NoConnection);
        var prices = ReadPrices();
        return ([.. products.Select(product => Offer(product.Id, prices))], null);
    }

    public async Task<(PKPurchasedProduct? Purchased, PKBillingError? Error)> Buy(PKProductInfo product)
    {
        await Answering();
        switch (Conduct)
        {
            case Conduct.Unavailable:
                return (null, NoConnection);
            case Conduct.Cancelled:
                return (null, ChangeOfMind);
            case Conduct.Failing:
                return (null, Refusal);
            case Conduct.CutShort:
                Pay(product);
                return (null, new(PKBillingErrorType.PaymentInterrupted, "The payment was interrupted"));
            case Conduct.Deferred:
                PayUnheard(product).Forget();
                return (null, new(PKBillingErrorType.PurchaseIsPending, "The payment is pending"));
            case Conduct.AfterFail:
                PayUnheard(product).Forget();
                return (null, NoConnection);
            default:
                if (Conduct != Conduct.AtOnce && !await Ask(product))
                    return (null, ChangeOfMind);
                return Pay(product) is { } purchase ? (purchase, null) : (null, Refusal);
        }
    }

    public async Task<(PKPurchasedProduct[] Purchases, PKBillingError? Error)> GetUnconfirmed()
    {
        await Answering();
        return Conduct == Conduct.Unavailable
            ? ([], NoConnection)
            : ([.. Unconfirmed.Where(purchase => !_unheard.Contains(purchase.TransactionId))], null);
    }

    public void Confirm(PKPurchasedProduct purchase)
    {
        Unconfirmed = [.. Unconfirmed.Where(other => other.TransactionId != purchase.TransactionId)];
        _books.Save();
    }

    /// <summary>Notes a payment on the disk before anybody hears of it. None when it can't be written: then nothing is paid.</summary>
    PKPurchasedProduct? Pay(PKProductInfo product)
    {
        var before = Unconfirmed;
        var purchase = new PKPurchasedProduct(product.Id, TransactionId: Guid.NewGuid().ToString("N"), Payload: Receipt(product.Id));
        Note([.. before, purchase], Payments + 1);
        _books.Save();
        if (_books.Saved.Result)
        {
            _books.SetTime(LastPaymentKey, App.UtcNow);
            return purchase;
        }
        Note(before, Payments - 1);
        return null;
    }

    void Note(List<PKPurchasedProduct> unconfirmed, int payments)
    {
        Unconfirmed = unconfirmed;
        _books.SetInt(PaymentsKey, payments);
    }

    async Task PayUnheard(PKProductInfo product)
    {
        if (Pay(product) is not { } purchase)
            return;
        _unheard.Add(purchase.TransactionId);
        await Wait.RealSeconds(DelaySeconds);
        _unheard.Remove(purchase.TransactionId);
        LocalPublisher.Current.Config.nonConfirmedPurchaseReceived?.Invoke();
    }

    /// <summary>Answers never come in the frame of the question.</summary>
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

    /// <summary>As real platforms write it: the order is a JSON text within the JSON text.</summary>
    static string Receipt(string id) => Json.Write(new { json = Json.Write(new { productId = id, quantity = 1 }) });

    static Dictionary<string, float> ReadPrices() => LenientJson.ReadContent<Dictionary<string, float>>(PricesFile) ?? [];
}
