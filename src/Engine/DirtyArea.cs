using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace Engine;

/// <summary>The parts of the window that have to be drawn again after small changes.</summary>
sealed class DirtyArea
{
    /// <summary>
    /// The margin around moved objects, in canvas units, for controls enlarged under the pointer and for antialiased edges.
    /// </summary>
    const float Margin = 12;

    /// <summary>The number of pixels that take about as long to draw as the overhead of another part.</summary>
    const float PixelsPerPart = 10_000;

    const int MaxParts = 8;

    readonly List<SKRectI> _parts = [];
    readonly List<View> _views = [];

    public IReadOnlyList<SKRectI> Parts => _parts;
    public bool IsEmpty => _parts.Count == 0;

    public void Clear() => _parts.Clear();

    /// <summary>Adds a part of the window, in pixels. Parts that are close together are joined.</summary>
    public void Add(SKRect place)
    {
        if (place.IsEmpty)
            return;
        place.Inflate(Margin * Canvas.PixelsPerUnit, Margin * Canvas.PixelsPerUnit);
        var part = SKRectI.Intersect(SKRectI.Create(Display.Width, Display.Height), SKRectI.Ceiling(place, outwards: true));
        if (part.IsEmpty)
            return;
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            var both = SKRectI.Union(_parts[i], part);
            if (_parts.Count < MaxParts && AreaOf(both) > AreaOf(_parts[i]) + AreaOf(part) + PixelsPerPart)
                continue;
            part = both;
            _parts.RemoveAt(i);
            // The joined part may be close to others that were compared before.
            i = _parts.Count;
        }
        _parts.Add(part);
    }

    /// <summary>
    /// Adds the previous and the current areas of objects and their descendants. Returns false if the whole window may be
    /// affected.
    /// </summary>
    public bool TryAdd(HashSet<SceneObject> changed, List<Camera> cameras)
    {
        _views.Clear();
        foreach (var camera in cameras)
        {
            // The interface shows this camera's picture, in which any of the objects may be visible.
            if (camera.Target is { } picture)
                Add(picture.ShownAt);
            else
                _views.Add(camera.View);
        }
        foreach (var sceneObject in changed)
            if (!TryAdd(sceneObject))
                return false;
        return true;
    }

    static long AreaOf(SKRectI part) => (long)part.Width * part.Height;

    bool TryAdd(SceneObject sceneObject)
    {
        var isInterface = sceneObject.Transform is RectTransform;
        foreach (var component in sceneObject.ComponentList)
        {
            // A graphic that was never drawn is hidden by something above it, such as a mask, and stays hidden when it moves.
            if (component is Graphic { DrawnAt.IsEmpty: false } graphic)
                Add(SKRect.Union(graphic.DrawnAt, new PlacedRect(graphic.Rect).Bounds(graphic.Reach)));
            else if (component is Drawable drawable && !isInterface)
                Add(drawable);
            else if (component is Camera)
                return false;
        }
        // Areas can only be found in a tree that belongs entirely to the world or to the interface.
        foreach (var child in sceneObject.ChildList)
        {
            if (!child.Active)
                continue;
            var isOfSameKind = child.Transform is RectTransform == isInterface;
            if (!isOfSameKind || !TryAdd(child))
                return false;
        }
        return true;
    }

    void Add(Drawable drawable)
    {
        Add(drawable.DrawnAt);
        if (!drawable.State.HasFlag(ComponentState.Enabled))
            return;
        foreach (var view in _views)
            if (view.Sees(drawable, out var place))
                Add(place);
    }
}
