using Engine.Tweens;

namespace Engine.Interface;

/// <summary>
/// An interface element that the player can use. It has no appearance of its own: its children show its state
/// by handling <see cref="StateChanged"/>.
/// </summary>
public abstract class Control : UiComponent, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float GrowSeconds = 0.1f;

    bool _isHeld, _isUnderPointer;
    Tween? _growing;

    /// <summary>The <see cref="Time.RealNow"/> of the last click that the control took.</summary>
    double _usedAt = double.NegativeInfinity;

    protected Control() => TakesRays = true;

    /// <summary>
    /// Raised when <see cref="IsPressed"/> or <see cref="Interactable"/> changes, when a slider or toggle gets another value, and when the
    /// player begins or ends editing a text field.
    /// </summary>
    public event Action? StateChanged;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>Whether a click can undo the one before, as on a switch. The second half of a double click is then ignored.</summary>
    public bool IsSwitch { get; init; }

    /// <summary>Whether the control is held down, with the pointer still over it.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The <see cref="Time.RealNow"/> of the frame in which the control last became active.</summary>
    internal double ShownAt { get; private set; }

    /// <summary>How far the control is enlarged because the pointer is over it, from 0 to 1.</summary>
    internal float Growth { get; private set => Redrawing.Set(ref field, value); }

    /// <summary>Whether the control is enlarged while the pointer is over it.</summary>
    private protected virtual bool GrowsUnderPointer => false;

    /// <summary>Whether the control and all groups around it are interactable.</summary>
    public bool CanBeUsed
    {
        get
        {
            for (var at = Object; at != null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
                    return false;
            return Interactable;
        }
    }

    internal override void Join(World world) => ShownAt = Time.RealNow;

    public virtual void OnPointerDown(PointerEvent pointer) => SetPointer(isHeld: CanBeUsed, isUnderPointer: true);
    public virtual void OnPointerUp(PointerEvent pointer) => SetPointer(isHeld: false, _isUnderPointer);
    public virtual void OnPointerEnter(PointerEvent pointer) => SetPointer(_isHeld, isUnderPointer: true);
    public virtual void OnPointerExit(PointerEvent pointer) => SetPointer(_isHeld, isUnderPointer: false);

    protected internal override void OnDisabled() => SetPointer(isHeld: false, isUnderPointer: false);

    /// <summary>Returns whether the control takes a click now, and reports it if so.</summary>
    private protected bool TryUse()
    {
        var isDoubleClick = Time.RealNow - _usedAt < PressSeries.ReactionSeconds;
        if (!CanBeUsed || IsSwitch && isDoubleClick)
            return false;
        _usedAt = Time.RealNow;
        App.Current.Pointer.RaiseUsed(this);
        return true;
    }

    /// <summary>Raises <see cref="StateChanged"/>.</summary>
    protected void ShowState() => StateChanged.Raise(this);

    void SetPointer(bool isHeld, bool isUnderPointer)
    {
        if (_isUnderPointer != isUnderPointer && GrowsUnderPointer)
            GrowTo(isUnderPointer && CanBeUsed ? 1 : 0);
        (_isHeld, _isUnderPointer) = (isHeld, isUnderPointer);
        if (IsPressed == (isHeld && isUnderPointer))
            return;
        IsPressed = !IsPressed;
        ShowState();
    }

    void GrowTo(float end)
    {
        _growing?.End();
        if (IsRunning)
            _growing = Tween.Float(() => Growth, growth => Growth = growth, end, GrowSeconds).Ease(Ease.OutQuad).Real().LinkTo(this);
        else
            Growth = end;
    }
}
