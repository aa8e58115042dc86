using Engine;

namespace Gameplay.Level.Revedo.View;

/// <summary>What an <see cref="InitializableMB{T}"/> is initialised with.</summary>
public interface IInitializableMBParameters;

/// <summary>
/// A component that becomes ready in steps: it finds what it needs, waits for its initialisation, and only then listens to
/// others. Its end undoes that once, at the latest when it is destroyed.
/// </summary>
public abstract class InitializableMB<T> : Component where T : IInitializableMBParameters
{
    bool _isDisposed;

    public async Task InitializeAsync(T parameters)
    {
        _isDisposed = false;
        ResolveReferences();
        await InitializeProcessAsync(parameters);
        SubscribeToEvents();
    }

    public void Dispose()
    {
        if (_isDisposed)
        {
            Log.Warning($"Double dispose call in {Object.Name}!");
            return;
        }
        _isDisposed = true;
        UnsubscribeFromEvents();
        DisposeProcess();
    }

    protected virtual void ResolveReferences() { }
    protected virtual void SubscribeToEvents() { }
    protected virtual Task InitializeProcessAsync(T parameters) => Task.CompletedTask;
    protected virtual void DisposeProcess() { }
    protected virtual void UnsubscribeFromEvents() { }

    protected override void OnDestroyed()
    {
        if (!_isDisposed)
            Dispose();
    }
}
