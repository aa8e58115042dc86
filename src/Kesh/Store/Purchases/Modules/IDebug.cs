using Kesh.Store.Purchases.PersistentStorage;

namespace Kesh.Store.Purchases.Modules;

/// <summary>What a developer may do to the store.</summary>
public interface IDebug
{
    void CompleteDeferredPurchases();
    void ResetTimers();
}

/// <summary>Nothing, in the player's hands.</summary>
public sealed class NoDebugModule : IDebug
{
    public void CompleteDeferredPurchases() { }
    public void ResetTimers() { }
}

public sealed class DebugModule(IPurchasesPersistentStorage persistentStorage, Action? completeDeferredCallback) : IDebug
{
    public void CompleteDeferredPurchases() => completeDeferredCallback?.Invoke();

    /// <summary>Everything was never bought nor seen.</summary>
    public void ResetTimers()
    {
        persistentStorage.LastPurchaseTime.Clear();
        persistentStorage.FirstSeenTime.Clear();
        persistentStorage.SaveState();
    }
}
