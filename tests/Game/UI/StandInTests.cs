using Driver;
using Engine.Interface;
using Engine.Windowing;
using Look;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using SkiaSharp;
using UI.StandIn;

namespace GameTests.UI;

public class StandInTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASimulatedAdvertisementCanBeWatchedOrLeft(bool isDark)
    {
        using var game = new GameDriver().WithServices();
        Theme.Set(isDark);
        bool? isWatched = null;
        PelkoKit.showRewarded("heart", watched => isWatched = watched);
        game.Run(1);
        using var shot = game.Shot();
        shot.Save($"stand-in/advertisement {(isDark ? "dark" : "light")}");
        game.Run(5);
        Assert.True(isWatched);

        PelkoKit.showRewarded("heart", watched => isWatched = watched);
        game.Run(1);
        game.Click(Find<AdvertisementScreen>(game).Object.FindAll<Button>().Single(button => button.Object.IsActiveInTree));
        game.Run(1);
        Assert.False(isWatched);
        Assert.Empty(game.App.World.FindAll<AdvertisementScreen>());
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void TheKeysLeaveOnlyAnAdvertisementWithoutAReward(Key key)
    {
        using var game = new GameDriver().WithServices();
        foreach (var isRewarded in new[] { true, false })
        {
            var advertisement = LocalPublisher.Current.Advertisements.Show(isRewarded);
            game.Run(1);
            game.Press(key);
            game.Run(1);
            Assert.Equal(!isRewarded, advertisement.IsCompleted);
            game.Run(5);
        }
    }

    [Fact]
    public void OnceTheTimerHasRunOutTheRewardCanNoLongerBeSkipped()
    {
        using var game = new GameDriver().WithServices();
        bool? isWatched = null;
        PelkoKit.showRewarded("heart", watched => isWatched = watched);
        Assert.True(game.RunUntil(() => game.App.World.FindAll<Number>().Any(static seconds => seconds.Text == "0")));
        game.Click(Say("Advertisement.LeaveReward"));
        game.Run(1);
        Assert.True(isWatched);
    }

    [Fact]
    public void ADoubleClickThatLeavesAnAdvertisementPressesNothingBehindIt()
    {
        using var game = new GameDriver().WithServices();
        var clicks = 0;
        var behind = new Button { Place = Place.Fill(), TakesEnter = true };
        behind.Clicked += () => clicks++;
        game.Show(behind);
        PelkoKit.showRewarded("heart", static _ => { });
        game.Run(1);
        var leave = GameDriver.MiddleOf(Find<AdvertisementScreen>(game).Object.FindAll<Button>().Single(button => button.Object.IsActiveInTree));
        game.Click(leave);
        game.Run(0.35f);
        game.Click(leave);
        Assert.Equal(0, clicks);
        game.Run(0.5f);
        game.Click(leave);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASimulatedPaymentAsksForConfirmation(bool isBought)
    {
        using var game = new GameDriver().WithServices();
        // One picture is taken in each theme.
        Theme.Set(isDark: isBought);
        bool? success = null;
        PelkoKit.PurchaseProduct(new("gold_pouch", PKProductType.Consumable), (bought, _, _) => success = bought);
        game.Run(1);
        using var shot = game.Shot();
        shot.Save($"stand-in/payment {(isBought ? "dark" : "light")}");
        // The left button leaves the payment, and the right one confirms it.
        game.Click(Find<PaymentScreen>(game).Object.FindAll<Button>()[isBought ? 1 : 0]);
        game.Run(1);
        Assert.Equal(isBought, success);
    }

    [Fact]
    public void TheBannerIsShownUntilAdvertisementsAreRemoved()
    {
        using var game = new GameDriver().WithServices();
        PelkoKit.showBanner();
        game.Step();
        // The banner is at the lower edge, so its height is twice that of its middle.
        Assert.Equal(PelkoKit.GetBackgroundBannerSize(), 2 * GameDriver.MiddleOf(Find<BannerStrip>(game)).Y, 0.1f);
        PelkoKit.enablePremium();
        PelkoKit.showBanner();
        Assert.Empty(game.App.World.FindAll<BannerStrip>());
    }

    [Fact]
    public void TheBannerIsDarkBelowDarkScenes()
    {
        using var game = new GameDriver().WithServices();
        Theme.Set(isDark: false);
        PelkoKit.showBanner();
        var screen = game.Show(new Ground());
        Assert.True(IsLight());
        var scene = game.Show(new LavaRiver());
        Assert.False(IsLight());
        scene.Object.Destroy();
        Assert.True(IsLight());

        bool IsLight()
        {
            game.Run(1);
            // Drawing finds out what is behind the banner. Then the banner's colours change within a second.
            using (game.Shot())
                game.Run(1);
            using var shot = game.Shot();
            return shot.GetPixel(shot.Width / 8, shot.Height - 4).Green > 128;
        }
    }

    [Fact]
    public void TheBannerHasPicturesForAllWidths()
    {
        const float Spacing = 120; // from one banner's lower edge to the next one's, in canvas units
        using var game = new GameDriver().WithServices();
        game.Show(new Area { Children = [.. Enumerable.Range(0, BannerStrip.Count).Select(static index => new BannerStrip(index) { Place = Place.BottomBar(LocalBanner.Height, Spacing * index) })] });
        using var pictures = new PictureRows();
        foreach (var isDark in (bool[])[true, false])
        {
            Theme.Set(isDark);
            pictures.BeginRow();
            foreach (var (width, height) in ((int, int)[])[(540, 600), (1200, 600)])
            {
                game.Resize(width, height);
                using var shot = game.Shot();
                pictures.Add(shot);
                for (var index = 0; index < BannerStrip.Count; index++)
                {
                    var top = height - (int)((Spacing * index + LocalBanner.Height) * Canvas.PixelsPerUnit);
                    Assert.False(shot.Ink(SKRectI.Create(0, top, width, (int)(LocalBanner.Height * Canvas.PixelsPerUnit))).IsEmpty);
                }
            }
        }
        pictures.Save("stand-in/banners");
    }

    static T Find<T>(GameDriver game) where T : class => game.App.World.FindAll<T>().Single();
}
