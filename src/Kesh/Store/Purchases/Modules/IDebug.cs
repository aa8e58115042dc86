using Kesh.Store.Purchases.PersistentStorage;

namespace Kesh.Store.Purchases.Modules;

/// <summary>Functions of the store for developers.</summary>
public interface IDebug
{
    /// <summary>Completes the payments that are deferred, with a callback of the game. This game has none.</summary>
    void CompleteDeferredPurchases();

    /// <summary>Deletes the times at which products were last bought and first seen, and ends the cooldowns.</summary>
    void ResetTimers();
}

/// <summary>Does nothing; used in the players' version.</summary>
public sealed class NoDebugModule : IDebug
{
    public void CompleteDeferredPurchases() { }
    public void ResetTimers() { }
}

public sealed class DebugModule(IPurchasesPersistentStorage persistentStorage, Action? completeDeferredCallback) : IDebug
{
    public void CompleteDeferredPurchases() => completeDeferredCallback?.Invoke();

    public void ResetTimers()
    {
        persistentStorage.LastPurchaseTime.Clear();
        persistentStorage.FirstSeenTime.Clear();
        persistentStorage.CooldownHistory.Clear();
        persistentStorage.SaveState();
    }
}
