using Driver;
using Kesh.Store.Purchases;
using Services;
using Data = DataStorage.Data;

namespace GameTests.Services;

public sealed class OffersServiceTests : IDisposable
{
    const string Place = "Place";

    readonly GameDriver _game = new GameDriver().WithScreens();
    OffersService _offers = null!;

    public OffersServiceTests() => Data.Meta.CurrentLevel.Value = 10;

    static GamePurchaseService Store => ServiceLocator.PurchaseService;
    string? Current => _offers.GetCurrentItem(Place)?.ItemId;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnOfferIgnoredTooOftenIsReplaced()
    {
        Configure("""{"ItemId": "hints", "ItemIfNotBought": "hammers", "AppearancesToWaitForChange": 2}, {"ItemId": "hammers", "SessionsToWaitForChange": 2}""");
        Assert.Equal("hints hints hammers hammers", string.Join(' ', Enumerable.Range(0, 4).Select(_ => Show())));
        Assert.Equal("hammers", BeginSession());
        // The hammers end with the second new session. No step follows them, so there is no offer.
        Assert.Equal("-", BeginSession());
        // An offer that has ended begins again in the next session.
        Assert.Equal("hints", BeginSession());
    }

    /// <summary>An open window must not lose its card while the player looks at it.</summary>
    [Fact]
    public void AnExpiredOfferStaysWhileItIsShown()
    {
        Configure("""{"ItemId": "daily_gift", "ItemIfBought": "hints", "AppearancesToWaitForChange": 1}""");
        Assert.Equal("daily_gift", Show());
        Assert.Equal("daily_gift", Current);
        // Buying something else doesn't replace the offer either.
        Buy("daily_videos");
        Assert.Equal("daily_gift", Current);
        Assert.Equal("-", Show());
    }

    [Fact]
    public void AnOfferForOneAppearanceComesOnceInEachSession()
    {
        Configure("""{"ItemId": "hints", "AppearancesToWaitForChange": 1}""");
        Assert.Equal("hints", Show());
        BeginSession();
        Assert.Equal("hints -", $"{Show()} {Show()}");
        BeginSession();
        Assert.Equal("hints", Show());
    }

    [Fact]
    public void ABoughtOfferHasACooldownAndALimit()
    {
        Configure("""{"ItemId": "daily_gift", "ItemIfBought": "daily_gift"}""", """, "NextCooldown": 2, "MaxPurchases": 2""");
        // The first purchase doesn't count towards MaxPurchases, so there can be three.
        for (var bought = 1; bought <= 3; bought++)
        {
            Assert.Equal("daily_gift", Show());
            Buy("daily_gift");
            Assert.Null(Current);
            Data.Meta.CurrentLevel.Value++;
            Assert.Null(Current);
            Data.Meta.CurrentLevel.Value++;
        }
        Assert.Null(Current);
    }

    void Configure(string items, string more = "")
    {
        Data.Configs.Offers.InitWithRemote($$"""{"Offers": [{"Placement": "{{Place}}", "ItemsList": [{{items}}]{{more}}}]}""");
        BeginSession();
    }

    string BeginSession()
    {
        _offers?.DeInit();
        _offers = new(Store);
        _offers.Init();
        return Current ?? "-";
    }

    string Show()
    {
        var step = _offers.BeginShowing(Place);
        _offers.OnProductShown(Place);
        return step?.ItemId ?? "-";
    }

    static void Buy(string productId) => Assert.True(Store.PurchaseProduct(productId, null));
}
