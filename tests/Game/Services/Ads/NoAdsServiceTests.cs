using Driver;
using Services;
using Services.Ads;
using UI;
using Data = DataStorage.Data;

namespace GameTests.Services.Ads;

public sealed class NoAdsServiceTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public NoAdsServiceTests() => Configure(isAtStart: true);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Offers are made from level 20 on: once at the start and then every five levels, and also after every third advertisement.
    /// </summary>
    [Fact]
    public void TheOfferAppearsAtItsConfiguredTimes()
    {
        Assert.Equal("--+--+", Offers(NoAdsService.ShowNoAdsAfterInter, 20, 20, 20, 20, 20, 20));
        Assert.Equal("+", Offers(NoAdsService.ShowNoAdsStart, 20));
        Assert.Equal("---+-+", Offers(NoAdsService.ShowNoAdsAfterLoadLevel, 20, 21, 24, 25, 25, 30));
        Assert.Equal("-", Offers(NoAdsService.ShowNoAdsStart, 30));
    }

    [Fact]
    public void NoOfferIsMadeTooEarlyOrWhenItIsDisabledOrAfterThePurchase()
    {
        Assert.Equal("-", Offers(NoAdsService.ShowNoAdsStart, 19));
        Configure(isAtStart: false);
        Assert.Equal("-", Offers(NoAdsService.ShowNoAdsStart, 20));
        ServiceLocator.PelkoKit.EnablePremium();
        Assert.Equal("------", Offers(NoAdsService.ShowNoAdsAfterInter, 20, 20, 20, 20, 20, 20));
    }

    static void Configure(bool isAtStart) => Data.Configs.NoAdsOfferConfig.InitWithRemote($$"""
        {
          "ShowNoAdsInStart": {{(isAtStart ? "true" : "false")}}, "StoreItemNoAds": "no_ads", "ProgressToShow": 20,
          "StepInterShowNoAds": 3, "StepLevelShowNoAds": 5
        }
        """);

    /// <summary>
    /// Returns a plus for each level at which the offer was shown. Also checks that the game continues exactly once each time.
    /// </summary>
    string Offers(Action<Action> moment, params int[] levels) => string.Concat(levels.Select(level =>
    {
        Data.Meta.CurrentLevel.Value = level;
        var finished = 0;
        moment(() => finished++);
        var isShown = ServiceLocator.UI.IsShown(ScreenNames.NoAdsOffer);
        Assert.Equal(isShown ? 0 : 1, finished);
        ServiceLocator.UI.Hide(ScreenNames.NoAdsOffer);
        _game.Step();
        Assert.Equal(1, finished);
        return isShown ? '+' : '-';
    }));
}
