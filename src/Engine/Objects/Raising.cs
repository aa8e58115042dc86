namespace Engine;

/// <summary>Calls the listeners of an event one after the other. An error in one is logged, and the others go on.</summary>
public static class Raising
{
    /// <param name="call">Calls one of them.</param>
    public static void Raise<T>(this T? listeners, object source, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception error)
            {
                LogError(error, source, listener);
            }
        }
    }

    public static void Raise(this Action? listeners, object source)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                LogError(error, source, listener);
            }
        }
    }

    public static void Raise<T>(this Action<T>? listeners, Component source, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                LogError(error, source, listener);
            }
        }
    }

    static void LogError(Exception error, object source, Delegate listener) =>
        Log.Error(error, $"{source}, heard by {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
}
