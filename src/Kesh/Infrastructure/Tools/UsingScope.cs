namespace Kesh.Infrastructure.Tools;

/// <summary>
/// Runs one action when it is created, and another every time it is disposed. Meant for <c>using</c> blocks. The game itself has
/// no use for it yet.
/// </summary>
public sealed class UsingScope : IDisposable
{
    readonly Action? _onDispose;

    public UsingScope(Action? onStart, Action? onDispose)
    {
        _onDispose = onDispose;
        onStart?.Invoke();
    }

    public void Dispose() => _onDispose?.Invoke();
}

/// <summary>
/// Runs one action when it is created and another when it is disposed, both with the same state. It can be disposed only once.
/// </summary>
public sealed class UsingScope<TState> : IDisposable
{
    readonly TState _state;
    readonly Action<TState>? _onDispose;
    bool _isDisposed;

    public UsingScope(TState state, Action<TState>? onStart, Action<TState>? onDispose)
    {
        _state = state;
        _onDispose = onDispose;
        onStart?.Invoke(state);
    }

    public void Dispose()
    {
        ObjectDisposedException.ThrowIf(_isDisposed, this);
        _onDispose?.Invoke(_state);
        _isDisposed = true;
    }
}

public static class UsingScopeExtensions
{
    public static IDisposable GetScope<T>(this T self, Action<T>? action, Action<T>? disposeAction)
    {
        ArgumentNullException.ThrowIfNull(self);
        return new UsingScope<T>(self, action, disposeAction);
    }
}
