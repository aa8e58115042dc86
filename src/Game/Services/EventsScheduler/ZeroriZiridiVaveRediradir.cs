using DataStorage;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using PelkoEventScheduler;

namespace Services.EventsScheduler;

/// <summary>The game, as its events see it.</summary>
public sealed class ZeroriZiridiVaveRediradir(PurchaseProcessor purchaseProcessor) : IModuleGameInterface
{
    /// <summary>Events have no levels of their own.</summary>
    public void StartLevel(string eventId) { }

    public int GetCurrentLevel() => Data.Meta.CurrentLevel.Value;
    public int GetCurrentPlayTime() => 0;

    public void GiveReward(string productId, ProductRewardData[] rewards) =>
        purchaseProcessor.ProcessPurchase(productId, purchaseProcessor.GetActualReward(productId, rewards), quantity: 1, onComplete: null);
}
