namespace Kesh.Infrastructure.Tools;

/// <summary>Does something now and something else at the end of a <c>using</c> block; at each disposal again.</summary>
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

/// <summary>The same with a state that both actions get. It can be disposed only once.</summary>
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
