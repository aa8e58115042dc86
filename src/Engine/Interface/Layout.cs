namespace Engine.Interface;

/// <summary>Lets layout groups arrange their children after a change, at the latest when a size or position is read.</summary>
public static class Layout
{
    const int MaxRounds = 10_000;

    static readonly List<LayoutGroup> Due = [];
    static LayoutGroup? _arranging;

    /// <summary>Arranges all groups that need it.</summary>
    public static void Settle()
    {
        if (Due.Count == 0 || _arranging != null)
            return;
        for (var round = 0; Due.Count > 0; round++)
        {
            var group = TakeInnermost();
            if (round < MaxRounds)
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

    internal static void RequestGroupsOf(SceneObject sceneObject)
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup group)
                Request(group);
    }

    /// <summary>
    /// Requests a new layout after a rectangle or its preferred size has changed: from the groups of the parent,
    /// which place it, and from its own groups.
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

    // The innermost groups come first, as the outer ones need their sizes.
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
