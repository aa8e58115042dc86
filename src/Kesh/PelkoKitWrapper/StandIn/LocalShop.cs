using System.Globalization;
using Engine;
using Engine.Saving;
using Engine.Tasks;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Newtonsoft.Json.Linq;

namespace PelkoKitWrapper.StandIn;

/// <summary>
/// Simulates a platform's store without real payments. It keeps each purchase until the game confirms it, even after a restart.
/// Its records don't depend on the game's own progress.
/// </summary>
public sealed class LocalShop
{
    /// <summary>The name of the key-value store with the shop's records.</summary>
    public const string StoreName = "shop";

    const string UnconfirmedKey = "Unconfirmed", OwnedKey = "Owned", PaymentsKey = "Payments", LastPaymentKey = "LastPayment", PremiumKey = "Premium";

    /// <summary>
    /// The key in the progress of older versions under which they stored whether the player has bought the removal of
    /// advertisements.
    /// </summary>
    const string OldPremiumKey = "PelkoKit.Premium";

    /// <summary>The file with the prices in US dollars, by the id of the product.</summary>
    public const string PricesFile = "shop/prices.json";

    const string Currency = "USD", CurrencySign = "$";
    const float DelaySeconds = 10;

    static readonly PKBillingError
        Cancellation = new(PKBillingErrorType.UserCancelled, "The player has changed their mind"),
        NoConnection = new(PKBillingErrorType.NoInternet, "The store can't be reached"),
        Refusal = new(PKBillingErrorType.Unknown, "The payment was refused"),
        Pending = new(PKBillingErrorType.PurchaseIsPending, "The payment is pending"),
        AlreadyOwned = new(PKBillingErrorType.ProductAlreadyBought, "The player has paid for it before"),
        NotForSale = new(PKBillingErrorType.Unknown, "The product has no price"),
        NotSaved = new(PKBillingErrorType.Unknown, "The shop's records can't be saved");

    readonly KeyValueStore _records = App.Current.OpenStore(StoreName);

    /// <summary>The ids of transactions that aren't reported yet. After a restart of the game, they are reported.</summary>
    readonly HashSet<string> _unreportedIds = [];

    /// <summary>
    /// Purchases that the game has confirmed while the file of this shop still has them as unconfirmed. They are reported until it
    /// has been written, as a restart would report them too.
    /// </summary>
    readonly HashSet<PKPurchasedProduct> _confirmedInMemory = [];

    public LocalShop()
    {
        if (App.Current.Store.GetInt(OldPremiumKey) == 1)
            RestorePremium();
    }

    public Conduct Conduct { get; set; }

    /// <summary>The number of all payments so far.</summary>
    public int Payments => _records.GetInt(PaymentsKey);

    /// <summary>The time of the last payment in UTC; <see cref="DateTime.MinValue"/> if there was none.</summary>
    public DateTime LastPayment => _records.GetTime(LastPaymentKey);

    /// <summary>
    /// Whether the player has bought the removal of advertisements. The setter waits until this is on the disk, so that the
    /// game's progress never records it earlier.
    /// </summary>
    public bool IsPremium
    {
        get => _records.GetInt(PremiumKey) == 1;
        set
        {
            _records.SetInt(PremiumKey, value ? 1 : 0);
            _records.Save();
            _records.Saved.Wait();
        }
    }

    /// <summary>Purchases that are paid for but that the game hasn't confirmed.</summary>
    List<PKPurchasedProduct> Unconfirmed
    {
        get => Read(UnconfirmedKey);
        set => _records.SetString(UnconfirmedKey, Json.Write(value));
    }

    /// <summary>Purchases of products that can be bought only once.</summary>
    List<PKPurchasedProduct> Owned
    {
        get => Read(OwnedKey);
        set => _records.SetString(OwnedKey, Json.Write(value));
    }

    public async Task<(PKProduct[] Products, PKBillingError? Error)> GetProducts(PKProductInfo[] products)
    {
        await DelayAnswer();
        if (Conduct == Conduct.Unavailable)
            return ([], NoConnection);
        var prices = ReadPrices();
        return ([.. products.Where(product => prices.ContainsKey(product.Id)).Select(product => GetProduct(product.Id, prices[product.Id]))], null);
    }

    public async Task<(PKPurchasedProduct? Purchased, PKBillingError? Error)> Buy(PKProductInfo product)
    {
        await DelayAnswer();
        if (Conduct == Conduct.Unavailable)
            return (null, NoConnection);
        if (!ReadPrices().TryGetValue(product.Id, out var price))
            return (null, NotForSale);
        if (CheckOwned(product) is { } ownedError)
            return (null, ownedError);
        var asksPlayer = Conduct is Conduct.Usual or Conduct.Slow;
        if (asksPlayer && !await Ask(GetProduct(product.Id, price)))
            return (null, Cancellation);
        switch (Conduct)
        {
            case Conduct.Cancelled:
                return (null, Cancellation);
            case Conduct.Failing:
                return (null, Refusal);
            case Conduct.CutShort:
                Pay(product);
                return (null, new(PKBillingErrorType.PaymentInterrupted, "The payment was interrupted"));
            case Conduct.Deferred:
                PayAndReportLater(product).Forget();
                return (null, Pending);
            case Conduct.AfterFail:
                PayAndReportLater(product).Forget();
                return (null, NoConnection);
            default:
                // Another purchase of the product may have been paid for meanwhile.
                if (CheckOwned(product) is { } lateError)
                    return (null, lateError);
                return Pay(product) is { } purchase ? (purchase, null) : (null, Refusal);
        }
    }

    public async Task<(PKPurchasedProduct[] Purchases, PKBillingError? Error)> GetUnconfirmed()
    {
        await DelayAnswer();
        return Conduct == Conduct.Unavailable
            ? ([], NoConnection)
            : ([.. Unconfirmed.Union(_confirmedInMemory).Where(purchase => !_unreportedIds.Contains(purchase.TransactionId))], null);
    }

    /// <summary>Stops reporting a purchase. Returns an error if this can't be saved; the purchase is then still reported.</summary>
    public async Task<PKBillingError?> Confirm(PKPurchasedProduct purchase)
    {
        _confirmedInMemory.Add(purchase);
        Unconfirmed = [.. Unconfirmed.Where(other => other != purchase)];
        _records.Save();
        await Wait.Until(() => _records.Saved.IsCompleted);
        if (_records.Failure != null)
            return NotSaved;
        _confirmedInMemory.Remove(purchase);
        return null;
    }

    /// <summary>
    /// Removes the advertisements for a player who has bought that according to their progress. Does nothing if the shop has a record
    /// of its own.
    /// </summary>
    public void RestorePremium()
    {
        if (!_records.Has(PremiumKey))
            IsPremium = true;
    }

    /// <summary>
    /// Returns an error if the player already owns a product that can be bought only once. As the game seems to have lost that
    /// purchase, it is reported as unconfirmed again.
    /// </summary>
    PKBillingError? CheckOwned(PKProductInfo product)
    {
        if (product.Type != PKProductType.NonConsumable || Owned.Find(purchase => purchase.Id == product.Id) is not { } owned)
            return null;
        if (_unreportedIds.Contains(owned.TransactionId))
            return Pending;
        Unconfirmed = [.. Unconfirmed.Where(purchase => purchase.TransactionId != owned.TransactionId), owned];
        return AlreadyOwned;
    }

    /// <summary>
    /// Saves a payment to the disk and returns the purchase. If it can't be saved, nothing is paid and the result is null.
    /// </summary>
    PKPurchasedProduct? Pay(PKProductInfo product)
    {
        var (unconfirmed, owned) = (Unconfirmed, Owned);
        var purchase = new PKPurchasedProduct(product.Id, TransactionId: Guid.NewGuid().ToString("N"), Payload: Receipt(product.Id));
        SetPurchases([.. unconfirmed, purchase], product.Type == PKProductType.NonConsumable ? [.. owned, purchase] : owned, Payments + 1);
        _records.Save();
        if (_records.Saved.Result)
        {
            _records.SetTime(LastPaymentKey, App.UtcNow);
            return purchase;
        }
        SetPurchases(unconfirmed, owned, Payments - 1);
        return null;
    }

    void SetPurchases(List<PKPurchasedProduct> unconfirmed, List<PKPurchasedProduct> owned, int payments)
    {
        (Unconfirmed, Owned) = (unconfirmed, owned);
        _records.SetInt(PaymentsKey, payments);
    }

    List<PKPurchasedProduct> Read(string key)
    {
        var text = _records.GetString(key);
        if (LenientJson.Read<List<PKPurchasedProduct>>(key, text) is { } purchases)
            return purchases;
        // The unreadable text is kept, as it holds what the player has paid for.
        if (text.Length > 0)
            _records.SetString(key + PlayerPrefsCollection.AsideSuffix, text);
        return [];
    }

    async Task PayAndReportLater(PKProductInfo product)
    {
        if (Pay(product) is not { } purchase)
            return;
        _unreportedIds.Add(purchase.TransactionId);
        await Wait.RealSeconds(DelaySeconds);
        _unreportedIds.Remove(purchase.TransactionId);
        LocalPublisher.Current.Config.nonConfirmedPurchaseReceived?.Invoke();
    }

    /// <summary>Delays an answer, at least until the next frame.</summary>
    async Task DelayAnswer()
    {
        await Wait.Frame();
        if (Conduct == Conduct.Slow)
            await Wait.RealSeconds(DelaySeconds);
    }

    /// <summary>Whether a value in the file is a price. A product with another value isn't for sale.</summary>
    public static bool IsPrice(JToken value) => value.Type is JTokenType.Integer or JTokenType.Float && (float)value > 0;

    static Task<bool> Ask(PKProduct product) =>
        Cover.Show<IPaymentView>(IPaymentView.Key, view => view.Ask(product.LocalizedPrice), withoutView: () => Task.FromResult(true));

    static PKProduct GetProduct(string id, float price) => new(id, price, Currency, CurrencySign + price.ToString("0.00", CultureInfo.InvariantCulture));

    /// <summary>Creates a receipt like those of real platforms, which contain the order as a JSON text within the JSON.</summary>
    static string Receipt(string id) => Json.Write(new { json = Json.Write(new { productId = id, quantity = 1 }) });

    static Dictionary<string, float> ReadPrices() => (LenientJson.ReadContent<Dictionary<string, JToken>>(PricesFile) ?? [])
        .Where(static entry => IsPrice(entry.Value)).ToDictionary(static entry => entry.Key, static entry => (float)entry.Value);
}
