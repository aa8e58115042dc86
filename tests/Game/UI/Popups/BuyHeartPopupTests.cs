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

    /// <summary>The number of reports to analytics that a video was offered.</summary>
    int _reports;

    public BuyHeartPopupTests()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": true, "MaxHeartsCount": 5, "HeartCost": 250, "RewardHeartsCount": 2, "RechargeHeartTimeMinutes": 90}""");
        Data.Meta.GoldAmount.Value = 300;
        Data.Meta.LastHeartsAddTime.Value = _game.Clock.Now.AddMinutes(-10);
        LocalPublisher.Current.Events.Written += line => _reports += line.Contains("offer") ? 1 : 0;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The player can buy one heart for 250 gold, or watch a video for two.</summary>
    [Theory]
    [InlineData(1, false, "1, {Hearts.Next}, 1:19:59, +1, 250, +2, {Advertisement.Watch}")]
    [InlineData(5, false, "5, {Hearts.Full}")]
    // While hearts are unlimited, their number is hidden. Missing ones can be bought for later, but not with a video.
    [InlineData(5, true, "{Hearts.Full}")]
    [InlineData(0, true, "{Hearts.Next}, 1:19:59, +1, 250")]
    public async Task ThePopupOffersMissingHearts(int hearts, bool isInfinite, string expected) =>
        Assert.Equal(Fill(expected), Seen(await Show(hearts, isInfinite)));

    [Theory]
    [InlineData(1, true, true)]
    [InlineData(1, false, false)]
    // Full hearts need no video. If videos are enabled, the popup reports one all the same.
    [InlineData(5, true, false)]
    public async Task AnEnabledVideoIsOfferedAndReportedOnce(int hearts, bool isEnabled, bool isOffered)
    {
        Data.Meta.Ads.RewardedState.AdHeartsEnabled.Value = isEnabled;
        var popup = await Show(hearts);
        Assert.Equal((isOffered, isEnabled ? 1 : 0), (popup.Object.Find<AdRewardButton>() != null, _reports));
    }

    [Fact]
    public async Task AVideoThatBringsNoHeartIsNotOffered()
    {
        Data.Configs.Heart.Change("""{"RewardHeartsCount": 0}""");
        Assert.Equal(Fill("1, {Hearts.Next}, 1:19:59, +1, 250"), Seen(await Show()));
    }

    [Fact]
    public async Task ThePopupUpdatesWithTheHearts()
    {
        var popup = await Show(hearts: 5);
        var reportsBefore = _reports;
        ServiceLocator.Hearts.SpendHeart();
        _game.Run(1);
        Assert.Equal((Fill("4, {Hearts.Next}, 1:29:58, +1, 250, +2, {Advertisement.Watch}"), reportsBefore + 1), (Seen(popup), _reports));
        // One heart is restored by time.
        _game.Clock.Now += TimeSpan.FromMinutes(90);
        _game.Run(1.1f);
        Assert.Equal(Fill("5, {Hearts.Full}"), Seen(popup));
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

    [Fact]
    public async Task HeartsThatDoNotComeBackAreNotAnnounced()
    {
        Data.Configs.Heart.Change("""{"RechargeHeartTimeMinutes": 0}""");
        await Show(hearts: 1);
        _game.Show(new HeartsCounterComponent());
        await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        _game.Run(1);
        var texts = _game.App.World.FindAll<Label>().Select(static label => label.Text).ToArray();
        Assert.Contains(Say("Lose.Heart.Header"), texts);
        Assert.Empty(texts.Intersect([Say("Hearts.Next"), Say("Lose.Heart.Description"), "00:00"]));
    }

    async Task<BuyHeartPopup> Show(int hearts = 1, bool isInfinite = false)
    {
        Data.Meta.HeartsAmount.Value = hearts;
        if (isInfinite)
            Data.Meta.InfiniteHeartsExpireDate.Value = _game.Clock.Now.AddHours(3);
        var popup = await ServiceLocator.UI.Show<BuyHeartPopup>(ScreenNames.BuyHeartPopup);
        _game.Run(0.5f);
        return popup;
    }

    /// <summary>Returns the texts of the popup without its title.</summary>
    static string Seen(BuyHeartPopup popup) =>
        string.Join(", ", popup.Object.Find<PopupWindow>()!.Object.FindAll<Label>().Where(static label => label.Object.FindAbove<TitleRibbon>() == null).Select(static label => label.Text));
}
