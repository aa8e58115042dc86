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
    /// <summary>The name of the store that holds the books.</summary>
    public const string BooksName = "shop";

    const string UnconfirmedKey = "Unconfirmed", OwnedKey = "Owned", PaymentsKey = "Payments", LastPaymentKey = "LastPayment", PremiumKey = "Premium";

    /// <summary>Where the progress of older versions notes who is free of advertisements.</summary>
    const string OldPremiumKey = "PelkoKit.Premium";

    const string PricesFile = "shop/prices.json";
    const string Currency = "USD", CurrencySign = "$";
    const float UsualPrice = 1.99f;
    const float DelaySeconds = 10;

    static readonly PKBillingError
        ChangeOfMind = new(PKBillingErrorType.UserCancelled, "The player has changed their mind"),
        NoConnection = new(PKBillingErrorType.NoInternet, "The store can't be reached"),
        Refusal = new(PKBillingErrorType.Unknown, "The payment was refused"),
        Pending = new(PKBillingErrorType.PurchaseIsPending, "The payment is pending"),
        Possession = new(PKBillingErrorType.ProductAlreadyBought, "The player has paid for it before");

    readonly KeyValueStore _books = App.Current.OpenStore(BooksName);

    /// <summary>Transactions that aren't reported yet. After another start of the game they are.</summary>
    readonly HashSet<string> _unheard = [];

    public LocalShop()
    {
        if (!_books.Has(PremiumKey) && App.Current.Store.GetInt(OldPremiumKey) == 1)
            IsPremium = true;
    }

    public Conduct Conduct { get; set; }

    /// <summary>How often something was paid, ever.</summary>
    public int Payments => _books.GetInt(PaymentsKey);

    /// <summary>In universal time; the smallest there is when nothing was ever paid.</summary>
    public DateTime LastPayment => _books.GetTime(LastPaymentKey);

    /// <summary>
    /// The player has bought themselves free of advertisements. Setting it waits for the disk, so that the progress never says
    /// that this was given before it is kept here.
    /// </summary>
    public bool IsPremium
    {
        get => _books.GetInt(PremiumKey) == 1;
        set
        {
            _books.SetInt(PremiumKey, value ? 1 : 0);
            _books.Save();
            _books.Saved.Wait();
        }
    }

    /// <summary>Paid for, but the game hasn't said yet that it has given what was bought.</summary>
    List<PKPurchasedProduct> Unconfirmed
    {
        get => Read(UnconfirmedKey);
        set => _books.SetString(UnconfirmedKey, Json.Write(value));
    }

    /// <summary>Paid for, and never for sale again to this player.</summary>
    List<PKPurchasedProduct> Owned
    {
        get => Read(OwnedKey);
        set => _books.SetString(OwnedKey, Json.Write(value));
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
        if (Conduct == Conduct.Unavailable)
            return (null, NoConnection);
        if (ObjectTo(product) is { } objection)
            return (null, objection);
        switch (Conduct)
        {
            case Conduct.Cancelled:
                return (null, ChangeOfMind);
            case Conduct.Failing:
                return (null, Refusal);
            case Conduct.CutShort:
                Pay(product);
                return (null, new(PKBillingErrorType.PaymentInterrupted, "The payment was interrupted"));
            case Conduct.Deferred:
                PayUnheard(product).Forget();
                return (null, Pending);
            case Conduct.AfterFail:
                PayUnheard(product).Forget();
                return (null, NoConnection);
            default:
                if (Conduct != Conduct.AtOnce && !await Ask(product))
                    return (null, ChangeOfMind);
                // Another purchase of it may have been paid for while the player was asked.
                if (ObjectTo(product) is { } lateObjection)
                    return (null, lateObjection);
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

    /// <summary>
    /// Why the player can't pay for a product: it is sold once, and they have paid. A game that asks for it has lost it, so the
    /// purchase is reported as unconfirmed once more.
    /// </summary>
    PKBillingError? ObjectTo(PKProductInfo product)
    {
        if (product.Type != PKProductType.NonConsumable || Owned.Find(purchase => purchase.Id == product.Id) is not { } owned)
            return null;
        if (_unheard.Contains(owned.TransactionId))
            return Pending;
        Unconfirmed = [.. Unconfirmed.Where(purchase => purchase.TransactionId != owned.TransactionId), owned];
        return Possession;
    }

    /// <summary>Notes a payment on the disk before anybody hears of it. None when it can't be written: then nothing is paid.</summary>
    PKPurchasedProduct? Pay(PKProductInfo product)
    {
        var (unconfirmed, owned) = (Unconfirmed, Owned);
        var purchase = new PKPurchasedProduct(product.Id, TransactionId: Guid.NewGuid().ToString("N"), Payload: Receipt(product.Id));
        Note([.. unconfirmed, purchase], product.Type == PKProductType.NonConsumable ? [.. owned, purchase] : owned, Payments + 1);
        _books.Save();
        if (_books.Saved.Result)
        {
            _books.SetTime(LastPaymentKey, App.UtcNow);
            return purchase;
        }
        Note(unconfirmed, owned, Payments - 1);
        return null;
    }

    void Note(List<PKPurchasedProduct> unconfirmed, List<PKPurchasedProduct> owned, int payments)
    {
        (Unconfirmed, Owned) = (unconfirmed, owned);
        _books.SetInt(PaymentsKey, payments);
    }

    List<PKPurchasedProduct> Read(string key)
    {
        var text = _books.GetString(key);
        if (LenientJson.Read<List<PKPurchasedProduct>>(key, text) is { } purchases)
            return purchases;
        // The player has paid for what stands there.
        if (text.Length > 0)
            _books.SetString(key + PlayerPrefsCollection.AsideSuffix, text);
        return [];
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
