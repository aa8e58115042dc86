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
    public void TheWarningAppearsOnlyBeforeTheFirstAdvertisement(bool isAdReady, bool isPremium, int adsSeen, int warnedAtLevel, bool isWarned)
    {
        using var game = new GameDriver().WithScreens();
        if (isPremium)
            ServiceLocator.PelkoKit.EnablePremium();
        Data.Meta.Ads.CountShowInter.Value = adsSeen;
        Data.Meta.Ads.FirstAdsWarningWasShownAtLevel.Value = warnedAtLevel;
        var warning = new FirstAdsWarning(Data.Configs.FirstAdsWarning, ServiceLocator.PurchaseService).ShowNotification(isAdReady, currentLevel: 30);
        Assert.Equal((isWarned, !isWarned), (ServiceLocator.UI.IsShown(FirstAdsWarningScreen.Key), warning.IsCompleted));
    }
}
