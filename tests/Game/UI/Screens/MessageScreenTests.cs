using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Screens;
using UI.SubPanels;

namespace GameTests.UI.Screens;

public sealed class MessageScreenTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    int _closed;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(ScreenNames.HardLevelInitialScreen)]
    [InlineData(ScreenNames.TimeLevelInitialScreen)]
    public void AnAnnouncementClosesOnlyOnce(string key)
    {
        // An announcement is shown for 1.5 seconds.
        Open(key);
        _game.Run(1.4f);
        Assert.Equal(0, _closed);
        _game.Run(0.2f);
        Assert.Equal(1, _closed);

        Open(key);
        ServiceLocator.UI.Hide(key);
        // The announcement that was hidden early must not close the next one.
        _game.Run(0.5f);
        Open(key);
        _game.Run(1.4f);
        Assert.Equal(2, _closed);
    }

    [Theory]
    [InlineData(0, "01:30")]
    [InlineData(42, "00:42")]
    public async Task ATimedLevelAnnouncesItsTime(int remaining, string expected)
    {
        Data.Configs.Levels.InitWithRemote("""{"Levels": [{"LoseCondition": "Time", "Value": 90}]}""");
        Data.Meta.RemainingLevelValue.Value = remaining;
        var screen = await ServiceLocator.UI.Show<TimeLevelInitialScreen>(ScreenNames.TimeLevelInitialScreen);
        Assert.Contains(screen.Object.FindAll<Label>(), label => label.Text == expected);
    }

    [Fact]
    public async Task TheGiftAnnouncesItsTimeAndEndsAfterIt()
    {
        Data.Configs.Boosters.InitWithRemote("""{"Boosters": [], "InfiniteMovesData": {"Enable": true, "GiftDurationSeconds": 90}}""");
        var screen = await ServiceLocator.UI.Show<GiftInfiniteMovesScreen>(ScreenNames.GiftInfiniteMovesScreen);
        _game.Run(1);
        // The announced time is rounded up.
        Assert.Contains(screen.Object.FindAll<Label>(), label => label.Text == Say("Time.Minutes.Short", 2));
        _game.Click(screen.Object.Find<Button>()!);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.GiftInfiniteMovesScreen));
        _game.Clock.Now += TimeSpan.FromSeconds(85);
        Assert.True(ServiceLocator.InfiniteMovesService.IsActive);
        _game.Clock.Now += TimeSpan.FromSeconds(10);
        Assert.False(ServiceLocator.InfiniteMovesService.IsActive);
    }

    [Fact]
    public async Task ANewWarningReplacesTheVisibleOne()
    {
        var screen = await ServiceLocator.UI.Show<WarningScreen>(ScreenNames.WarningScreen);
        var height = screen.Rect.Height;
        screen.Setup("Confirm.Leave");
        _game.Run(1);
        // The message has grown half of the way, and grows the rest while it disappears.
        Assert.Equal(height + screen.MoveHeight / 2, screen.Rect.Height, 0.01f);
        screen.Setup("Confirm.GiveUp");
        Assert.Equal(Say("Confirm.GiveUp"), screen.Object.Find<Label>()!.Text);
        // The new text doesn't make the message stay longer.
        _game.Run(2.6f);
        Assert.True(screen.IsGone());
    }

    [Fact]
    public void MessagesAreShownOneAfterTheOther()
    {
        // The disk is full, so the purchase that has just arrived can't be saved. Each attempt to save it reports that.
        foreach (var message in (string[])["Purchase.Late", "SaveError.Short", "SaveError.Short", "Purchase.Failed"])
            WarningScreen.Tell(message).Forget();
        // Each message is visible for 3.5 seconds.
        var seen = new List<string?>();
        for (var i = 0; i < 4; i++)
        {
            _game.Run(3);
            seen.Add(_game.App.World.Find<WarningScreen>()?.Object.Find<Label>()!.Text);
            _game.Run(0.6f);
        }
        Assert.Equal([Say("Purchase.Late"), Say("SaveError.Short"), Say("Purchase.Failed").Replace('\n', ' '), null], seen);
    }

    [Fact]
    public void AMessageCanBeReadWhateverOpensAndClosesMeanwhile()
    {
        WarningScreen.Tell("Purchase.Late").Forget();
        _game.Run(0.5f);
        var before = Look();
        ServiceLocator.UI.DestroyAllScreens();
        ServiceLocator.UI.Show(ScreenNames.HardLevelInitialScreen);
        _game.Run(2.5f);
        Assert.Equal(before, Look());
        _game.Run(1);
        Assert.NotEqual(before, Look());

        SkiaSharp.SKColor Look()
        {
            using var picture = _game.Shot();
            return picture.GetPixel(0, 0);
        }
    }

    [Theory]
    [InlineData(Conduct.AtOnce, "event, call")]
    [InlineData(Conduct.Failing, "")]
    public async Task AVideoUnlocksAReward(Conduct videos, string expected)
    {
        LocalPublisher.Current.Advertisements.Conduct = videos;
        _game.App.Catalogue.RegisterTemplate("Screens/Unlock.prefab", static () => new UnlockRewardedScreen(new PillButton("Watch"), new CloseButton()));
        var calls = new List<string>();
        var screen = await ServiceLocator.UI.Show<UnlockRewardedScreen>("Screens/Unlock.prefab");
        screen.Setup("shop_reward", () => calls.Add("call"));
        screen.OnUnlock += () => calls.Add("event");
        var unlock = screen.Object.Find<PillButton>()!;
        unlock.Click();
        Assert.False(unlock.Interactable);
        _game.Run(0.1f);
        Assert.Equal((expected, true), (string.Join(", ", calls), screen.IsGone()));

        // If there is no reward, the player must be told why.
        var notice = _game.App.World.Find<AdsNotAvailableSubpanel>();
        Assert.Equal(videos == Conduct.Failing, notice != null);
        if (notice == null)
            return;
        // The notice rises for 0.7 seconds, and disappears after another 0.5.
        _game.Run(0.8f);
        Assert.Equal(notice.FlyHeight, notice.Rect.AnchoredPosition.Y, 0.01f);
        _game.Run(0.4f);
        Assert.True(notice.IsGone());
    }

    void Open(string key)
    {
        ServiceLocator.UI.Show(key);
        ServiceLocator.UI.TryGet<Kesh.Services.Ui.IScreenController>(key)!.OnClose += () => _closed++;
    }
}
