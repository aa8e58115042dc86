using Kesh.Store.Purchases;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;

namespace KeshTests.Store;

public sealed class PurchaseServiceTests : IDisposable
{
    readonly StoreFixture _store = new();

    /// <summary>
    /// The simulated store of the platform. With <see cref="Conduct.Slow"/>, each of its answers takes 10 seconds, and with
    /// <see cref="Conduct.Deferred"/>, a payment is reported after 10 seconds.
    /// </summary>
    static LocalShop Shop => LocalPublisher.Current.Shop;

    public void Dispose() => _store.Dispose();

    [Fact]
    public void APaidPurchaseIsGivenEvenIfTheProductWasRemoved()
    {
        Shop.Conduct = Conduct.Deferred;
        Assert.True(_store.Store.PurchaseProduct("kit", null));
        _store.Game.Run(1);
        Assert.Empty(_store.Given);

        _store.Products = _store.OtherProducts;
        _store.Reopen();
        _store.Game.Run(15);
        Assert.Equal(["kit: 3000"], _store.Given);
    }

    /// <summary>The platform's store reports an unknown product at every start until the game recognises it.</summary>
    [Fact]
    public void APurchaseOfAnUnknownProductIsKept()
    {
        Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(new("kit", default), static (_, _, _) => { });
        var products = _store.Products;
        _store.Products = _store.OtherProducts;
        _store.Reopen();
        _store.Game.Run(1);
        Assert.Empty(_store.Given);

        // The game's storage saves each change at once, this one only when asked. The purchase must not be recorded there as given.
        _store.Store.PersistentStorage.SaveState();
        _store.Products = products;
        _store.Reopen();
        _store.Game.Run(1);
        Assert.Equal(["kit: 3000"], _store.Given);
    }

    /// <summary>The payment succeeds, but its answer gets lost, and the player tries again.</summary>
    [Fact]
    public void APurchaseThatFailsForAnUnknownReasonIsGivenIfItWasPaidFor()
    {
        Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(new("kit", default), static (_, _, _) => { });
        _store.Game.Run(1);
        Shop.Conduct = Conduct.Failing;
        var results = new List<PurchaseResult>();
        for (var i = 0; i < 2; i++)
        {
            Assert.True(_store.Store.PurchaseProduct("kit", results.Add));
            _store.Game.Run(1);
        }
        Assert.Equal([PurchaseResult.Complete, PurchaseResult.Failed], results);
        Assert.Equal(["kit: 3000"], _store.Given);
    }

    /// <summary>The connection is lost during the payment, and the platform's store doesn't report by itself that it has succeeded.</summary>
    [Theory]
    [InlineData(Conduct.AfterFail)]
    [InlineData(Conduct.CutShort)]
    public void APaymentThatSucceedsUnnoticedIsGivenHalfAMinuteLater(Conduct conduct)
    {
        PelkoKit.config.nonConfirmedPurchaseReceived = null;
        for (var purchases = 1; purchases <= 2; purchases++)
        {
            Shop.Conduct = conduct;
            _store.Store.PurchaseProduct("kit", null);
            Assert.True(_store.Game.RunUntil(() => Shop.Payments == purchases));
            Shop.Conduct = Conduct.Unavailable;
            _store.Game.Run(5);
            Shop.Conduct = Conduct.AtOnce;
            _store.Game.Run(26);
            Assert.Equal(purchases, _store.Given.Count);
        }
    }

    /// <summary>The player pays after a restart of the game, for example, which then no longer waits for the purchase.</summary>
    [Fact]
    public void APaymentThatIsNotReportedIsGivenWithinFiveMinutes()
    {
        Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(new("kit", default), static (_, _, _) => { });
        _store.Game.Run(301);
        Assert.Equal(["kit: 3000"], _store.Given);
    }

    /// <summary>The connection is lost before the prices arrive, or after them but before the payments.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "$1.99")]
    public void AnUnreachableStoreIsContactedAgainAfterHalfAMinute(bool sendsPrices, string priceMeanwhile)
    {
        Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(new("kit", default), static (_, _, _) => { });
        _store.Game.Step();
        Shop.Conduct = sendsPrices ? Conduct.AtOnce : Conduct.Unavailable;
        _store.Reopen();
        // The prices would arrive in this frame, and the payments in the next one.
        _store.Game.Step();
        Shop.Conduct = Conduct.Unavailable;
        _store.Game.Run(5);
        Shop.Conduct = Conduct.AtOnce;
        _store.Game.Run(20);
        Assert.Equal((priceMeanwhile, 0), (_store.Store.GetLocalisedPrice("kit"), _store.Given.Count));
        _store.Game.Run(10);
        Assert.Equal(("$1.99", "kit: 3000"), (_store.Store.GetLocalisedPrice("kit"), Assert.Single(_store.Given)));
    }

    /// <summary>Prices are requested only every five minutes after two failures, unless the player opens the store.</summary>
    [Fact]
    public void OpeningTheStoreReloadsMissingPricesSoon()
    {
        Shop.Conduct = Conduct.Unavailable;
        _store.Reopen();
        _store.Game.Run(35);
        _store.Store.UpdateStoreProducts();
        _store.Game.Run(1);
        Shop.Conduct = Conduct.AtOnce;
        _store.Game.Run(30);
        Assert.Equal("$1.99", _store.Store.GetLocalisedPrice("kit"));
    }

    [Fact]
    public void OneTimeProductsAreGivenAgainAfterALossOfProgress()
    {
        Shop.Conduct = Conduct.AtOnce;
        _store.Products.Products = [new() { ProductId = "kit", PurchaseType = PurchaseType.NonConsumable, Rewards = [new() { RewardType = "Coins", Amount = 3000 }] }];
        _store.Reopen();
        foreach (var times in (int[])[1, 2])
        {
            PurchaseResult? result = null;
            Assert.True(_store.Store.PurchaseProduct("kit", answer => result = answer));
            _store.Game.Run(1);
            Assert.Equal((PurchaseResult.Complete, times, 1), (result, _store.Given.Count, Shop.Payments));
            _store.ResetProgress();
        }
    }

    /// <summary>The platform's store reports a confirmed payment again, after it had stopped reporting it.</summary>
    [Fact]
    public void APaymentThatIsReportedAgainLaterIsNotGivenAgain()
    {
        Shop.Conduct = Conduct.AtOnce;
        _store.Products.Products = [_store.Products.Products[1] with { PurchaseType = PurchaseType.NonConsumable }];
        var results = new List<PurchaseResult>();
        for (var start = 0; start < 3; start++)
        {
            _store.Reopen();
            _store.Game.Run(1);
            // The first time, this pays for the product. Later, the store reports that payment.
            _store.Store.PurchaseProduct("kit", results.Add);
            _store.Game.Run(1);
        }
        Assert.Equal(["kit: 3000"], _store.Given);
        Assert.Equal([PurchaseResult.Complete, PurchaseResult.Failed, PurchaseResult.Failed], results);
    }

    /// <summary>
    /// Some platforms' stores leave out the transaction id, have one receipt for several payments, or repeat in a late answer what was
    /// confirmed meanwhile.
    /// </summary>
    /// <param name="payments">The product, transaction and receipt of each reported payment.</param>
    [Theory]
    [InlineData("kit 1 a, kit 2 a, kit 1 a", "kit kit")]
    [InlineData("kit - a, kit - b, kit - a", "kit kit")]
    [InlineData("kit - a, gift - a", "kit gift")]
    [InlineData("kit - -, gift - -, kit - -", "kit gift")]
    public void ReportedPaymentsAreGivenOnce(string payments, string given)
    {
        var reported = payments.Replace("-", "").Split(", ").Select(static payment => payment.Split(' '))
            .Select(static parts => new PKPurchasedProduct(parts[0], parts[1], parts[2])).ToArray();
        for (var times = 0; times < 2; times++)
        {
            _store.Store.Report(reported);
            _store.Game.Run(1);
        }
        Assert.Equal(given.Split(' '), _store.Given.Select(static reward => reward.Split(':')[0]));
    }

    /// <summary>A payment without a transaction id is reported again after the player has tried to buy its product again.</summary>
    [Theory]
    [InlineData(PurchaseType.Consumable, 2)]        // it can be another payment with the same receipt
    [InlineData(PurchaseType.NonConsumable, 1)]
    public void AProductThatCanBeBoughtOnlyOnceIsGivenOnce(PurchaseType type, int given)
    {
        Shop.Conduct = Conduct.Failing;
        _store.Products.Products = [_store.Products.Products[1] with { PurchaseType = type }];
        _store.Reopen();
        for (var i = 0; i < 2; i++)
        {
            _store.Store.Report(new PKPurchasedProduct("kit", "", "a"));
            _store.Game.Run(1);
            _store.Store.PurchaseProduct("kit", null);
            _store.Game.Run(1);
        }
        Assert.Equal(given, _store.Given.Count);
    }

    /// <summary>
    /// Sets the clock back and buys a product while the store is still processing the purchases of earlier runs.
    /// </summary>
    [Fact]
    public void AClockSetBackDoesNotLoseAPurchase()
    {
        Shop.Conduct = Conduct.Slow;
        _store.Reopen();
        _store.Game.Run(15);
        _store.Now -= TimeSpan.FromDays(1);
        Assert.True(_store.Store.PurchaseProduct("kit", null));
        _store.Game.Run(15);
        Assert.Equal(["kit: 3000"], _store.Given);
        Assert.Empty(_store.Errors);
    }

    [Fact]
    public void APaymentIsProcessedOnceEvenIfPricesWereRequestedTwice()
    {
        Shop.Conduct = Conduct.Slow;
        // The game requests the prices when it starts, and again when the player opens the store before they have arrived.
        _store.Reopen();
        _store.Store.UpdateStoreProducts();
        var ready = 0;
        _store.Store.OnStoreReadyEvent += () => ready++;
        _store.Game.Run(25);
        Shop.Conduct = Conduct.Deferred;
        var late = 0;
        _store.Store.OnLatePurchaseEvent += _ => late++;
        _store.Store.PurchaseProduct("kit", null);
        _store.Game.Run(15);
        Assert.Equal((1, 1, 1), (ready, late, _store.Given.Count));
    }

    [Fact]
    public void ALatePaymentCanBeReportedOnAnyThread()
    {
        Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(new("kit", default), static (_, _, _) => { });
        _store.Game.Run(1);
        var report = PelkoKit.config.nonConfirmedPurchaseReceived!;
        var thread = new Thread(() => report());
        thread.Start();
        thread.Join();
        _store.Game.Run(1);
        Assert.Equal(["kit: 3000"], _store.Given);

        // The publisher's services may report another payment while the game closes.
        _store.Game.App.Dispose();
        report();
    }

    [Fact]
    public void AnErrorInOneHandlerDoesNotSkipOthers()
    {
        _store.Store.OnPurchaseCompleteEvent += (_, _, _) => throw new InvalidOperationException();
        var completed = "";
        _store.Store.OnPurchaseCompleteEvent += (product, _, _) => completed += product;
        Assert.True(_store.Store.PurchaseProduct("gift", _ => throw new InvalidOperationException()));
        Assert.Equal(("gift", "gift: 50"), (completed, _store.Given[0]));
    }

    [Theory]
    [InlineData("""{"json": "{\"quantity\": 3}"}""", 3)]
    [InlineData("""{"json": "{\"quantity\": \"x\"}"}""", 1)]
    [InlineData("""{"json": "{}"}""", 1)]
    [InlineData("""{"json": 5}""", 1)]
    [InlineData("""{"json": {"quantity": 3}}""", 1)]
    [InlineData("[]", 1)]
    [InlineData("{", 1)]
    [InlineData("", 1)]
    public void TheQuantityIsReadFromTheReceipt(string payload, int quantity) =>
        Assert.Equal(quantity, ReceiptParser.GetPurchasedQuantity(new("kit", "", payload)));
}
