namespace Engine;

/// <summary>Remembers whether anything that can be seen has changed: a picture that would come out the same is not drawn again.</summary>
public static class Redrawing
{
    /// <summary>True from the first change until the picture is drawn.</summary>
    public static bool IsDue { get; private set; } = true;

    /// <summary>How many have been drawn.</summary>
    internal static long Pictures { get; private set; }

    /// <summary>Whoever changes what can be seen calls this.</summary>
    public static void Request() => IsDue = true;

    /// <summary>Gives a field that can be seen its value; another one than before is a change.</summary>
    public static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Request();
    }

    internal static void Done()
    {
        IsDue = false;
        Pictures++;
    }
}
