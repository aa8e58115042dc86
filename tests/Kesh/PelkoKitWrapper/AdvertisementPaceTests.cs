using Driver;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;

namespace KeshTests.PelkoKitWrapper;

public sealed class AdvertisementPaceTests : IDisposable
{
    readonly GameDriver _game = new(change: static platform => platform
        .WithContent("shop/advertisements.json", """{"QuietMinutesAtStart": 10, "MinutesBetween": 15, "QuietHoursAfterPayment": 24, "NeverAt": ["lost"]}""")
        .WithContent("shop/prices.json", """{"coins": 1.99}"""));

    public AdvertisementPaceTests() => PelkoKit.init(new());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AdvertisementsLeaveThePlayerTimeToPlay()
    {
        Assert.False(IsAvailableAfter(minutes: 9));
        Assert.True(IsAvailableAfter(minutes: 1));
        Assert.False(PelkoKit.isInterstitialAvailable("lost", 0));

        // Advertisements that the player has chosen to watch count too.
        Assert.True(PelkoKit.isRewardedAvailable("chosen"));
        PelkoKit.showRewarded("chosen", null);
        _game.Run(6);       // the advertisement takes 5 seconds
        Assert.False(IsAvailableAfter(minutes: 14));
        Assert.True(IsAvailableAfter(minutes: 1));

        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        PelkoKit.PurchaseProduct(new("coins", default), static (_, _, _) => { });
        _game.Run(1);
        Assert.False(IsAvailableAfter(minutes: 23 * 60));
        Assert.True(IsAvailableAfter(minutes: 60));
    }

    // In ticks: more than a date can have, and the end of the year 2099.
    [Theory]
    [InlineData("9223372036854775807")]
    [InlineData("662379552000000000")]
    public void AnImpossibleTimeDoesNotBlockAdvertisements(string lastAdvertisement)
    {
        _game.App.Store.SetString("PelkoKit.LastAdvertisement", lastAdvertisement);
        Assert.True(IsAvailableAfter(minutes: 10));
    }

    bool IsAvailableAfter(int minutes)
    {
        _game.Clock.Now += TimeSpan.FromMinutes(minutes);
        return PelkoKit.isInterstitialAvailable("won", 0);
    }
}
