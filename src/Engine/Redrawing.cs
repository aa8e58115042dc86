using Engine.Interface;
using SkiaSharp;

namespace Engine;

/// <summary>Keeps track of visible changes, so that nothing is drawn again that would look the same.</summary>
public static class Redrawing
{
    /// <summary>
    /// The number of changed objects above which the whole window is drawn, as that takes less time than finding their areas.
    /// </summary>
    const int MaxChanged = 200;

    static readonly HashSet<SceneObject> Changed = [];
    static readonly DirtyArea Area = new();
    static bool _isWindowDirty = true, _isPreparing;

    /// <summary>True from the first change until the picture is drawn.</summary>
    public static bool IsDue => _isWindowDirty || _isPreparing || Changed.Count > 0 || !Area.IsEmpty;

    /// <summary>The number of pictures drawn so far, without those that were only drawn in part.</summary>
    internal static long Pictures { get; private set; }

    /// <summary>Requests a new picture. Call this after every visible change.</summary>
    public static void Request() => _isWindowDirty = true;

    /// <summary>Sets a field that affects the picture, and requests a new one if the value has changed.</summary>
    public static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Request();
    }

    /// <summary>Asks for another frame in which a painter can prepare its cache, though nothing looks different.</summary>
    internal static void RequestPreparation() => _isPreparing = true;

    /// <summary>Requests that a part of the window, in pixels, is drawn again.</summary>
    internal static void Request(SKRect part) => Area.Add(part);

    /// <summary>
    /// Requests a new picture after an object has been added, removed or changed. For an object of the world only its own area
    /// is drawn again; in the interface other elements may depend on it.
    /// </summary>
    internal static void Request(SceneObject changed)
    {
        if (changed.Transform is RectTransform)
            Request();
        else
            Add(changed);
    }

    /// <summary>Requests a new picture after an object has moved or changed its appearance, without effect on others.</summary>
    internal static void Request(Transform moved)
    {
        if (moved is RectTransform { IsRedrawnAlone: false })
            Request();
        else
            Add(moved.Object);
    }

    /// <summary>
    /// Determines the areas of the changed objects. Called at the end of a frame, when everything is in its final place.
    /// Objects that are out of sight need no new picture.
    /// </summary>
    internal static void Settle(World world)
    {
        if (!_isWindowDirty && Changed.Count > 0)
            _isWindowDirty = !Area.TryAdd(Changed, world.Scenery.Cameras);
        Changed.Clear();
    }

    /// <summary>Returns the parts of the window that have to be drawn again, in pixels.</summary>
    internal static IReadOnlyList<SKRectI> FindParts(World world)
    {
        Settle(world);
        return _isWindowDirty ? [SKRectI.Create(Display.Width, Display.Height)] : [.. Area.Parts];
    }

    /// <summary>Marks all changes as drawn, and counts the picture if the whole window was drawn.</summary>
    internal static void MarkDrawn()
    {
        Pictures += _isWindowDirty ? 1 : 0;
        _isWindowDirty = _isPreparing = false;
        Changed.Clear();
        Area.Clear();
    }

    static void Add(SceneObject changed)
    {
        if (!_isWindowDirty)
            Changed.Add(changed);
        _isWindowDirty |= Changed.Count > MaxChanged;
    }
}
