namespace Kesh.Infrastructure.Tools;

public interface IStreamObserver<in T>
{
    void OnNext(T value);
    void OnError(Exception error);
    void OnCompleted();
}

public interface IStreamSource<out T>
{
    /// <summary>Adds an observer. Disposing the returned object removes it.</summary>
    IDisposable Subscribe(IStreamObserver<T> observer);
}

/// <summary>
/// A stream of values that are sent through its own methods. A new observer receives the last value immediately. Observers can't
/// subscribe or unsubscribe while they are being called. After the end of the stream, the subject has no observers and can be
/// used again.
/// </summary>
public sealed class Subject<T> : IStreamSource<T>, IStreamObserver<T>
{
    readonly List<IStreamObserver<T>> _observers = [];
    bool _hasValue;
    T? _lastValue;

    public IDisposable Subscribe(IStreamObserver<T> observer)
    {
        _observers.Add(observer);
        if (_hasValue)
            observer.OnNext(_lastValue!);
        return new ActionDisposable(() => _observers.Remove(observer));
    }

    public void OnNext(T value)
    {
        foreach (var observer in _observers)
            observer.OnNext(value);
        (_hasValue, _lastValue) = (true, value);
    }

    public void OnError(Exception error)
    {
        foreach (var observer in _observers)
            observer.OnError(error);
        End();
    }

    public void OnCompleted()
    {
        foreach (var observer in _observers)
            observer.OnCompleted();
        End();
    }

    void End()
    {
        _observers.Clear();
        (_hasValue, _lastValue) = (false, default);
    }
}

/// <summary>An observer made of three callbacks.</summary>
public sealed class ActionObserver<T>(Action<T> onNext, Action onCompleted, Action<Exception> onError) : IStreamObserver<T>
{
    public void OnNext(T value) => onNext(value);
    public void OnCompleted() => onCompleted();
    public void OnError(Exception error) => onError(error);
}

/// <summary>Runs an action when it is first disposed.</summary>
public sealed class ActionDisposable(Action dispose) : IDisposable
{
    bool _isDisposed;

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        dispose();
    }
}
