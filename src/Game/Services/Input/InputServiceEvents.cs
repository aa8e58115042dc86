using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Windowing;

namespace Services.Input;

/// <summary>
/// Turns the input of mouse, pen and fingers on the board into gestures: clicks, drags, holds and pinches. It ignores input
/// over the interface. The game uses only the clicks, as the board's camera handles drags and pinches itself.
/// </summary>
public sealed class InputServiceEvents : Component
{
    const float MillimetresPerInch = 25.4f;

    /// <summary>The dots per inch of a screen that doesn't report them.</summary>
    const float DefaultDpi = 300;

    bool _isEnabled;
    bool _isPressed, _isDragging, _holdSent;

    /// <summary>Whether two fingers have touched the screen during the current press, so that it is no click.</summary>
    bool _suppressClickDueToMT;

    /// <summary>Whether two fingers touched the screen in the last frame.</summary>
    bool _mtActivePrev;

    Vector2 _downPos, _lastFramePos;

    /// <summary>The pressed point in the world; null without a camera.</summary>
    Vector3? _downWorldPos;

    /// <summary>
    /// The <see cref="Time.RealNow"/> of the press, to measure a hold. <see cref="PressTime"/> comes from another clock.
    /// </summary>
    double _heldSince;

    /// <summary>The tolerances for the current press, in pixels; the first one is squared.</summary>
    float _clickTolPxSqr, _dragStartPxComputed;

    /// <summary>
    /// Raised after a short press without much movement, with the position of what was pressed. That may have moved, as the board can
    /// glide during the press. All positions are in window pixels.
    /// </summary>
    public event Action<Vector2>? Clicked;

    /// <summary>Raised with the pointer's movement in pixels.</summary>
    public event Action<Vector2>? PointerDragged;

    /// <summary>
    /// Raised while two fingers touch the board. X is always 0. Y is the change of their distance as a share of the window's
    /// shorter side, negative when they move closer.
    /// </summary>
    public event Action<Vector2>? MultiTouch;

    /// <summary>Raised with true when a second finger touches the screen, and with false when less than two are left.</summary>
    public event Action<bool>? MultiTouchActiveChanged;

    /// <summary>
    /// Raised when a press has lasted for <see cref="HoldThreshold"/>, with the pointer's position. The game only needs to know
    /// that such a press is no click.
    /// </summary>
    public event Action<Vector2>? Pointer0HoldStarted;

    /// <summary>Raised when a press ends that was a hold, with the pointer's position.</summary>
    public event Action<Vector2>? Pointer0HoldEnded;

    /// <summary>
    /// Whether the component handles input as soon as it is enabled. Otherwise <see cref="Enable"/> has to be called.
    /// </summary>
    public bool EnabledAtStart { get; init; } = true;

    /// <summary>The longest press that can be a click, in seconds.</summary>
    public float ClickMaxDuration { get; init; } = 0.25f;

    /// <summary>Whether to use the tolerances in millimetres instead of those in pixels.</summary>
    public bool UsePhysicalUnits { get; init; } = true;

    public float ClickToleranceMM { get; init; } = 2;
    public float DragStartMM { get; init; } = 5.5f;
    public float ClickTolerancePx { get; init; } = 8;
    public float DragStartPx { get; init; } = 12;

    /// <summary>The time after which a press becomes a hold, in seconds.</summary>
    public float HoldThreshold { get; init; } = 0.35f;

    /// <summary>The factor by which the values of <see cref="MultiTouch"/> are multiplied.</summary>
    public float PinchScale { get; init; } = 1;

    /// <summary>The time of the last press on the board, as in <see cref="InputEvent.At"/>.</summary>
    public double PressTime { get; private set; }

    static InputRecord Input => App.Current.Input;

    public void Enable() => _isEnabled = true;
    public void Disable() => _isEnabled = false;

    /// <summary>Lets the component survive changes of the scene. The game doesn't need that: each scene has its own.</summary>
    public void Init()
    {
        Object.Root.SurvivesScenes = true;
        ResetGesture();
        (_mtActivePrev, _isEnabled) = (false, true);
    }

    public void DeInit()
    {
        _isEnabled = false;
        (Clicked, PointerDragged, MultiTouch) = (null, null, null);
        (MultiTouchActiveChanged, Pointer0HoldStarted, Pointer0HoldEnded) = (null, null, null);
    }

    public void ResetGesture() => (_isPressed, _isDragging, _holdSent) = (false, false, false);

    public float MmToPx(float millimetres) => millimetres * (Display.Dpi > 0 ? Display.Dpi : DefaultDpi) / MillimetresPerInch;

    public bool IsOverUI(Vector2 screenPosition) => App.Current.Pointer.IsOverInterface(screenPosition);

    protected override void OnEnabled() => _isEnabled = EnabledAtStart;

    protected override void OnFrame()
    {
        if (!_isEnabled)
            return;
        HandlePointer();
        HandlePinchAndMultiTouch();
    }

    /// <summary>
    /// Computes the tolerances in pixels. This is done at each press, because the window may have been moved to another screen.
    /// </summary>
    void RecalcThresholds()
    {
        var clickTolerance = UsePhysicalUnits ? MmToPx(ClickToleranceMM) : ClickTolerancePx;
        var dragStart = UsePhysicalUnits ? MmToPx(DragStartMM) : DragStartPx;
        _clickTolPxSqr = clickTolerance * clickTolerance;
        // A drag begins only where a click is no longer possible.
        _dragStartPxComputed = Math.Max(dragStart, clickTolerance + 1);
    }

    /// <summary>Handles the mouse, a pen or the first finger. There can be several clicks in a slow frame.</summary>
    void HandlePointer()
    {
        var pointer = App.Current.Pointer;
        foreach (var inputEvent in pointer.BoardEvents)
            if (inputEvent.Kind == InputKind.Press)
                Press(inputEvent);
            else
                Release(inputEvent);
        if (_isPressed)
            Hold(pointer.Position);
    }

    void HandlePinchAndMultiTouch()
    {
        var isActive = Input.Touches.Count >= 2;
        if (isActive != _mtActivePrev)
        {
            _mtActivePrev = isActive;
            MultiTouchActiveChanged?.Invoke(isActive);
            _suppressClickDueToMT |= isActive;
        }
        if (!isActive)
            return;
        var (first, second) = (Input.Touches[0], Input.Touches[1]);
        if (IsOverUI(first.Position) || IsOverUI(second.Position))
            return;
        var distance = Vector2.Distance(first.Position, second.Position);
        var distanceBefore = Vector2.Distance(first.Position - first.Movement, second.Position - second.Movement);
        MultiTouch?.Invoke(new(0, (distance - distanceBefore) / Math.Min(Display.Width, Display.Height) * PinchScale));
    }

    void Press(in InputEvent press)
    {
        ResetGesture();
        RecalcThresholds();
        _isPressed = true;
        _downPos = _lastFramePos = press.Position;
        _downWorldPos = Camera.Main?.WindowToWorld(new(press.Position, 0));
        PressTime = press.At;
        _heldSince = Time.RealNow;
        _suppressClickDueToMT = false;
    }

    void Hold(Vector2 position)
    {
        _isDragging |= Vector2.Distance(position, _downPos) >= _dragStartPxComputed;
        if (IsOverUI(position))
            return;
        if (_isDragging)
            Drag(position);
        if (_holdSent || Time.RealNow - _heldSince < HoldThreshold)
            return;
        _holdSent = true;
        Pointer0HoldStarted?.Invoke(position);
    }

    void Drag(Vector2 position)
    {
        if (position != _lastFramePos)
            PointerDragged?.Invoke(position - _lastFramePos);
        _lastFramePos = position;
    }

    void Release(in InputEvent release)
    {
        if (_isPressed && !IsOverUI(release.Position))
        {
            if (_holdSent)
                Pointer0HoldEnded?.Invoke(release.Position);
            else if (IsClick(release))
                Clicked?.Invoke(FindDownPos());
        }
        ResetGesture();
    }

    /// <summary>Returns the window position at which the pressed point of the board is now.</summary>
    Vector2 FindDownPos() => _downWorldPos is { } point && Camera.Main?.WorldToWindow(point) is { } now ? new(now.X, now.Y) : _downPos;

    bool IsClick(in InputEvent release) =>
        !_suppressClickDueToMT
        && !_isDragging
        && !release.IsCancelled
        && release.At - PressTime <= ClickMaxDuration
        && Vector2.DistanceSquared(release.Position, _downPos) <= _clickTolPxSqr;
}
