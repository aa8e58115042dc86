using Driver;
using Services;
using Services.Ads;
using Data = DataStorage.Data;

namespace GameTests.Services.Ads;

public class FirstAdsWarningTests
{
    [Theory]
    [InlineData(true, false, 0, -1, true)]
    [InlineData(false, false, 0, -1, false)]
    [InlineData(true, true, 0, -1, false)]
    [InlineData(true, false, 1, -1, false)]
    [InlineData(true, false, 0, 27, false)]
    public void TheWarningAppearsOnlyBeforeTheFirstAdvertisement(bool isReady, bool isPremium, int seen, int toldAt, bool isTold)
    {
        using var game = new GameDriver().WithScreens();
        if (isPremium)
            ServiceLocator.PelkoKit.EnablePremium();
        Data.Meta.Ads.CountShowInter.Value = seen;
        Data.Meta.Ads.FirstAdsWarningWasShownAtLevel.Value = toldAt;
        var warning = new FirstAdsWarning(Data.Configs.FirstAdsWarning, ServiceLocator.PurchaseService).ShowNotification(isReady, currentLevel: 30);
        Assert.Equal((isTold, !isTold), (ServiceLocator.UI.IsShown(FirstAdsWarningScreen.Key), warning.IsCompleted));
    }
}
