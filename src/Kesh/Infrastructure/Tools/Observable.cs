namespace Kesh.Infrastructure.Tools;

/// <summary>A value that tells when it changes.</summary>
public class Observable<T>(T value = default!)
{
    public event Action<T>? OnChanged;

    /// <summary>The same event under a second name.</summary>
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

    /// <summary>Tells the value now and at each change.</summary>
    public void Track(Action<T> onNext)
    {
        OnChanged += onNext;
        onNext(Value);
    }

    public void Untrack(Action<T> onNext) => OnChanged -= onNext;

    public override string ToString() => Value?.ToString() ?? "";
}

public sealed class ObservableEnum<T>(T value = default) : Observable<T>(value) where T : struct, Enum;
