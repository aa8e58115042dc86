using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Sequence.StartElement;
using Look;
using PelkoBanner;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Popups;
using UI.StandIn;

namespace GameTests.UI;

public sealed class BannerTests
{
    [Fact]
    public void TheBannerIsShownUntilItIsClosedOrRemovedByAPurchase()
    {
        using var game = new GameDriver().WithScreens();
        var banner = ServiceLocator.BannerService;
        // Players don't see the banner until they have been asked to rate the game and have reached level 34.
        Play(level: 34);
        Assert.False(banner.IsBannerVisible());
        Data.Meta.RateUsShown.Value = true;
        Play(level: 33);
        Assert.False(banner.IsBannerVisible());
        Play(level: 34);
        Assert.Equal((true, 1), (banner.IsBannerVisible(), game.App.World.FindAll<BannerStrip>().Count()));
        // The close button must stay on the banner at any window height.
        game.Resize(540, 1500);
        game.Step();
        Assert.Equal(LocalBanner.Height * Canvas.PixelsPerUnit / 2, Find<BannerCloseView>().Object.Find<CloseButton>()!.Rect.Middle.Y, 1f);
        // Changes of the configuration apply from the next level on.
        Data.Configs.Banner.Change("""{"CloseButtonEnable": false}""");
        Play(level: 34);
        Assert.Null(Find<BannerCloseView>().Object.Find<CloseButton>());
        Data.Configs.Banner.Change("""{"CloseButtonEnable": true}""");
        Data.Configs.Banner.Change("""{"Enable": false}""");
        Play(level: 34);
        Assert.False(banner.Model.IsShown);
        Data.Configs.Banner.Change("""{"Enable": true}""");
        // Updating without a purchase must not show a hidden banner.
        banner.UpdatePremium();
        Assert.False(banner.IsBannerVisible());

        Play(level: 34);
        game.Click(Find<BannerCloseView>().Object.Find<CloseButton>()!);
        Assert.Equal((false, 0), (banner.IsBannerVisible(), game.App.World.FindAll<BannerStrip>().Count()));
        // A closed banner stays hidden until the game is started again.
        Play(level: 35);
        Assert.False(banner.IsBannerVisible());
        Data.Gameplay.IsBannerPutAway = false;

        Play(level: 35);
        var noAdsButton = Find<BannerCloseView>().Object.FindAll<Button>().Single(static button => button is not CloseButton);
        // The message about a failed purchase appears in front of an open popup.
        LocalPublisher.Current.Shop.Conduct = Conduct.Failing;
        ServiceLocator.UI.Show<NoLevelPopup>(ScreenNames.NoLevelPopup).Forget();
        game.Run(1);
        game.Click(noAdsButton);
        foreach (var key in (string[])["Purchase.Close", "NoLevel.Again"])
        {
            game.Run(1);
            game.Click(Say(key));
        }
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.NoLevelPopup));

        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        game.Run(1);
        game.Click(noAdsButton);
        game.Run(1);
        Assert.Equal((true, false), (PelkoKit.isPremium(), banner.Model.IsShown));

        void Play(int level)
        {
            Data.Meta.CurrentLevel.Value = level;
            BannerElement.ForPlay().Start([]);
            game.Run(0.5f);
        }

        T Find<T>() where T : class => game.App.World.FindAll<T>().Single();
    }

    [Fact]
    public void TheDevelopersPlaceholderSurvivesARestart()
    {
        var folder = Directory.CreateTempSubdirectory("fletch-test-");
        using (var game = new GameDriver(saveFolder: folder.FullName).WithScreens())
        {
            ServiceLocator.BannerService.SetDebugMode(BannerMode.Dev);
            game.Run(2);
        }
        using (var game = new GameDriver(saveFolder: folder.FullName).WithScreens())
        {
            game.Step();
            var banner = ServiceLocator.BannerService;
            banner.ShowBanner();
            game.Step();
            Assert.Equal((BannerMode.Dev, true), (banner.Model.Debug.Mode, IsPlaceholderShown(game)));
            banner.SetDebugMode(BannerMode.Silent);
            Assert.Equal((true, false), (banner.IsBannerVisible(), IsPlaceholderShown(game)));
            banner.SetDebugMode(BannerMode.Off);
            banner.ShowBanner();
            Assert.False(banner.IsBannerVisible());
        }
        folder.Delete(recursive: true);

        static bool IsPlaceholderShown(GameDriver game) => game.App.World.FindAll<DebugPelkokitBanner>().Single().Object.Find<Card>() != null;
    }
}
