namespace Engine;

/// <summary>Remembers whether anything that can be seen has changed: a picture that would come out the same is not drawn again.</summary>
public static class Redrawing
{
    static readonly List<Transform> Alone = [];
    static bool _isWhole = true, _isPreparing;

    /// <summary>True from the first change until the picture is drawn.</summary>
    public static bool IsDue => _isWhole || _isPreparing || Alone.Count > 0;

    /// <summary>The transforms that have moved while nothing else has changed; null if anything else has.</summary>
    internal static List<Transform>? MovedAlone => _isWhole ? null : Alone;

    /// <summary>The number of pictures drawn so far, without those that were only drawn in part.</summary>
    internal static long Pictures { get; private set; }

    /// <summary>Requests a new picture. Call this after every visible change.</summary>
    public static void Request() => _isWhole = true;

    /// <summary>Asks for another frame in which a painter can prepare its cache, though nothing looks different.</summary>
    internal static void RequestPreparation() => _isPreparing = true;

    /// <summary>Sets a field that affects the picture, and requests a new one if the value has changed.</summary>
    public static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Request();
    }

    /// <summary>Requests a new picture after an object has moved.</summary>
    internal static void Request(Transform moved)
    {
        if (!moved.MovesAlone)
            Request();
        else if (!Alone.Contains(moved))
            Alone.Add(moved);
    }

    internal static void Done()
    {
        Pictures += _isWhole ? 1 : 0;
        _isWhole = _isPreparing = false;
        Alone.Clear();
    }
}
