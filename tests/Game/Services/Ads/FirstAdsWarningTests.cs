using Driver;
using Services;
using Services.Ads;
using Data = DataStorage.Data;

namespace GameTests.Services.Ads;

public class FirstAdsWarningTests
{
    /// <summary>The stored level of a player who hasn't seen the warning.</summary>
    const int Never = -1;

    [Theory]
    [InlineData(true, false, 0, Never, true)]
    [InlineData(false, false, 0, Never, false)]
    [InlineData(true, true, 0, Never, false)]
    [InlineData(true, false, 1, Never, false)]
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
