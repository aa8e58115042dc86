namespace Engine;

/// <summary>
/// Raises events: calls all handlers in order. If one throws, the exception is logged together with the event's source, and the
/// others are still called.
/// </summary>
public static class Raising
{
    public static void Raise(this Action? handlers, object source) => Raise<Action>(handlers, source, static handler => handler());

    public static void Raise<T>(this Action<T>? handlers, object source, T value) =>
        Raise(handlers, source, value, static (handler, value) => handler(value));

    /// <summary>Raises an event of any delegate type.</summary>
    /// <param name="call">Calls a single handler.</param>
    public static void Raise<T>(this T? handlers, object source, Action<T> call) where T : Delegate =>
        Raise(handlers, source, call, static (handler, call) => call(handler));

    static void Raise<THandler, TValue>(THandler? handlers, object source, TValue value, Action<THandler, TValue> call) where THandler : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                call(handler, value);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{source}, handled by {handler.Method.DeclaringType?.Name}.{handler.Method.Name}");
            }
        }
    }
}
