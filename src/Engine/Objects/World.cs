using System.Reflection;
using Engine.Drawing;

namespace Engine;

/// <summary>Holds all objects of the scene and calls their components.</summary>
public sealed class World
{
    static readonly Dictionary<Type, Calls> CallsOfTypes = [];

    readonly CallList _frame = new(component => component.OnFrame(), nameof(Component.OnFrame));
    readonly CallList _lateFrame = new(component => component.OnLateFrame(), nameof(Component.OnLateFrame));
    readonly List<Component> _toStart = [];

    public World() => Scenery = new(this);

    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Lines drawn over the world for a single frame.</summary>
    public FrameLines Lines { get; } = new();

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>The cameras, drawables and colliders of the scene.</summary>
    internal Scenery Scenery { get; }

    /// <summary>Puts a tree into the scene as a root; its components get their first calls before this returns.</summary>
    public SceneObject Add(SceneObject root)
    {
        if (root.World != null || root.Parent != null)
            throw new InvalidOperationException($"\"{root.Path}\" is in a tree already");
        RootList.Add(root);
        root.Enter(this);
        ActivityChanged(root);
        Redrawing.Request(root);
        return root;
    }

    public T Add<T>(T component) where T : Component
    {
        Add(component.Object);
        return component;
    }

    /// <summary>Destroys the old scene, except for roots that survive scenes, and then adds the new one.</summary>
    public void Replace(SceneObject scene)
    {
        foreach (var root in RootList.ToArray())
            if (!root.SurvivesScenes)
                root.Destroy();
        Add(scene);
    }

    /// <summary>Returns the first component of this type in the scene, or null.</summary>
    public T? Find<T>(bool inactiveToo = false) where T : class
    {
        foreach (var root in RootList)
            if (root.Find<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    public List<T> FindAll<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in RootList)
            root.FindAll(found, inactiveToo);
        return found;
    }

    /// <summary>Starts all components that have been enabled for the first time.</summary>
    internal void StartNew()
    {
        // Starting a component may add others, which are started in the same pass.
        for (var i = 0; i < _toStart.Count; i++)
        {
            var component = _toStart[i];
            if (!component.State.HasFlag(ComponentState.Enabled) || component.State.HasFlag(ComponentState.Started))
                continue;
            component.State |= ComponentState.Started;
            Call(component, nameof(Component.OnStarted), static c => c.OnStarted());
        }
        _toStart.Clear();
    }

    internal void CallFrame() => _frame.Run();
    internal void CallLateFrame() => _lateFrame.Run();

    internal void ApplicationPaused(bool paused)
    {
        foreach (var component in FindAll<Component>())
            Call(component, nameof(Component.OnApplicationPause), c => c.OnApplicationPause(paused));
    }

    internal void ApplicationFocused(bool focused)
    {
        foreach (var component in FindAll<Component>())
            Call(component, nameof(Component.OnApplicationFocus), c => c.OnApplicationFocus(focused));
    }

    internal void ComponentAdded(Component component)
    {
        if (!component.Object.IsActiveInTree)
            return;
        Create(component);
        RefreshEnabled(component);
    }

    /// <summary>
    /// Creates, enables or disables the components of an object and its children after it has become active or inactive.
    /// </summary>
    internal void ActivityChanged(SceneObject sceneObject)
    {
        if (!sceneObject.IsActiveInTree)
            sceneObject.CountDeactivation();       // so that linked tweens end, even if it is active again by the next frame
        using var loan = Borrowed<List<Component>, Component>.Take(out var components);
        sceneObject.FindAll(components, inactiveToo: true);
        if (sceneObject.IsActiveInTree)
            foreach (var component in components)
                Create(component);
        foreach (var component in components)
            RefreshEnabled(component);
    }

    internal void RefreshEnabled(Component component)
    {
        var runs = component.IsRunning && component.State.HasFlag(ComponentState.Created) && !component.IsGone();
        if (runs == component.State.HasFlag(ComponentState.Enabled))
            return;
        if (runs)
            Enable(component);
        else
            Disable(component);
    }

    internal static void Destroy(SceneObject sceneObject)
    {
        var components = sceneObject.FindAll<Component>(inactiveToo: true);
        foreach (var component in components)
            if (component.State.HasFlag(ComponentState.Enabled))
                component.Object.World!.Disable(component);
        foreach (var component in components)
            EndComponent(component);
        MarkDestroyed(sceneObject);
    }

    internal static void Destroy(Component component)
    {
        if (component.State.HasFlag(ComponentState.Enabled))
            component.Object.World!.Disable(component);
        EndComponent(component);
        Redrawing.Request();
    }

    internal static void Call(Component component, string name, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{component.Object.Path} ({component.GetType().Name}.{name})");
        }
    }

    static void Create(Component component)
    {
        if (component.State != ComponentState.None || !component.Object.IsActiveInTree)
            return;
        component.State = ComponentState.Created;
        Call(component, nameof(Component.OnCreated), static c => c.OnCreated());
    }

    void Enable(Component component)
    {
        component.State |= ComponentState.Enabled;
        component.Join(this);
        var calls = CallsOf(component);
        if (calls.HasFlag(Calls.Frame))
            _frame.Add(component);
        if (calls.HasFlag(Calls.LateFrame))
            _lateFrame.Add(component);
        if (!component.State.HasFlag(ComponentState.Started))
            _toStart.Add(component);
        Call(component, nameof(Component.OnEnabled), static c => c.OnEnabled());
    }

    void Disable(Component component)
    {
        component.State &= ~ComponentState.Enabled;
        component.Leave(this);
        var calls = CallsOf(component);
        if (calls.HasFlag(Calls.Frame))
            _frame.Remove(component);
        if (calls.HasFlag(Calls.LateFrame))
            _lateFrame.Remove(component);
        Call(component, nameof(Component.OnDisabled), static c => c.OnDisabled());
        Call(component, nameof(Component.DisableToken), static c => c.CancelDisableToken());
    }

    static void EndComponent(Component component)
    {
        if (component.State.HasFlag(ComponentState.Destroyed))
            return;
        var wasCreated = component.State.HasFlag(ComponentState.Created);
        component.State |= ComponentState.Destroyed;
        if (wasCreated)
            Call(component, nameof(Component.OnDestroyed), static c => c.OnDestroyed());
        Call(component, nameof(Component.DestroyToken), static c => c.CancelDestroyToken());
    }

    static void MarkDestroyed(SceneObject sceneObject)
    {
        sceneObject.IsDestroyed = true;
        foreach (var child in sceneObject.ChildList)
            MarkDestroyed(child);
    }

    static Calls CallsOf(Component component)
    {
        var type = component.GetType();
        if (!CallsOfTypes.TryGetValue(type, out var calls))
            CallsOfTypes[type] = calls = (Overrides(type, nameof(Component.OnFrame)) ? Calls.Frame : 0)
                                       | (Overrides(type, nameof(Component.OnLateFrame)) ? Calls.LateFrame : 0);
        return calls;
    }

    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);

    /// <summary>The callbacks that a type overrides, of those that are called every frame.</summary>
    [Flags]
    enum Calls { Frame = 1, LateFrame = 2 }

    /// <summary>
    /// The components that override a callback which is called every frame. Components can be added and removed during the calls.
    /// </summary>
    sealed class CallList(Action<Component> call, string name)
    {
        readonly List<Component?> _components = [];
        bool _hasHoles;

        public void Add(Component component) => _components.Add(component);

        public void Remove(Component component)
        {
            var index = _components.IndexOf(component);
            if (index < 0)
                return;
            _components[index] = null;
            _hasHoles = true;
        }

        public void Run()
        {
            for (var i = 0; i < _components.Count; i++)
                if (_components[i] is { } component && component.State.HasFlag(ComponentState.Started))
                    Call(component, name, call);
            if (!_hasHoles)
                return;
            _components.RemoveAll(static component => component is null);
            _hasHoles = false;
        }
    }
}
