using DataStorage;
using Driver;
using Engine;
using Engine.Tasks;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using PelkoKitWrapper.StandIn;
using Services;

namespace GameTests.Store;

public sealed class PurchaseServiceTests : IDisposable
{
    /// <summary>The gold that the product "gold_handful" contains.</summary>
    const int Handful = 500;

    readonly GameDriver _game = new GameDriver().WithScreens();

    public PurchaseServiceTests() => Data.Configs.Purchase.SetAmounts("gold_handful", Handful);

    static GamePurchaseService Store => ServiceLocator.PurchaseService;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Conduct.AtOnce, PurchaseResult.Complete, Handful)]
    [InlineData(Conduct.Cancelled, PurchaseResult.UserCancelled, 0)]
    [InlineData(Conduct.Failing, PurchaseResult.Failed, 0)]
    [InlineData(Conduct.Unavailable, PurchaseResult.NoConnection, 0)]
    [InlineData(Conduct.CutShort, PurchaseResult.Complete, Handful)]
    [InlineData(Conduct.Deferred, PurchaseResult.Deferred, 0)]
    public void APurchaseHasTheResultOfThePlatformsStore(Conduct conduct, PurchaseResult expected, int gold)
    {
        var before = Data.Meta.GoldAmount.Value;
        Assert.Equal((expected, gold), (Buy(conduct), Data.Meta.GoldAmount.Value - before));
    }

    /// <summary>
    /// The first purchase seems to fail, and is completed after 10 seconds. The second one is interrupted after the payment, so
    /// the game asks the store again and completes it at once.
    /// </summary>
    [Fact]
    public void TwoPurchasesOfTheSameProductAreCountedSeparately()
    {
        using var errors = new LogRecorder(LogLevel.Error);
        var before = Data.Meta.GoldAmount.Value;
        Assert.Equal(PurchaseResult.NoConnection, Buy(Conduct.AfterFail));
        Assert.Equal(PurchaseResult.Complete, Buy(Conduct.CutShort));
        Assert.Equal(Handful, Data.Meta.GoldAmount.Value - before);
        _game.Run(15);
        Assert.Equal(2 * Handful, Data.Meta.GoldAmount.Value - before);
        Assert.Empty(Store.PersistentStorage.AwaitingPurchases);
        // The only logged error is the missing connection.
        Assert.Single(errors.Lines);
    }

    [Theory]
    [InlineData(RewardType.Hearts)]
    [InlineData(RewardType.InfinityHearts)]
    public void HeartsAreForSaleOnlyWhileLevelsNeedThem(RewardType hearts)
    {
        Data.Configs.Purchase.Purchases.Products.Single(static product => product.ProductId == "gold_handful").Rewards[0] = new() { RewardType = $"{hearts}", Amount = 5 };
        foreach (var isOn in new[] { true, false })
        {
            Data.Configs.Heart.Change($$"""{"EnableHearts": {{(isOn ? "true" : "false")}}}""");
            Assert.Equal(isOn, Store.GetCardsState(Store.GetSellableItem("gold_handful")).CanBeBought);
        }
    }

    PurchaseResult? Buy(Conduct conduct)
    {
        LocalPublisher.Current.Shop.Conduct = conduct;
        PurchaseResult? result = null;
        Buy().Forget();
        Assert.True(_game.RunUntil(() => result != null));
        return result;

        async Task Buy() => result = await Store.Buy(Store.GetSellableItem("gold_handful")!);
    }
}
