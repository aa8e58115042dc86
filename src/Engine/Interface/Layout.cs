namespace Engine.Interface;

/// <summary>Has the groups arrange their children after a change, at the latest when a size or a position is read.</summary>
public static class Layout
{
    const int MostRounds = 10_000;

    static readonly List<LayoutGroup> Due = [];
    static LayoutGroup? _arranging;

    /// <summary>Has everything arranged that is due.</summary>
    public static void Settle()
    {
        if (Due.Count == 0 || _arranging != null)
            return;
        for (var round = 0; Due.Count > 0; round++)
        {
            var group = TakeInnermost();
            if (round < MostRounds)
                Arrange(group);
            else
                Log.Error($"{group.Object.Path}: the layout never comes to rest");
        }
    }

    internal static void Request(LayoutGroup group)
    {
        if (group.IsDue || group == _arranging || !group.State.HasFlag(ComponentState.Enabled))
            return;
        group.IsDue = true;
        Due.Add(group);
    }

    internal static void RequestGroupsOf(SceneObject scene)
    {
        foreach (var component in scene.ComponentList)
            if (component is LayoutGroup group)
                Request(group);
    }

    /// <summary>
    /// The rectangle has another size, or its content would like another one: the parent's groups place it anew, and its
    /// own have other room.
    /// </summary>
    public static void Changed(RectTransform rect)
    {
        if (rect.Object.Parent is { } parent)
            RequestGroupsOf(parent);
        RequestInside(rect);
    }

    static void RequestInside(RectTransform rect)
    {
        RequestGroupsOf(rect.Object);
        foreach (var child in rect.Object.ChildList)
            if (child.Transform is RectTransform { Stretches: true } stretched)
                RequestInside(stretched);
    }

    static void Arrange(LayoutGroup group)
    {
        if (!group.State.HasFlag(ComponentState.Enabled))
            return;
        _arranging = group;
        World.Call(group, nameof(LayoutGroup.Arrange), static component => ((LayoutGroup)component).Arrange());
        _arranging = null;
    }

    // Outer groups need the sizes that the inner ones come to.
    static LayoutGroup TakeInnermost()
    {
        var innermost = 0;
        for (var i = 1; i < Due.Count; i++)
            if (Due[i].Object.Depth > Due[innermost].Object.Depth)
                innermost = i;
        var group = Due[innermost];
        Due.RemoveAt(innermost);
        group.IsDue = false;
        return group;
    }
}
