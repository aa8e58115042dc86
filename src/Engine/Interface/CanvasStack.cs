namespace Engine.Interface;

/// <summary>All enabled canvases.</summary>
sealed class CanvasStack
{
    readonly List<Canvas> _all = [];
    readonly List<Canvas> _layers = [];

    /// <summary>Whether the object is active and drawn together with its parent, and not as a separate canvas.</summary>
    public static bool IsDrawnWithParent(SceneObject child) =>
        child.Active && (child.Get<Canvas>() is not { } canvas || canvas is { Enabled: true, SortingOrder: null });

    public void Add(Canvas canvas) => _all.Add(canvas);
    public void Remove(Canvas canvas) => _all.Remove(canvas);

    /// <summary>Returns the canvases that are drawn separately, from back to front.</summary>
    public List<Canvas> GetLayers()
    {
        _layers.Clear();
        foreach (var canvas in _all)
            if (canvas.IsLayer)
                _layers.Add(canvas);
        _layers.Sort(Compare);
        return _layers;
    }

    static int Compare(Canvas a, Canvas b)
    {
        var byNumber = (a.SortingOrder ?? 0).CompareTo(b.SortingOrder ?? 0);
        return byNumber != 0 ? byNumber : a.Object.CompareInTree(b.Object);
    }
}
