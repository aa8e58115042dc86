namespace Engine;

/// <summary>
/// Raises events: calls all handlers in order. If one throws, the exception is logged and the others are still called.
/// </summary>
public static class Raising
{
    public static void Raise(this Action? listeners, object source) => Raise(listeners, source, 0, static (listener, _) => listener());

    public static void Raise<T>(this Action<T>? listeners, Component source, T value) =>
        Raise(listeners, source, value, static (listener, value) => listener(value));

    /// <param name="call">Calls a single handler.</param>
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
                Log.Error(error, $"{source}, handled by {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
            }
        }
    }
}
