using Engine.Interface;

namespace Engine;

/// <summary>
/// A piece of an object's behaviour or looks. Its calls come in the order in which they stand here; what it doesn't
/// override costs nothing. An error in one call is logged and stops nothing else.
/// </summary>
public abstract class Component
{
    static readonly CancellationToken Cancelled = new(canceled: true);

    SceneObject? _object;
    CancellationTokenSource? _destroyed, _disabled;

    /// <summary>The object it belongs to. A component that was made without one gets its own.</summary>
    public SceneObject Object => _object ??= new SceneObject(this);

    public Transform Transform => Object.Transform;

    /// <summary>The object's rectangle; only objects of the interface have one.</summary>
    public RectTransform Rect => Object.Rect;

    /// <summary>Switched on by itself. It runs when its object is active too.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redrawing.Request();
            _object?.World?.RefreshEnabled(this);
        }
    } = true;

    /// <summary>Switched on, and so are its object and all parents.</summary>
    public bool IsRunning => Enabled && _object is { IsActiveInTree: true };

    /// <summary>Cancelled when the component is destroyed.</summary>
    public CancellationToken DestroyToken => State.HasFlag(ComponentState.Destroyed) ? Cancelled : (_destroyed ??= new()).Token;

    /// <summary>Cancelled when the component is disabled next; each time of being enabled has a token of its own.</summary>
    public CancellationToken DisableToken => State.HasFlag(ComponentState.Enabled) ? (_disabled ??= new()).Token : Cancelled;

    internal ComponentState State { get; set; }

    /// <summary>Whether an object made for this component belongs to the interface.</summary>
    internal virtual bool NeedsRect => false;

    /// <summary>Begins to run, before the enabled call: the engine's own kinds are noted here where the scene looks for them.</summary>
    internal virtual void Join(World world) { }

    /// <summary>Runs no longer.</summary>
    internal virtual void Leave(World world) { }

    /// <summary>Once, as soon as the object is active in the scene for the first time.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Once, before the first frame or late call.</summary>
    protected internal virtual void OnStarted() { }

    /// <summary>Every frame while it runs.</summary>
    protected internal virtual void OnFrame() { }

    /// <summary>Every frame, after all frame calls, tweens and tasks.</summary>
    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnApplicationPause(bool paused) { }

    protected internal virtual void OnApplicationFocus(bool focused) { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Destroys the component alone; the object stays.</summary>
    public void Destroy() => Object.Remove(this);

    public override string ToString() => $"{_object?.Path} ({GetType().Name})";

    /// <summary>One that has the same values, belongs to no object yet and has had no calls.</summary>
    internal Component Copy()
    {
        var copy = (Component)MemberwiseClone();
        (copy._object, copy._destroyed, copy._disabled, copy.State) = (null, null, null, ComponentState.None);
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
