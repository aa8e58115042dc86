namespace Engine;

/// <summary>Calls the listeners of an event one after the other. An error in one is logged, and the others go on.</summary>
public static class Raising
{
    public static void Raise(this Action? listeners, object source) => Raise(listeners, source, 0, static (listener, _) => listener());

    public static void Raise<T>(this Action<T>? listeners, Component source, T value) =>
        Raise(listeners, source, value, static (listener, value) => listener(value));

    /// <param name="call">Calls one of them.</param>
    public static void Raise<T>(this T? listeners, object source, Action<T> call) where T : Delegate =>
        Raise(listeners, source, call, static (listener, call) => call(listener));

    static void Raise<TListener, TValue>(TListener? listeners, object source, TValue value, Action<TListener, TValue> call) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, value);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{source}, heard by {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
            }
        }
    }
}
