using Kesh.Store.Purchases.PersistentStorage;

namespace Kesh.Store.Purchases.Modules;

/// <summary>What a developer may do to the store.</summary>
public interface IDebug
{
    void CompleteDeferredPurchases();
    void ResetTimers();
}

/// <summary>Does nothing, for players.</summary>
public sealed class NoDebugModule : IDebug
{
    public void CompleteDeferredPurchases() { }
    public void ResetTimers() { }
}

public sealed class DebugModule(IPurchasesPersistentStorage persistentStorage, Action? completeDeferredCallback) : IDebug
{
    public void CompleteDeferredPurchases() => completeDeferredCallback?.Invoke();

    /// <summary>Forgets when anything was bought or seen.</summary>
    public void ResetTimers()
    {
        persistentStorage.LastPurchaseTime.Clear();
        persistentStorage.FirstSeenTime.Clear();
        persistentStorage.SaveState();
    }
}
