using System.Diagnostics.CodeAnalysis;
using Engine.Interface;

namespace Engine;

/// <summary>
/// An object of the scene, with a name, a place in the tree, and components that define what it is. Later siblings are drawn over
/// earlier ones. A tree can be built outside the scene; its components are called once it is added to the scene.
/// </summary>
public sealed class SceneObject
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];

    public SceneObject(string name = "Object", bool rect = false)
    {
        Name = name;
        Transform = rect ? new RectTransform(this) : new Transform(this);
    }

    /// <summary>Creates the object of a component that was created without one.</summary>
    internal SceneObject(Component component) : this(component.GetType().Name, component.NeedsRect) => _components.Add(component);

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>The key of the template that this object is the root of; empty for all others.</summary>
    public string TemplateKey { get; internal set; } = "";

    /// <summary>The layer from 0 to 31, by which hit tests select objects.</summary>
    public int Layer { get; set; }

    /// <summary>Whether the object stays when another scene is loaded. This only affects roots.</summary>
    public bool SurvivesScenes { get; set; }

    public Transform Transform { get; }
    public RectTransform Rect => (RectTransform)Transform;

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;

    /// <summary>The ancestor without a parent, or the object itself if it has no parent.</summary>
    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>The world that the object is in; null while the tree is still being built.</summary>
    public World? World { get; private set; }

    /// <summary>Whether the object itself is active, regardless of its parents.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value || IsDestroyed)
                return;
            field = value;
            Redrawing.Request(this);
            if (Parent != null)
                Layout.RequestGroupsOf(Parent);
            if (Parent is null || Parent.IsActiveInTree)
                World?.ActivityChanged(this);
        }
    } = true;

    /// <summary>Whether the object is in the scene, and active together with all its parents.</summary>
    public bool IsActiveInTree => Active && !IsDestroyed && World != null && (Parent is null || Parent.IsActiveInTree);

    /// <summary>The number of ancestors.</summary>
    public int Depth => Parent is null ? 0 : Parent.Depth + 1;

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            World?.Scenery.Reorder();
            // Resting objects are drawn from a cached picture, which is only updated for those that have moved.
            Transform.Moved();
            if (Parent != null)
                Layout.RequestGroupsOf(Parent);
        }
    }

    /// <summary>The names of all objects from the root to this one, separated by slashes.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The number of times that the object has become inactive, by itself or with a parent.</summary>
    internal int TimesDeactivated { get; private set; }

    internal bool IsDestroyed { get; set; }
    internal List<SceneObject> ChildList => _children;
    internal List<Component> ComponentList => _components;

    List<SceneObject>? Siblings => Parent?._children ?? World?.RootList;

    public void MoveToFront() => SiblingIndex = int.MaxValue;
    public void MoveToBack() => SiblingIndex = 0;

    public T Add<T>(T component) where T : Component
    {
        component.Attach(this);
        _components.Add(component);
        World?.ComponentAdded(component);
        Redrawing.Request(this);
        return component;
    }

    public SceneObject Add(SceneObject child)
    {
        child.SetParent(this, keepPose: false);
        return child;
    }

    /// <summary>Removes a component from the object and destroys it.</summary>
    public void Remove(Component component)
    {
        if (component.State.HasFlag(ComponentState.Destroyed) || !_components.Remove(component))
            return;
        World.Destroy(component);
    }

    /// <summary>Moves the object to another parent, or to the roots of its scene if that is null.</summary>
    /// <param name="keepPose">Whether to keep the pose in the world instead of the one relative to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepPose = true)
    {
        if (parent == Parent || IsDestroyed)
            return;
        if (parent is { IsDestroyed: true } || parent != null && parent.IsWithin(this))
            throw new InvalidOperationException($"\"{Path}\" can't become a child of \"{parent.Path}\"");
        var (position, rotation, scale) = keepPose ? (Transform.Position, Transform.Rotation, Transform.WorldScale) : default;
        var wasActive = IsActiveInTree;
        var previousWorld = World;
        var world = parent is null ? World : parent.World;

        if (Parent != null)
            Layout.RequestGroupsOf(Parent);
        Detach();
        Parent = parent;
        parent?._children.Add(this);
        if (parent is null)
            world?.RootList.Add(this);

        if (keepPose)
        {
            Transform.LocalScale = parent is null ? scale : scale / Maths.WithoutZeros(parent.Transform.WorldScale);
            Transform.Rotation = rotation;
            Transform.Position = position;
        }
        Transform.Moved();
        if (Transform is RectTransform rect)
            Layout.Changed(rect);
        Enter(world);
        world?.Scenery.Reorder();
        // Only an object in a world can be active, so one of the two worlds exists.
        if (wasActive != IsActiveInTree)
            (world ?? previousWorld)!.ActivityChanged(this);
    }

    /// <summary>Returns the first component of this type on the object itself, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T wanted)
                return wanted;
        return null;
    }

    /// <summary>Returns the first component of this type on the object or its descendants, depth first, or null.</summary>
    public T? Find<T>(bool inactiveToo = false) where T : class
    {
        if (!Active && !inactiveToo)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
            if (child.Find<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    /// <summary>Adds all components of this type on the object and its descendants to a list, depth first.</summary>
    public void FindAll<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        if (!Active && !inactiveToo)
            return;
        foreach (var component in _components)
            if (component is T wanted)
                into.Add(wanted);
        foreach (var child in _children)
            child.FindAll(into, inactiveToo);
    }

    public List<T> FindAll<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        FindAll(found, inactiveToo);
        return found;
    }

    /// <summary>Returns the component of this type on the object or its nearest ancestor that has one, or null.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Returns the first descendant with this name, depth first, or null.</summary>
    public SceneObject? FindNamed(string name, bool ignoreCase = false)
    {
        foreach (var child in _children)
        {
            if (string.Equals(child.Name, name, ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal))
                return child;
            if (child.FindNamed(name, ignoreCase) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Whether this is the other object itself or one of its descendants.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other)
                return true;
        return false;
    }

    /// <summary>Compares the order of two objects in the tree, depth first. The result is negative if this one is first.</summary>
    public int CompareInTree(SceneObject other)
    {
        var (mine, its) = (this, other);
        for (var steps = Depth - other.Depth; steps > 0; steps--)
            mine = mine.Parent!;
        for (var steps = other.Depth - Depth; steps > 0; steps--)
            its = its.Parent!;
        if (mine == its)
            return Depth.CompareTo(other.Depth);
        while (mine.Parent != its.Parent)
            (mine, its) = (mine.Parent!, its.Parent!);
        return mine.SiblingIndex.CompareTo(its.SiblingIndex);
    }

    /// <summary>Destroys the object and all its children immediately.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        World.Destroy(this);
        var parent = Parent;
        Detach();
        if (parent != null)
            Layout.RequestGroupsOf(parent);
        Redrawing.Request(this);
    }

    public override string ToString() => Path;

    /// <summary>Sets the world of the object and its descendants.</summary>
    internal void Enter(World? world)
    {
        if (World == world)
            return;
        World = world;
        foreach (var child in _children)
            child.Enter(world);
    }

    internal void CountDeactivation()
    {
        TimesDeactivated++;
        foreach (var child in _children)
            child.CountDeactivation();
    }

    void Detach()
    {
        if (Parent != null)
            Parent._children.Remove(this);
        else
            World?.RootList.Remove(this);
    }
}

/// <summary>Tests whether an object or component is null or destroyed, for example after a wait.</summary>
public static class Gone
{
    public static bool IsGone([NotNullWhen(false)] this SceneObject? sceneObject) => sceneObject is null || sceneObject.IsDestroyed;

    public static bool IsGone([NotNullWhen(false)] this Component? component) =>
        component is null || component.State.HasFlag(ComponentState.Destroyed);
}
