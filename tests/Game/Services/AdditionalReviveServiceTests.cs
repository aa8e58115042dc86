using DataStorage;
using Driver;
using Gameplay.Configs;
using Gameplay.Level;
using Services;

namespace GameTests.Services;

public class AdditionalReviveServiceTests
{
    [Fact]
    public void EachLoseConditionHasItsOwnOffers()
    {
        using var game = new GameDriver().WithData();
        var config = new AdditionalReviveConfig();
        config.InitWithRemote("""
            {
              "Enable": true, "StartLevel": 3, "Stars": {"RevivePrices": []},
              "Steps": {"CountRevives": 2, "Amount": 5, "ReviveVariants": ["OnlyAd", "OnlyGold", "All"], "RevivePrices": [100, 200]},
              "Time": {"Amount": 30, "RevivePrices": [100]}
            }
            """);
        var revives = new AdditionalReviveService(config);
        Assert.False(revives.GetStateRevive(LoseConditionType.Steps));

        Data.Meta.CurrentLevel.Value = 3;
        Assert.True(revives.GetStateRevive(LoseConditionType.Steps));
        Assert.False(revives.GetStateRevive(LoseConditionType.Stars));     // it has no prices
        revives.OnPurchased(LoseConditionType.Steps);
        // The first revive cost no gold, so it hasn't raised the price.
        Assert.Equal((ViewVariants.OnlyGold, 100), Next());
        revives.OnPurchased(LoseConditionType.Steps);
        Assert.Equal((ViewVariants.All, 200), Next());
        Assert.Equal((false, true), (revives.GetStateRevive(LoseConditionType.Steps), revives.GetStateRevive(LoseConditionType.Time)));

        revives.ResetProgress();
        Assert.Equal((0, true), (revives.GetPurchaseCount(LoseConditionType.Steps), revives.GetStateRevive(LoseConditionType.Steps)));

        (ViewVariants, int) Next() => (revives.GetReviveVariant(LoseConditionType.Steps), revives.GetPrice(LoseConditionType.Steps));
    }
}
