using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The running cameras, drawables and colliders of the world.</summary>
sealed class Scenery(World world)
{
    static readonly Comparison<Drawable> BackToFront = Compare;

    readonly List<Drawable> _drawables = [];
    bool _treeChanged;

    public List<Camera> Cameras { get; } = [];
    public HashSet<Collider> Colliders { get; } = [];

    /// <summary>Invalidates the drawing order after a drawable was added, removed or moved within the tree.</summary>
    public void Reorder() => _treeChanged = true;

    /// <summary>All drawables in the order in which this view draws them: by sorting order, then the farthest first, then as in the tree.</summary>
    public List<Drawable> InOrder(in View view)
    {
        var isSorted = !_treeChanged;
        if (_treeChanged)
            Collect();
        Drawable? before = null;
        foreach (var drawable in _drawables)
        {
            drawable.Distance = view.DistanceOf(drawable.Transform);
            isSorted = isSorted && (before is null || Compare(before, drawable) < 0);
            before = drawable;
        }
        if (!isSorted)
            _drawables.Sort(BackToFront);
        return _drawables;
    }

    /// <summary>Clears <see cref="Drawable.DrawnAt"/> of all objects, before a new picture is drawn.</summary>
    public void ClearDrawnAreas()
    {
        foreach (var drawable in _drawables)
            drawable.DrawnAt = SKRect.Empty;
    }

    void Collect()
    {
        _treeChanged = false;
        _drawables.Clear();
        foreach (var root in world.RootList)
            Collect(root);
    }

    void Collect(SceneObject sceneObject)
    {
        if (!sceneObject.Active)
            return;
        foreach (var component in sceneObject.ComponentList)
        {
            // Drawables on interface objects are drawn by the interface.
            if (component is not Drawable drawable || !drawable.State.HasFlag(ComponentState.Enabled) || sceneObject.Transform is RectTransform)
                continue;
            drawable.TreeOrder = _drawables.Count;
            _drawables.Add(drawable);
        }
        foreach (var child in sceneObject.ChildList)
            Collect(child);
    }

    static int Compare(Drawable a, Drawable b)
    {
        var order = a.SortingOrder.CompareTo(b.SortingOrder);
        if (order == 0)
            order = b.Distance.CompareTo(a.Distance);
        return order != 0 ? order : a.TreeOrder.CompareTo(b.TreeOrder);
    }
}
