using DataStorage;
using Driver;
using Engine.Tasks;
using Kesh.Store.Purchases;
using PelkoKitWrapper.StandIn;
using Services;

namespace GameTests.Store;

public sealed class PurchaseServiceTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    static GamePurchaseService Store => ServiceLocator.PurchaseService;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Conduct.AtOnce, PurchaseResult.Complete, 500)]
    [InlineData(Conduct.Cancelled, PurchaseResult.UserCancelled, 0)]
    [InlineData(Conduct.Failing, PurchaseResult.Failed, 0)]
    [InlineData(Conduct.Unavailable, PurchaseResult.NoConnection, 0)]
    [InlineData(Conduct.CutShort, PurchaseResult.Complete, 500)]
    [InlineData(Conduct.Deferred, PurchaseResult.Deferred, 0)]
    public void APurchaseEndsAsThePlatformsStoreSays(Conduct conduct, PurchaseResult expected, int gold)
    {
        LocalPublisher.Current.Shop.Conduct = conduct;
        var before = Data.Meta.GoldAmount.Value;
        PurchaseResult? result = null;
        Buy().Forget();
        Assert.True(_game.RunUntil(() => result != null));
        Assert.Equal((expected, gold), (result, Data.Meta.GoldAmount.Value - before));

        async Task Buy() => result = await Store.Buy(Store.GetSellableItem("gold_handful")!);
    }
}
