namespace Engine;

/// <summary>Remembers whether anything that can be seen has changed: a picture that would come out the same is not drawn again.</summary>
public static class Redrawing
{
    /// <summary>True from the first change until the picture is drawn.</summary>
    public static bool IsDue { get; private set; } = true;

    /// <summary>Whoever changes what can be seen calls this.</summary>
    public static void Request() => IsDue = true;

    internal static void Done() => IsDue = false;
}
