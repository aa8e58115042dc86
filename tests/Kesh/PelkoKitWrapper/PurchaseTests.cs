using Driver;
using Engine;
using Engine.Saving;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;

namespace KeshTests.PelkoKitWrapper;

public sealed class PurchaseTests : IDisposable
{
    static readonly PKProductInfo Coins = new("coins", PKProductType.Consumable), Kit = new("kit", PKProductType.NonConsumable);

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    GameDriver _game;

    public PurchaseTests() => _game = Start();

    public void Dispose()
    {
        _game.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void OnlyProductsWithAPriceAreForSale()
    {
        PKProductInfo[] wrong = [.. new[] { "comma", "negative", "missing" }.Select(static id => new PKProductInfo(id, PKProductType.Consumable))];
        PKProduct[]? offered = null;
        PelkoKit.GetAvailableProducts([Coins, Kit, .. wrong], (products, _) => offered = products);
        Assert.Null(offered);
        _game.Step();
        Assert.Equal([new("coins", 4.99f, "USD", "$4.99"), new("kit", 2, "USD", "$2.00")], offered!);

        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        var answers = new List<bool>();
        foreach (var product in wrong)
            PelkoKit.PurchaseProduct(product, (success, _, _) => answers.Add(success));
        _game.Run(1);
        Assert.Equal([false, false, false], answers);
    }

    [Theory]
    [InlineData(Conduct.Usual, null, 1)]
    [InlineData(Conduct.AtOnce, null, 1)]
    [InlineData(Conduct.Slow, null, 1)]
    [InlineData(Conduct.Cancelled, PKBillingErrorType.UserCancelled, 0)]
    [InlineData(Conduct.Unavailable, PKBillingErrorType.NoInternet, 0)]
    [InlineData(Conduct.Failing, PKBillingErrorType.Unknown, 0)]
    [InlineData(Conduct.CutShort, PKBillingErrorType.PaymentInterrupted, 1)]
    [InlineData(Conduct.Deferred, PKBillingErrorType.PurchaseIsPending, 1)]
    public void APurchaseIsReportedOnceAndKeptUntilConfirmed(Conduct conduct, PKBillingErrorType? error, int keptAfterRestart)
    {
        LocalPublisher.Current.Shop.Conduct = conduct;
        var answers = new List<(bool, PKBillingErrorType?)>();
        PelkoKit.PurchaseProduct(Coins, (success, purchased, problem) => answers.Add((success && purchased!.Id == "coins", problem?.Type)));
        Assert.True(_game.RunUntil(() => answers.Count > 0, atMostSeconds: 15));
        _game.Run(1);
        Assert.Equal([(error is null, error)], answers);
        // A deferred payment isn't reported as a purchase yet.
        Assert.Equal(conduct == Conduct.Deferred ? 0 : keptAfterRestart, Unconfirmed().Length);

        Restart();
        LocalPublisher.Current.Shop.Conduct = Conduct.Usual;
        var kept = Unconfirmed();
        Assert.Equal(keptAfterRestart, kept.Length);
        Assert.All(kept, purchase => Assert.True(Confirm(purchase)));
        Assert.Empty(Unconfirmed());
    }

    /// <summary>
    /// The game forgets that it has given a purchase once the shop stops reporting it. If a restart brought the purchase back, the
    /// player would get it twice.
    /// </summary>
    [Fact]
    public void APurchaseIsReportedUntilItsConfirmationIsSaved()
    {
        _game.Dispose();
        var disk = new BrittleFolder();
        _game = new(saveFolder: _folder.FullName, change: platform => WithPrices(platform) with { OpenSaveFolder = _ => disk });
        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(Coins, static (_, _, _) => { });
        Assert.True(_game.RunUntil(() => Unconfirmed().Length == 1));
        disk.StepsLeft = 0;
        Assert.False(Confirm(Unconfirmed()[0]));
        var reported = Assert.Single(Unconfirmed());
        disk.StepsLeft = int.MaxValue;
        Assert.True(Confirm(reported));
        Assert.Empty(Unconfirmed());
    }

    [Fact]
    public void ADeferredPurchaseIsReportedWhenCompleted()
    {
        var announced = 0;
        PelkoKit.init(new() { nonConfirmedPurchaseReceived = () => announced++ });
        LocalPublisher.Current.Shop.Conduct = Conduct.Deferred;
        PelkoKit.PurchaseProduct(Coins, (_, _, _) => { });
        // The payment succeeds after 10 seconds.
        _game.Run(5);
        Assert.Equal((0, 0), (announced, Unconfirmed().Length));
        _game.Run(10);
        Assert.Equal((1, 1), (announced, Unconfirmed().Length));
    }

    /// <summary>
    /// Loses the connection after a payment, which the shop then reports 10 seconds late. Tries to buy the product again before
    /// that report, after it, and after a restart.
    /// </summary>
    [Fact]
    public void AOneTimeProductIsPaidForOnce()
    {
        var errors = new List<PKBillingErrorType?>();
        foreach (var (conduct, seconds) in new[] { (Conduct.AfterFail, 5), (Conduct.AtOnce, 10), (Conduct.AtOnce, 1) })
        {
            LocalPublisher.Current.Shop.Conduct = conduct;
            PelkoKit.PurchaseProduct(Kit, (_, _, error) => errors.Add(error?.Type));
            _game.Run(seconds);
            foreach (var purchase in Unconfirmed())
                PelkoKit.ConfirmPurchase(purchase);
        }
        Assert.Equal([PKBillingErrorType.NoInternet, PKBillingErrorType.PurchaseIsPending, PKBillingErrorType.ProductAlreadyBought], errors);
        Assert.Equal(1, LocalPublisher.Current.Shop.Payments);

        // A game that asks for an owned product has lost it, so the shop hands it over again.
        Restart();
        PelkoKit.PurchaseProduct(Kit, static (_, _, _) => { });
        _game.Run(1);
        Assert.Equal("kit", Assert.Single(Unconfirmed()).Id);
    }

    /// <summary>Older versions stored this purchase with the progress.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheRemovalOfAdvertisementsSurvivesTheLossOfTheProgress(bool isOld)
    {
        if (isOld)
        {
            _game.App.Store.SetInt("PelkoKit.Premium", 1);
            Restart();
        }
        else
            PelkoKit.enablePremium();
        Assert.True(PelkoKit.isPremium());
        _game.App.Store.DeleteAll();
        Restart();
        Assert.True(PelkoKit.isPremium());
    }

    [Fact]
    public void UnreadablePurchaseRecordsAreKept()
    {
        _game.Dispose();
        UseShopFile(static shop => shop.SetString("Unconfirmed", "[{"));
        _game = Start();
        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(Coins, (_, _, _) => { });
        Assert.True(_game.RunUntil(() => Unconfirmed().Length == 1));
        _game.Dispose();
        UseShopFile(static shop => Assert.Equal("[{", shop.GetString("Unconfirmed.Unreadable")));
    }

    /// <summary>Opens the file in which the platform's store keeps its purchases. No game must be running.</summary>
    void UseShopFile(Action<KeyValueStore> use)
    {
        using var folder = new SaveFolder(_folder.FullName);
        using var shop = new KeyValueStore(folder, "shop");
        use(shop);
    }

    PKPurchasedProduct[] Unconfirmed()
    {
        PKPurchasedProduct[]? found = null;
        PelkoKit.GetNonConfirmedProducts((purchases, _) => found = purchases);
        _game.RunUntil(() => found != null);
        return found!;
    }

    bool Confirm(PKPurchasedProduct purchase)
    {
        bool? isConfirmed = null;
        PelkoKit.ConfirmPurchase(purchase, (success, _) => isConfirmed = success);
        _game.RunUntil(() => isConfirmed != null);
        return isConfirmed!.Value;
    }

    GameDriver Start() => new(saveFolder: _folder.FullName, change: WithPrices);

    static Platform WithPrices(Platform platform) =>
        platform.WithContent("shop/prices.json", """{"coins": 4.99, "kit": 2, "comma": "4,99", "negative": -3}""");

    void Restart()
    {
        _game.Dispose();
        _game = Start();
    }
}
