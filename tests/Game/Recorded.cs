using System.Reflection;

namespace GameTests;

/// <summary>Implements any interface with methods that record their calls and return default values.</summary>
public class Recorded : DispatchProxy
{
    List<string> _calls = [];

    public static T Make<T>(List<string> calls) where T : class
    {
        var made = Create<T, Recorded>();
        ((Recorded)(object)made)._calls = calls;
        return made;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        _calls.Add(method!.Name);
        return method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
    }
}
