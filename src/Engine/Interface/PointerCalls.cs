using System.Numerics;
using Engine.Windowing;

namespace Engine.Interface;

/// <summary>Finds the elements under the pointer and calls their pointer methods, in the order of the player's actions.</summary>
public sealed class PointerCalls
{
    /// <summary>How far a pressed pointer may move before a click becomes a drag, in canvas units.</summary>
    internal const float ClickRadius = 20;

    readonly CanvasStack _canvases;
    readonly List<SceneObject> _hits = [];
    readonly List<InputEvent> _boardEvents = [];
    readonly Attention _attention = new();
    readonly PressSeries _series;

    bool _isPositionKnown, _isDragging;
    Vector2 _draggedTo, _pressedAt;
    int? _finger;

    /// <summary>The <see cref="InputEvent.At"/> of the last press that stopped a fast list; negative infinity before the first.</summary>
    double _listStoppedAt = double.NegativeInfinity;

    // The objects that receive the calls are determined when the pointer enters or presses, because a change of appearance in
    // response may remove the object that was hit.
    SceneObject? _entered, _toExit;
    SceneObject? _toRelease, _toClick, _toDrag;

    /// <summary>The object that has handled the press; if none has, the one that the release will click.</summary>
    SceneObject? _pressed;

    /// <summary>The point of <see cref="_toClick"/> that was pressed, in its own space.</summary>
    Vector2 _pointToClick;

    /// <summary>The control that was used last; null if the board has been pressed since.</summary>
    Control? _lastUsed;

    /// <summary>Raised when the player clicks a button or toggle that can be used, just before it reacts.</summary>
    public event Action<Control>? Used;

    /// <summary>Raised when the player presses the Escape key to leave full screen.</summary>
    public event Action? FullScreenLeft;

    /// <summary>The enabled keyboard focuses; the last one receives the keys.</summary>
    internal List<KeyboardFocus> KeyboardFocuses { get; } = [];

    /// <summary>The text field that is being edited, or null.</summary>
    internal TextField? Editing { get; set; }

    internal PointerCalls(CanvasStack canvases)
    {
        _canvases = canvases;
        _series = new(_attention, point => FindTarget(FindUppermost(point)));
    }

    /// <summary>The position of the mouse or the first finger, in window pixels.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Whether the pointer is still where the last press was, or as close as a hand keeps it during a click.</summary>
    bool IsAtPress => Vector2.Distance(Position, _pressedAt) <= ClickRadius * Canvas.PixelsPerUnit;

    /// <summary>Whether the player has used the same control twice in a row, with no press on the board in between.</summary>
    public bool IsSameControlAgain { get; private set; }

    /// <summary>Returns whether the board behind the interface takes taps now. It always does unless the game sets this.</summary>
    public Func<bool> CanUseBoard { get; set; } = static () => true;

    /// <summary>
    /// Returns whether the Escape key leaves full screen now if it clicks no button. It always does unless the game sets this.
    /// </summary>
    public Func<bool> CanLeaveFullScreen { get; set; } = static () => true;

    /// <summary>Whether an interface element is at this point, so that a press there isn't meant for the board.</summary>
    public bool IsOverInterface(Vector2 windowPoint) => FindUppermost(windowPoint) != null;

    /// <summary>
    /// The presses of this frame that are meant for the board, and all releases, in order. Use this instead of testing what is
    /// under the pointer now: the element that was pressed may have disappeared.
    /// </summary>
    public IReadOnlyList<InputEvent> BoardEvents => _boardEvents;

    /// <summary>Adds all objects that the pointer can hit at this point to a list, the uppermost first.</summary>
    public void HitAll(Vector2 windowPoint, List<SceneObject> into) => RayHits.Find(_canvases, windowPoint, into);

    internal void RaiseUsed(Control control)
    {
        _series.NoteUse();
        IsSameControlAgain = control == _lastUsed;
        _lastUsed = control;
        Used.Raise(control, control);
    }

    internal void Run(InputRecord input)
    {
        _boardEvents.Clear();
        for (var i = 0; i < input.Events.Count; i++)
            Handle(input.Events[i]);
        for (var i = 0; i < input.Touches.Count; i++)
            Handle(input.Touches[i]);
        // Something else may have moved under a resting pointer.
        var hit = FindUppermost(Position);
        if (_isPositionKnown)
            Enter(hit);
        Notice(hit);
        input.EditedTextArea = Editing is { } field ? new PlacedRect(field.Label.Rect).Bounds(around: 0) : null;
    }

    void Handle(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Move:
                Move(happened.Position);
                break;
            case InputKind.Press:
                Move(happened.Position);
                Press(happened);
                break;
            case InputKind.Release:
                Move(happened.Position);
                if (happened.IsCancelled)
                    _toClick = null;
                Release();
                _boardEvents.Add(happened);
                break;
            case InputKind.Wheel:
                Move(happened.Position);
                Call<IWheel>(FindHandler<IWheel>(FindUppermost(Position)), new(Position, Wheel: happened.Amount), static (handler, pointer) => handler.OnWheel(pointer));
                break;
            case InputKind.Text:
                Editing?.Write(happened.Text);
                break;
            case InputKind.Key when Editing != null:
                Editing.Press(happened);
                if (happened.Key == Key.Tab)
                    KeyboardFocuses.LastOrDefault()?.Press(happened);
                break;
            case InputKind.Key when happened.Key == Key.Escape:
                var isUsed = KeyboardFocuses.LastOrDefault()?.RaiseEscaped() == true || ClickUppermost(static button => button.TakesEscape);
                if (!isUsed && !_series.HasJustUsed && CanLeaveFullScreen())
                    FullScreenLeft.Raise(this);
                break;
            case InputKind.Key when happened.Key == Key.Enter && KeyboardFocuses.Count == 0:
                ClickUppermost(static button => button.TakesEnter);
                break;
            case InputKind.Key:
                KeyboardFocuses.LastOrDefault()?.Press(happened);
                break;
            case InputKind.KeyRelease when happened.Key is Key.Enter or Key.Space:
                // A screen that has opened since the key was pressed cancels the click.
                for (var i = 0; i < KeyboardFocuses.Count - 1; i++)
                    KeyboardFocuses[i].Release(clicks: false);
                KeyboardFocuses.LastOrDefault()?.Release(clicks: true);
                break;
        }
    }

    /// <summary>
    /// Clicks the button that takes the key and isn't covered, unless the player can't have seen it yet. Returns false if there is none.
    /// </summary>
    bool ClickUppermost(Func<Button, bool> takesKey)
    {
        foreach (var button in App.Current.World.FindAll<Button>())
        {
            if (!takesKey(button) || FindHandler<IPointerClick>(FindUppermost(button.Rect.Middle)) != button.Object)
                continue;
            if (Time.RealNow - button.ShownAt >= PressSeries.ReactionSeconds)
                button.OnPointerClick(new(Position));
            return true;
        }
        return false;
    }

    /// <summary>Treats the first finger as the pointer. The interface ignores all others.</summary>
    void Handle(in TouchPoint touch)
    {
        if (_finger == null && touch.Phase == TouchPhase.Began)
        {
            _finger = touch.Id;
            Handle(new InputEvent(InputKind.Press, touch.Position) { At = touch.At });
        }
        if (_finger != touch.Id)
            return;
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled))
        {
            Move(touch.Position);
            return;
        }
        Handle(new InputEvent(InputKind.Release, touch.Position) { At = touch.At, IsCancelled = touch.Phase == TouchPhase.Cancelled });
        Leave();
        _finger = null;
    }

    void Move(Vector2 to)
    {
        _isPositionKnown = true;
        Position = to;
        _series.Follow(to);
        Enter(FindUppermost(Position));
        if (_toDrag != null)
            Drag();
    }

    /// <summary>Updates what the player can have noticed under the pointer, and returns the object that a press would click.</summary>
    SceneObject? Notice(SceneObject? hit)
    {
        var target = FindTarget(hit);
        _attention.Update(target, canBeUsed: target == null ? CanUseBoard() : target.Get<Control>() is not { CanBeUsed: false });
        return target;
    }

    void Leave()
    {
        _isPositionKnown = false;
        Enter(null);
    }

    void Enter(SceneObject? hit)
    {
        var toEnter = FindHandler<IPointerEnter>(hit);
        var toExit = FindHandler<IPointerExit>(hit);
        if (toExit != _toExit)
            Call<IPointerExit>(_toExit, new(Position), static (handler, pointer) => handler.OnPointerExit(pointer));
        _toExit = toExit;
        if (toEnter == _entered)
            return;
        _entered = toEnter;
        Call<IPointerEnter>(toEnter, new(Position), static (handler, pointer) => handler.OnPointerEnter(pointer));
    }

    void Press(in InputEvent press)
    {
        // The release of the previous press may have been lost outside the window.
        _toClick = null;
        Release();
        var hit = FindUppermost(Position);
        // Ends the editing before the press is reported, so that its handlers find the finished text.
        if (Editing is { } field && hit?.IsWithin(field.Object) != true)
            field.EndEditing();
        KeyboardFocuses.LastOrDefault()?.ContinueFrom(hit?.FindAbove<Control>());
        _toDrag = FindHandler<IDrag>(hit);
        _draggedTo = _pressedAt = Position;
        // A button may have just appeared under the second press of a double-click. The press then doesn't click it, but can still
        // begin the drag that was prepared above.
        var isMeantForHit = _series.IsMeantFor(Notice(hit), press);
        var canAim = StopLists(hit, press);
        // The player can't have aimed at a slider in the list either, so a drag that begins there throws the list again.
        if (!canAim)
            _toDrag = FindHandler<ScrollView>(hit);
        if (!isMeantForHit || !canAim)
            return;
        if (hit == null)
        {
            _boardEvents.Add(press);
            _lastUsed = null;
        }
        _toRelease = FindHandler<IPointerUp>(hit);
        _toClick = FindHandler<IPointerClick>(hit);
        // Players who press a price before they can pay haven't read it, however long they hold the button.
        if (_toClick?.Get<Button>() is { IsCostly: true, CanBeUsed: false })
            _toClick = null;
        _pointToClick = _toClick?.Rect.FromWindow(Position) ?? default;
        _pressed = FindHandler<IPointerDown>(hit) ?? _toClick;
        Call<IPointerDown>(FindHandler<IPointerDown>(hit), new(Position), static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    void Release()
    {
        // A trembling hand may leave a small button, and a list may scroll while the pointer rests. Both are clicks all the same.
        var point = IsAtPress && !_toClick.IsGone() ? _toClick.Rect.ToWindow(_pointToClick) : Position;
        var clicked = _toClick != null && _toClick == FindHandler<IPointerClick>(FindUppermost(point)) ? _toClick : null;
        var dragged = _isDragging ? _toDrag : null;
        EndPress();
        (_toDrag, _isDragging) = (null, false);
        Call<IPointerClick>(clicked, new(Position), static (handler, pointer) => handler.OnPointerClick(pointer));
        Call<IDragEnd>(dragged, new(Position), static (handler, pointer) => handler.OnDragEnd(pointer));
    }

    void EndPress()
    {
        var toRelease = _toRelease;
        (_pressed, _toRelease, _toClick) = (null, null, null);
        Call<IPointerUp>(toRelease, new(Position), static (handler, pointer) => handler.OnPointerUp(pointer));
    }

    void Drag()
    {
        if (!_isDragging && !BeginDrag())
            return;
        var movement = (Position - _draggedTo) / Canvas.PixelsPerUnit;
        _draggedTo = Position;
        if (movement != Vector2.Zero)
            Call<IDrag>(_toDrag, new(Position, movement), static (handler, pointer) => handler.OnDrag(pointer));
    }

    bool BeginDrag()
    {
        // A draggable element that was pressed itself follows at once. One around the pressed element waits
        // until the press can't be a click any more.
        if (_toDrag != _pressed)
        {
            var offset = Position - _draggedTo;
            var radius = ClickRadius * Canvas.PixelsPerUnit;
            if (offset.Length() <= radius)
                return false;
            _draggedTo += Vector2.Normalize(offset) * radius;
            _toDrag = FindDragged(offset);
            EndPress();
            _series.End();
        }
        _isDragging = true;
        Call<IDragBegin>(_toDrag, new(_draggedTo), static (handler, pointer) => handler.OnDragBegin(pointer));
        return true;
    }

    /// <summary>
    /// Returns the innermost draggable object around the pressed element that accepts this
    /// direction, or just the innermost if none does.
    /// </summary>
    SceneObject? FindDragged(Vector2 direction)
    {
        for (var at = _toDrag; at != null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is IDrag handler && component.Enabled && handler.Wants(direction))
                    return at;
        return _toDrag;
    }

    /// <summary>
    /// Stops the lists around the pressed object. Returns whether the player can have aimed at it: a thrown list is pressed to stop it,
    /// whatever is under the pointer, and some players double-click.
    /// </summary>
    bool StopLists(SceneObject? hit, in InputEvent press)
    {
        var isInList = false;
        for (var list = hit?.FindAbove<ScrollView>(); list != null; list = list.Object.Parent?.FindAbove<ScrollView>())
        {
            isInList = true;
            if (list.IsTooFastToAim)
                _listStoppedAt = press.At;
            list.StopInertia();
        }
        return !isInList || press.At - _listStoppedAt >= PressSeries.ReactionSeconds;
    }

    SceneObject? FindUppermost(Vector2 windowPoint)
    {
        _hits.Clear();
        RayHits.Find(_canvases, windowPoint, _hits);
        return _hits.Count > 0 ? _hits[0] : null;
    }

    /// <summary>Returns the object that a press on this one would click.</summary>
    static SceneObject? FindTarget(SceneObject? hit) => FindHandler<IPointerClick>(hit) ?? hit;

    /// <summary>Returns the object itself or its nearest ancestor with an enabled component of this type, or null.</summary>
    static SceneObject? FindHandler<T>(SceneObject? hit)
    {
        for (var at = hit; at != null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is T && component.Enabled)
                    return at;
        return null;
    }

    /// <summary>Calls all running components of this type on the object. An exception is logged and stops nothing else.</summary>
    internal void Call<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call)
    {
        if (target.IsGone())
            return;
        using var loan = Borrowed<List<Component>, Component>.Take(out var components);
        components.AddRange(target.ComponentList);
        foreach (var component in components)
        {
            if (component is not T handler || !component.IsRunning || component.IsGone())
                continue;
            try
            {
                call(handler, pointer);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{target.Path} ({component.GetType().Name}, {typeof(T).Name})");
            }
        }
    }
}
