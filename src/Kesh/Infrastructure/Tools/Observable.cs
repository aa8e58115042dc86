namespace Kesh.Infrastructure.Tools;

/// <summary>A value that raises an event when it changes.</summary>
public class Observable<T>(T value = default!)
{
    /// <summary>Raised with the new value. <see cref="OnChanged"/> and <see cref="Changed"/> are the same event.</summary>
    public event Action<T>? OnChanged;

    /// <inheritdoc cref="OnChanged"/>
    public event Action<T>? Changed
    {
        add => OnChanged += value;
        remove => OnChanged -= value;
    }

    public T Value
    {
        get;
        set
        {
            if (EqualityComparer<T>.Default.Equals(value, field))
                return;
            field = value;
            OnChanged?.Invoke(value);
        }
    } = value;

    /// <summary>Calls the handler with the current value now, and with each new value.</summary>
    public void Track(Action<T> onNext)
    {
        OnChanged += onNext;
        onNext(Value);
    }

    public void Untrack(Action<T> onNext) => OnChanged -= onNext;

    public override string ToString() => Value?.ToString() ?? "";
}

public sealed class ObservableEnum<T>(T value = default) : Observable<T>(value) where T : struct, Enum;
