using Engine.Interface;

namespace Engine;

/// <summary>
/// A part of an object's behaviour or appearance. Its callbacks are called in the order in which they are declared here; those
/// that aren't overridden cost nothing. An exception in one of them is logged and stops nothing else.
/// </summary>
public abstract class Component
{
    static readonly CancellationToken Cancelled = new(canceled: true);

    SceneObject? _object;
    CancellationTokenSource? _destroyed, _disabled;

    /// <summary>The object that the component belongs to. A component that was created without one gets its own.</summary>
    public SceneObject Object => _object ??= new SceneObject(this);

    public Transform Transform => Object.Transform;

    /// <summary>The object's rectangle; only objects of the interface have one.</summary>
    public RectTransform Rect => Object.Rect;

    /// <summary>Whether the component itself is enabled. It only runs if its object is active too.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (_object is null)
                return;
            Redrawing.Request(_object);
            _object.World?.RefreshEnabled(this);
        }
    } = true;

    /// <summary>Whether the component is enabled, and its object and all parents are active.</summary>
    public bool IsRunning => Enabled && _object is { IsActiveInTree: true };

    /// <summary>Cancelled when the component is destroyed.</summary>
    public CancellationToken DestroyToken => State.HasFlag(ComponentState.Destroyed) ? Cancelled : (_destroyed ??= new()).Token;

    /// <summary>Cancelled when the component is next disabled. Each time it is enabled, there is a new token.</summary>
    public CancellationToken DisableToken => State.HasFlag(ComponentState.Enabled) ? (_disabled ??= new()).Token : Cancelled;

    internal ComponentState State { get; set; }

    /// <summary>Whether an object that is created for this component has a rectangle, like all objects of the interface.</summary>
    internal virtual bool NeedsRect => false;

    /// <summary>Called before <see cref="OnEnabled"/>. The engine's own components register with the scene here.</summary>
    internal virtual void Join(World world) { }

    /// <summary>Called before <see cref="OnDisabled"/>, to undo <see cref="Join"/>.</summary>
    internal virtual void Leave(World world) { }

    /// <summary>Called once, as soon as the object is active in the scene for the first time.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Called once, before the first <see cref="OnFrame"/> or <see cref="OnLateFrame"/>.</summary>
    protected internal virtual void OnStarted() { }

    /// <summary>Called every frame while the component runs.</summary>
    protected internal virtual void OnFrame() { }

    /// <summary>Called every frame, after <see cref="OnFrame"/> of all components, the tweens and the tasks.</summary>
    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnApplicationPause(bool paused) { }

    protected internal virtual void OnApplicationFocus(bool focused) { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Destroys the component alone; the object stays.</summary>
    public void Destroy() => Object.Remove(this);

    public override string ToString() => $"{_object?.Path} ({GetType().Name})";

    /// <summary>Returns a component with the same values, which belongs to no object yet and has had no calls.</summary>
    internal Component Copy()
    {
        var copy = (Component)MemberwiseClone();
        copy._object = null;
        copy._destroyed = null;
        copy._disabled = null;
        copy.State = ComponentState.None;
        return copy;
    }

    internal void Attach(SceneObject to)
    {
        if (_object != null)
            throw new InvalidOperationException($"{GetType().Name} belongs to \"{_object.Name}\" already");
        _object = to;
    }

    internal void CancelDisableToken()
    {
        var source = _disabled;
        _disabled = null;
        source?.Cancel();
    }

    internal void CancelDestroyToken() => _destroyed?.Cancel();
}

[Flags]
enum ComponentState { None = 0, Created = 1, Enabled = 2, Started = 4, Destroyed = 8 }
