using DataStorage;
using Driver;
using Kesh.Store.Purchases.PersistentStorage;
using Services;
using Services.Ads;

namespace GameTests.Services.Ads;

public class RewardedStateServiceTests
{
    /// <summary>
    /// A "StartAfterLevel" is the first level with these advertisements. Each delay of a revive is a number of restarts, followed by
    /// the number of levels for which it applies.
    /// </summary>
    const string Config = """
        {
          "Inters": {"StartAfterLevel": 5, "PurchaseDelayBeforeStart": 10},
          "AdBoosters": {"StartAfterLevel": 2, "PurchaseDelayBeforeStart": 1},
          "AdHearts": {"StartAfterLevel": 3},
          "Revives": {"StartAfterLevel": 3, "DelaysForPayers": "2,1", "DelaysForNonPayers": "1,1"}
        }
        """;

    /// <summary>
    /// Checks the first level with advertisements that the player hasn't asked for. Each purchase delays it by ten levels, and a
    /// premium player counts as having bought at least one thing.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, 5)]
    [InlineData(2, false, false, 25)]
    [InlineData(0, true, false, 15)]
    [InlineData(1, true, false, 15)]
    [InlineData(2, false, true, 0)]     // once one was shown, they are enabled at every level
    public void AdvertisementsStartLaterForPayingPlayers(int purchases, bool isPremium, bool hasSeenOne, int firstLevel)
    {
        using var game = Start(purchases);
        if (isPremium)
            ServiceLocator.PelkoKit.EnablePremium();
        Data.Meta.Ads.RewardedState.InterstitialWasShown.Value = hasSeenOne;
        new RewardedStateService().Init();
        Assert.Equal(firstLevel, Enumerable.Range(0, 99).First(level =>
        {
            Data.Meta.CurrentLevel.Value = level;
            return Data.Meta.Ads.RewardedState.InterstitialsEnabled.Value;
        }));
    }

    /// <summary>The level was stored by a version without advertisements.</summary>
    [Fact]
    public void AnUnreachableLevelIsDeterminedAgain()
    {
        using var game = Start(purchases: 0);
        Data.Meta.Ads.RewardedState.IntersEnableLevel.Value = 1_000_000;
        new RewardedStateService().Init();
        Assert.Equal(5, Data.Meta.Ads.RewardedState.IntersEnableLevel.Value);
    }

    [Fact]
    public void TheRewardedReviveIsOfferedAfterSomeRestarts()
    {
        using var game = Start(purchases: 1);
        var service = new RewardedStateService();
        service.Init();
        var state = Data.Meta.Ads.RewardedState;
        Data.Meta.CurrentLevelRestarts.Value = 2;
        Assert.Equal((false, false, false), (state.ReviveForRewardEnabled.Value, state.AdBoostersEnabled.Value, state.AdHeartsEnabled.Value));
        Data.Meta.CurrentLevel.Value = 3;
        Assert.Equal((true, true, true), (state.ReviveForRewardEnabled.Value, state.AdBoostersEnabled.Value, state.AdHeartsEnabled.Value));
        Data.Meta.CurrentLevelRestarts.Value = 1;
        Assert.False(state.ReviveForRewardEnabled.Value);

        service.DeInit();
        Data.Meta.CurrentLevelRestarts.Value = 2;
        Assert.False(state.ReviveForRewardEnabled.Value);
    }

    static GameDriver Start(int purchases)
    {
        var game = new GameDriver().WithServices();
        Data.Configs.RewardedConfig.InitWithRemote(Config);
        if (purchases > 0)
            Data.Purchases.PurchaseHistory["gold"] = new HistoryItem(purchases, LastTime: 0);
        return game;
    }
}
