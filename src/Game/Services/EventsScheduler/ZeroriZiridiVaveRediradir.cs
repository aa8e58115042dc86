using DataStorage;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using PelkoEventScheduler;

namespace Services.EventsScheduler;

/// <summary>Gives events access to the game.</summary>
public sealed class ZeroriZiridiVaveRediradir(PurchaseProcessor purchaseProcessor) : IModuleGameInterface
{
    /// <summary>Does nothing, because events have no levels of their own.</summary>
    public void StartLevel(string eventId) { }

    public int GetCurrentLevel() => Data.Meta.CurrentLevel.Value;

    /// <summary>Always returns 0, because no event depends on the time played.</summary>
    public int GetCurrentPlayTime() => 0;

    public void GiveReward(string productId, ProductRewardData[] rewards) =>
        purchaseProcessor.ProcessPurchase(productId, purchaseProcessor.GetActualReward(productId, rewards), quantity: 1, onComplete: null);
}
