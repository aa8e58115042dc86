namespace Engine.Interface;

/// <summary>Something that places its children, or fits itself to them.</summary>
public interface ILayoutGroup
{
    SceneObject Object { get; }

    void Arrange();
}

/// <summary>Has the groups arrange their children after a change, at the latest when a size or a position is read.</summary>
public static class Layout
{
    const int MostRounds = 10_000;

    static readonly List<ILayoutGroup> Due = [];
    static ILayoutGroup? _arranging;

    public static void Request(ILayoutGroup group)
    {
        if (group != _arranging && !Due.Contains(group))
            Due.Add(group);
    }

    public static void Settle()
    {
        if (Due.Count == 0 || _arranging != null)
            return;
        try
        {
            for (var round = 0; Due.Count > 0 && round < MostRounds; round++)
            {
                _arranging = TakeInnermost();
                if (!_arranging.Object.IsGone())
                    _arranging.Arrange();
            }
        }
        finally
        {
            _arranging = null;
            Due.Clear();
        }
    }

    /// <summary>The rectangle has another size or place: its own groups and those of its parent arrange again.</summary>
    internal static void Changed(RectTransform rect)
    {
        RequestGroupsOf(rect.Object);
        if (rect.Object.Parent is { } parent)
            RequestGroupsOf(parent);
    }

    internal static void RequestGroupsOf(SceneObject scene)
    {
        foreach (var component in scene.ComponentList)
            if (component is ILayoutGroup group)
                Request(group);
    }

    // Outer groups need the sizes that the inner ones come to.
    static ILayoutGroup TakeInnermost()
    {
        var innermost = 0;
        for (var i = 1; i < Due.Count; i++)
            if (Due[i].Object.Depth > Due[innermost].Object.Depth)
                innermost = i;
        var group = Due[innermost];
        Due.RemoveAt(innermost);
        return group;
    }
}
