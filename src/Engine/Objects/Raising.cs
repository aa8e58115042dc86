namespace Engine;

/// <summary>Calls the listeners of a component's event one after the other. An error in one is logged, and the others go on.</summary>
static class Raising
{
    public static void Raise(this Action? listeners, Component source)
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

    static void LogError(Exception error, Component source, Delegate listener) =>
        Log.Error(error, $"{source.Object.Path} ({source.GetType().Name}), heard by {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
}
