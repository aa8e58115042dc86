using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Windowing;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;
using UI.Popups;

namespace GameTests.UI.Popups;

public sealed class BuyHeartPopupTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    /// <summary>The number of offered videos that were reported to analytics.</summary>
    int _offers;

    public BuyHeartPopupTests()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": true, "MaxHeartsCount": 5, "HeartCost": 250, "RewardHeartsCount": 2, "RechargeHeartTimeMinutes": 30}""");
        Data.Meta.GoldAmount.Value = 300;
        Data.Meta.HeartsAmount.Value = 1;
        Data.Meta.LastHeartsAddTime.Value = _game.Clock.Now.AddMinutes(-10);
        // If this were true, hidden offers would be reported too.
        Data.Meta.Ads.RewardedState.AdHeartsEnabled.Value = false;
        LocalPublisher.Current.Events.Written += line => _offers += line.Contains("offer") ? 1 : 0;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The player can buy one heart for 250 gold, or watch a video for two.</summary>
    [Theory]
    [InlineData(1, false, "1, Next heart in, 19:59, +1, 250, +2, Watch", 1)]
    [InlineData(5, false, "5, Your hearts are full", 0)]
    // While hearts are unlimited, their number is hidden. Missing ones can be bought for later, but not with a video.
    [InlineData(5, true, "Your hearts are full", 0)]
    [InlineData(0, true, "Next heart in, 19:59, +1, 250", 0)]
    public async Task ThePopupOffersMissingHearts(int hearts, bool isInfinite, string expected, int reportedOffers)
    {
        Data.Meta.HeartsAmount.Value = hearts;
        if (isInfinite)
            Data.Meta.InfiniteHeartsExpireDate.Value = _game.Clock.Now.AddHours(3);
        var popup = await Show();
        Assert.Equal((expected, reportedOffers), (Seen(popup), _offers));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(5, false)]
    public async Task AnEnabledOfferIsReportedOnceEvenIfItIsHidden(int hearts, bool isShown)
    {
        Data.Meta.HeartsAmount.Value = hearts;
        Data.Meta.Ads.RewardedState.AdHeartsEnabled.Value = true;
        var popup = await Show();
        Assert.Equal((isShown, 1), (Seen(popup).Contains("Watch"), _offers));
    }

    [Fact]
    public async Task ThePopupUpdatesWithTheHearts()
    {
        Data.Meta.HeartsAmount.Value = 5;
        var popup = await Show();
        ServiceLocator.Hearts.SpendHeart();
        _game.Run(1);
        Assert.Equal(("4, Next heart in, 29:58, +1, 250, +2, Watch", 1), (Seen(popup), _offers));
        // One heart is restored by time.
        _game.Clock.Now += TimeSpan.FromMinutes(30);
        _game.Run(1.1f);
        Assert.Equal("5, Your hearts are full", Seen(popup));
    }

    [Theory]
    // The player has one heart and 300 gold.
    [InlineData(false, Conduct.Usual, 2, 50)]
    [InlineData(true, Conduct.AtOnce, 3, 300)]
    [InlineData(true, Conduct.Failing, 1, 300)]
    public async Task AHeartCostsGoldOrAVideo(bool isVideo, Conduct videos, int hearts, int gold)
    {
        LocalPublisher.Current.Advertisements.Conduct = videos;
        var popup = await Show();
        _game.Click(isVideo ? popup.Object.Find<AdRewardButton>()! : popup.Object.Find<GoldButton>()!);
        _game.Run(0.2f);
        Assert.Equal((hearts, gold), (Data.Meta.HeartsAmount.Value, Data.Meta.GoldAmount.Value));
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.BuyHeartPopup));
    }

    [Fact]
    public async Task TheOfferReturnsAfterAVisitToTheStore()
    {
        Data.Meta.GoldAmount.Value = 249;
        var popup = await Show();
        var button = popup.Object.Find<GoldButton>()!;
        _game.Click(button);
        Assert.Equal(ScreenNames.StoreScreen, ServiceLocator.UI.TopPanelName);
        _game.Run(0.5f);
        _game.Press(Key.Escape);
        _game.Run(0.5f);
        Data.Meta.GoldAmount.Value++;
        _game.Click(button);
        Assert.Equal((0, 2), (Data.Meta.GoldAmount.Value, Data.Meta.HeartsAmount.Value));
    }

    async Task<BuyHeartPopup> Show()
    {
        var popup = await ServiceLocator.UI.Show<BuyHeartPopup>(ScreenNames.BuyHeartPopup);
        _game.Run(0.5f);
        return popup;
    }

    /// <summary>Returns the texts of the popup without its title.</summary>
    static string Seen(BuyHeartPopup popup) =>
        string.Join(", ", popup.Object.Find<PopupWindow>()!.Object.FindAll<Label>().Where(static label => label.Object.FindAbove<TitleRibbon>() == null).Select(static label => label.Text));
}
