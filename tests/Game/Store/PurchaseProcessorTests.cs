using DataStorage;
using Driver;
using Engine;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using Services;

namespace GameTests.Store;

public sealed class PurchaseProcessorTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();
    readonly PurchaseProcessor _processor = new();
    readonly List<PurchaseEffectsContext> _effects = [];

    public PurchaseProcessorTests() => _processor.EffectsRequested += _effects.Add;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Coins", 100, 300)]
    [InlineData("coins", 0, 3)]             // the smallest amount is 1
    [InlineData("Cookies", 100, 300)]       // unknown rewards become coins
    [InlineData("99", 100, 300)]            // a reward can't be named by its number
    [InlineData("Hearts", 100, 0)]
    public void GoldIsMultipliedByTheQuantity(string kind, int amount, int gold)
    {
        var incomes = new List<(int Amount, int GoldBefore)>();
        LocalPublisher.Current.Events.Written += line =>
        {
            var report = JObject.Parse(line);
            if ((string?)report["event"] == "soft_income")
                incomes.Add(((int)report["amount"]!, (int)report["total"]!));
        };
        Data.Meta.GoldAmount.Value = 50;
        _processor.ProcessPurchase("pack", [new() { RewardType = kind, Amount = amount }], quantity: 3, null);
        Assert.Equal(50 + gold, Data.Meta.GoldAmount.Value);
        Assert.Equal(gold > 0 ? [(gold, 50)] : [], incomes);
        Assert.Equal(gold > 0, _effects is [{ PlayCoinsEffect: true, BoosterRewards.Count: 0 }]);
    }

    [Fact]
    public void APackGivesAllItsRewards()
    {
        Data.Boosters.SetBoosters(BoosterType.Hammer, 4);
        _processor.ProcessLocalPurchase(Pack(
            (RewardType.BoosterHammer, 2), (RewardType.InfinityHearts, 30), (RewardType.BoosterHammer, 3), (RewardType.InfiniteMovesBoosterPack, 40),
            (RewardType.LevelValue, 5), (RewardType.BoosterHint, 1), (RewardType.NoAds, 1)));
        var effects = Assert.Single(_effects);
        Assert.False(effects.PlayCoinsEffect);
        Assert.Equal([new(BoosterType.Hammer, OldValue: 4, NewValue: 9), new(BoosterType.Hint, OldValue: 0, NewValue: 1)], effects.BoosterRewards);
        Assert.Equal(TimeSpan.FromMinutes(30), ServiceLocator.Hearts.InfinityHeartsTimeLeft());
        Assert.Equal((40, true), (ServiceLocator.InfiniteMovesService.LastSeconds, ServiceLocator.PelkoKit.IsPremium()));
    }

    [Fact]
    public void EachKindOfRewardCanBeGiven()
    {
        using var errors = new LogRecorder(LogLevel.Error);
        // Rewards for the profile need an ID, so they are left out here.
        var kinds = Enum.GetValues<RewardType>().Except([RewardType.ProfileAvatar, RewardType.ProfileFrame, RewardType.ProfileBadge]);
        _processor.ProcessLocalPurchase(Pack([.. kinds.Select(static kind => (kind, 1))]));
        Assert.Empty(errors.Lines);
    }

    /// <summary>Must also work when the purchase is completed by the next start, before any scene is loaded.</summary>
    [Fact]
    public void ABoughtBirdFrameAndBadgeAreUnlockedAndMarkedAsNew()
    {
        _processor.ProcessPurchase("pack",
        [
            new() { RewardType = "ProfileAvatar", Id = "barn-owl", Amount = 1 },
            new() { RewardType = "ProfileFrame", Id = "gilded", Amount = 1 },
            new() { RewardType = "ProfileBadge", Id = "night-owl", Amount = 1 },
        ], quantity: 1, null);
        var profile = Data.Meta.Profile;
        Assert.Equal(["barn-owl", "gilded", "night-owl"], [.. profile.UnlockedIcons.Value, .. profile.UnlockedFrames.Value, .. profile.UnlockedBadges.Value]);
        Assert.Equal(["barn-owl", "gilded", "night-owl"], [.. profile.NewIcons.Value, .. profile.NewFrames.Value, .. profile.NewBadges.Value]);
    }

    [Fact]
    public void AFailedRewardStillCompletesThePurchase()
    {
        var isComplete = false;
        // Two of these exceed the last date that can be represented.
        var thousandsOfYears = new ProductRewardData { RewardType = "InfinityHearts", Amount = int.MaxValue };
        _processor.ProcessPurchase("pack",
            [thousandsOfYears, thousandsOfYears, new() { RewardType = "Coins", Amount = 10 }], quantity: 1, () => isComplete = true);
        Assert.Equal((true, 10), (isComplete, Data.Meta.GoldAmount.Value));
    }

    [Fact]
    public void RewardsAreReportedToTheInterface()
    {
        var requests = new List<string>();
        var handler = new PurchaseEffectsHandler(_processor);
        handler.CoinsEffectRequested += () => requests.Add("coins");
        handler.BoosterRewardsEffectRequested += boosters => requests.Add($"{boosters[0].BoosterType}");
        handler.Init();
        _processor.ProcessLocalPurchase(Pack((RewardType.Coins, 1)));
        _processor.ProcessLocalPurchase(Pack((RewardType.BoosterMagnet, 1), (RewardType.Coins, 1)));
        _processor.ProcessLocalPurchase(Pack());
        handler.DeInit();
        _processor.ProcessLocalPurchase(Pack((RewardType.Coins, 1)));
        Assert.Equal(["coins", "coins", "Magnet"], requests);
    }

    static RewardPack Pack(params (RewardType Type, int Amount)[] rewards) =>
        new() { Rewards = [.. rewards.Select(reward => new Reward { Type = reward.Type, Amount = reward.Amount })] };
}
