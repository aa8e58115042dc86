using Driver;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using Services.Ads;
using UI;
using Data = DataStorage.Data;

namespace GameTests.Services.Ads;

public sealed class AdsScreenTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Conduct.AtOnce, true)]
    [InlineData(Conduct.Cancelled, false)]
    public void TheRemovalOfAdvertisementsIsSoldTogetherWithCoins(Conduct conduct, bool isBought)
    {
        // One case takes a picture in the dark theme, the other in the light one.
        Theme.Set(isDark: isBought);
        LocalPublisher.Current.Shop.Conduct = conduct;
        ServiceLocator.UI.Show(ScreenNames.NoAdsOffer);
        _game.Run(3);
        Save("no ads", isBought);
        Click(ServiceLocator.PurchaseService.GetLocalisedPrice("no_ads_bundle"));
        var gold = isBought ? Data.Configs.Purchase.AmountIn("no_ads_bundle") : 0;
        Assert.Equal((gold, isBought, !isBought), (Data.Meta.GoldAmount.Value, ServiceLocator.PelkoKit.IsPremium(), ServiceLocator.UI.IsShown(ScreenNames.NoAdsOffer)));
    }

    [Theory]
    [InlineData(1, "1", "2")]
    [InlineData(30, "29", "30")]
    public void TheOfferShowsTheWayFromTheLastLevelWon(int level, params string[] numbers)
    {
        Data.Meta.CurrentLevel.Value = level;
        ServiceLocator.UI.Show(ScreenNames.NoAdsOffer);
        Assert.Equal(numbers, _game.App.World.FindAll<LevelBlock>().Select(static block => block.Number.Text));
    }

    [Fact]
    public void TheWarningReturnsAfterAVisitToTheStoreWithoutAPurchase()
    {
        LocalPublisher.Current.Shop.Conduct = Conduct.AtOnce;
        var warning = new FirstAdsWarning(Data.Configs.FirstAdsWarning, ServiceLocator.PurchaseService).ShowNotification(isAdsReadyToShow: true, currentLevel: 27);
        _game.Run(2);
        Save("warning", isDark: true);
        Click(Say("FirstAds.Shop"));
        Assert.Equal(ScreenNames.StoreScreen, ServiceLocator.UI.TopPanelName);
        _game.Press(Engine.Windowing.Key.Escape);
        _game.Run(1);
        Assert.Equal((FirstAdsWarningScreen.Key, false), (ServiceLocator.UI.TopPanelName, warning.IsCompleted));

        Click(Say("FirstAds.Shop"));
        Click(ServiceLocator.PurchaseService.GetLocalisedPrice("no_ads_bundle"));
        Assert.Equal(("", true, 27), (ServiceLocator.UI.TopPanelName, warning.IsCompleted, Data.Meta.Ads.FirstAdsWarningWasShownAtLevel.Value));
    }

    void Save(string name, bool isDark)
    {
        using var shot = _game.Shot();
        shot.Save($"ads/{name} {(isDark ? "dark" : "light")}");
    }

    void Click(string text)
    {
        _game.Click(text);
        _game.Run(1.5f);
    }
}
