using Engine;

namespace Gameplay.Level.Revedo.View;

/// <summary>The parameters with which an <see cref="InitializableMB{T}"/> is initialised.</summary>
public interface IInitializableMBParameters;

/// <summary>
/// A component that is initialised in steps: it resolves its references, completes its own initialisation, and only then
/// subscribes to events. <see cref="Dispose"/> reverses that once, at the latest when the component is destroyed. MB is short for
/// the older name of components, as in <c>Gameplay.Monobehaviors</c>. The game itself has none of this kind.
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
