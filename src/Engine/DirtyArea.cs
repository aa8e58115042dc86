using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace Engine;

/// <summary>Finds the part of the window that has to be drawn again when only some objects have moved.</summary>
static class DirtyArea
{
    /// <summary>
    /// The margin around moved objects, in canvas units, for controls enlarged under the pointer and for antialiased edges.
    /// </summary>
    const float Around = 12;

    public static SKRectI Of(List<Transform> moved, SKRectI window)
    {
        SKRect? part = null;
        var view = Camera.Main?.View;
        foreach (var transform in moved)
            Add(transform.Object, view, ref part);
        if (part is not { } place)
            return SKRectI.Empty;
        place.Inflate(Around * Canvas.PixelsPerUnit, Around * Canvas.PixelsPerUnit);
        return SKRectI.Intersect(window, SKRectI.Ceiling(place, outwards: true));
    }

    /// <summary>Adds where the object and all below it were drawn last, and where they are now.</summary>
    static void Add(SceneObject sceneObject, in View? view, ref SKRect? part)
    {
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is Graphic { DrawnAt.IsEmpty: false } graphic)
                Add(SKRect.Union(graphic.DrawnAt, new PlacedRect(graphic.Rect).Bounds(graphic.Reach)), ref part);
            else if (component is Drawable { DrawnAt.IsEmpty: false } drawable && view is { } eye)
                Add(SKRect.Union(drawable.DrawnAt, eye.RectOf(drawable.Room)), ref part);
        }
        foreach (var child in sceneObject.ChildList)
            if (child.Active)
                Add(child, view, ref part);
    }

    static void Add(SKRect place, ref SKRect? part) => part = part is { } before ? SKRect.Union(before, place) : place;
}
