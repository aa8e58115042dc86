using Kesh.Store.Purchases;
using Kesh.Store.Purchases.Modules;

namespace KeshTests.Store;

/// <summary>
/// Tests a gift that is free every four hours, and up to twice in between for a video, and a kit that is offered for a day.
/// </summary>
public sealed class StoreStateTests : IDisposable
{
    readonly StoreFixture _store = new();

    public void Dispose() => _store.Dispose();

    [Fact]
    public void AGiftHasACooldownThatVideosCanSkip()
    {
        var gift = _store.Items[0];
        Assert.Equal((StoreCardsState.Permanent, 0), StateOf(gift));
        foreach (var videosLeft in new[] { 2, 1, 0 })
        {
            Assert.True(_store.Store.PurchaseProduct(gift, null));
            Assert.Equal((StoreCardsState.Cooldown, videosLeft), StateOf(gift));
            _store.Pass(TimeSpan.FromMinutes(1));
            Assert.Equal((StoreCardsState.Cooldown, videosLeft), StateOf(gift));
        }
        Assert.False(_store.Store.PurchaseProduct(gift, null));
        Assert.False(_store.Store.PersistentStorage.HasUpdates);        // nothing can be claimed

        _store.Reopen();
        _store.Pass(TimeSpan.FromHours(4));
        Assert.Equal((StoreCardsState.Permanent, 0), StateOf(gift));
        Assert.True(_store.Store.PersistentStorage.HasUpdates);
        Assert.True(_store.Store.PurchaseProduct(gift, null));
        Assert.Equal((StoreCardsState.Cooldown, 2), StateOf(gift));
        Assert.Equal(4, _store.Given.Count);
    }

    [Fact]
    public void FewerVideosAlsoApplyToARunningCooldown()
    {
        Assert.True(_store.Store.PurchaseProduct(_store.Items[0], null));
        _store.Pass(TimeSpan.FromMinutes(1));
        var limits = _store.Items[0].LimitedAvailabilitySettings with { AdsCountDuringCooldown = 1 };
        _store.Items[0] = _store.Items[0] with { LimitedAvailabilitySettings = limits };
        _store.Reopen();
        Assert.Equal((StoreCardsState.Cooldown, 1), StateOf(_store.Items[0]));
        Assert.True(_store.Store.PurchaseProduct(_store.Items[0], null));
        Assert.Equal((StoreCardsState.Cooldown, 0), StateOf(_store.Items[0]));
    }

    [Fact]
    public void AWrongClockDoesNotBlockTheStore()
    {
        var (gift, kit) = (_store.Items[0], _store.Items[1]);
        _store.Pass(TimeSpan.FromDays(30));
        Assert.True(_store.Store.PurchaseProduct(gift, null));
        _store.Store.RecordCardSeen("kit", canRepeat: false);
        _store.Pass(TimeSpan.FromDays(-30));
        Assert.InRange(_store.Store.GetCardsState(gift).Timer, TimeSpan.FromHours(3.9), TimeSpan.FromHours(4));
        _store.Pass(TimeSpan.FromHours(5));
        Assert.Equal((StoreCardsState.Permanent, 0), StateOf(gift));
        Assert.Equal(TimeSpan.FromHours(19), _store.Store.GetCardsState(kit).Timer);
    }

    [Fact]
    public void AClockSetBackALittleDoesNotBlockVideos()
    {
        var gift = _store.Items[0];
        Assert.True(_store.Store.PurchaseProduct(gift, null));
        _store.Pass(TimeSpan.FromMinutes(1));
        Assert.True(_store.Store.PurchaseProduct(gift, null));
        _store.Pass(TimeSpan.FromSeconds(-10));
        Assert.Equal((StoreCardsState.Cooldown, 1), StateOf(gift));
        _store.Pass(TimeSpan.FromSeconds(2));
        Assert.True(_store.Store.PurchaseProduct(gift, null));
        Assert.Equal((StoreCardsState.Cooldown, 0), StateOf(gift));
    }

    [Fact]
    public void AClockThatWasBehindForAMomentDoesNotShortenAnOffer()
    {
        _store.Store.RecordCardSeen("kit", canRepeat: false);
        _store.Pass(TimeSpan.FromHours(1));
        _store.Pass(TimeSpan.FromDays(-30));
        _store.Pass(TimeSpan.FromSeconds(5));
        _store.Pass(TimeSpan.FromDays(30));
        Assert.Equal(TimeSpan.FromHours(23) - TimeSpan.FromSeconds(5), _store.Store.GetCardsState(_store.Items[1]).Timer);
    }

    [Fact]
    public void AClockThatWasAheadDoesNotProlongAnOffer()
    {
        _store.Store.RecordCardSeen("kit", canRepeat: false);
        _store.Pass(TimeSpan.FromMinutes(-5));
        for (var minute = 0; minute < 10; minute++)
            _store.Pass(TimeSpan.FromMinutes(1));
        _store.Pass(TimeSpan.FromHours(1));     // the game is minimised
        Assert.Equal(TimeSpan.FromHours(23) - TimeSpan.FromMinutes(10), _store.Store.GetCardsState(_store.Items[1]).Timer);
    }

    [Fact]
    public void ATimedOfferStartsWhenFirstShown()
    {
        var kit = _store.Items[1];
        _store.Pass(TimeSpan.FromDays(2));
        Assert.Equal((StoreCardsState.Permanent, 0), StateOf(kit));
        _store.Store.RecordCardSeen("kit", canRepeat: false);
        _store.Pass(TimeSpan.FromHours(23));
        Assert.Equal((StoreCardsState.Timed, 0), StateOf(kit));
        _store.Store.RecordCardSeen("kit", canRepeat: false);
        _store.Pass(TimeSpan.FromHours(1));
        Assert.Equal((StoreCardsState.Expired, 0), StateOf(kit));
        Assert.False(_store.Store.PurchaseProduct(kit, null));
        new DebugModule(_store.Store.PersistentStorage, completeDeferredCallback: null).ResetTimers();
        _store.Pass(TimeSpan.Zero);
        Assert.Equal((StoreCardsState.Permanent, 0), StateOf(kit));
    }

    [Fact]
    public void AnItemThatBecomesATimedOfferIsNotOverForPlayersWhoKnowIt()
    {
        foreach (var isTimedOffer in new[] { false, true, false, true })
        {
            _store.Items[1] = _store.Items[1] with { IsTimedOffer = isTimedOffer };
            _store.Reopen();
            _store.Pass(TimeSpan.FromDays(2));
            Assert.Equal((StoreCardsState.Permanent, 0), StateOf(_store.Items[1]));
            _store.Store.RecordCardSeen("kit", canRepeat: false);
            // The store saves what was seen at its next step.
            _store.Pass(TimeSpan.Zero);
        }
    }

    /// <summary>Each item is shown for an hour. After the last one, the second follows.</summary>
    [Theory]
    [InlineData("a", 0.5)]
    [InlineData("b", 1.1)]
    [InlineData("c", 2.5)]
    [InlineData("abcbc", 0.0, 1.1, 1.1, 1.1, 1.1)]
    public void APlacementShowsItsItemsInTurn(string shown, params double[] hours)
    {
        // The placement's time starts when it is first requested.
        _store.Store.GetStorePlacements();
        var seen = "";
        foreach (var passed in hours)
        {
            _store.Now += TimeSpan.FromHours(passed);
            seen += _store.Store.GetCurrentStoreItem(_store.Store.GetStorePlacements()[0])!.ItemId;
        }
        Assert.Equal(shown, seen);
    }

    [Fact]
    public void AnItemThatThePlatformsStoreLacksIsNotForSale()
    {
        _store.Products = new() { Products = [.. _store.Products.Products, new() { ProductId = "unlisted" }] };
        _store.Reopen();
        var item = new SellableItemData { ProductId = "unlisted" };
        Assert.True(_store.Store.GetCardsState(item).CanBeBought);
        _store.Game.Run(0.1f);      // the platform's store answers meanwhile
        Assert.False(_store.Store.GetCardsState(item).CanBeBought);
    }

    (StoreCardsState, int) StateOf(SellableItemData item)
    {
        var state = _store.Store.GetCardsState(item);
        return (state.State, state.AdsLeft);
    }
}
