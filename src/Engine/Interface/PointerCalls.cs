using System.Numerics;
using Engine.Windowing;

namespace Engine.Interface;

/// <summary>Finds out what the player points at, and tells it in the order in which things happened.</summary>
public sealed class PointerCalls
{
    /// <summary>How far a pressed pointer may stray before a click becomes a drag, in canvas units.</summary>
    const float ClickRadius = 20;

    readonly CanvasStack _canvases;
    readonly List<SceneObject> _hits = [];

    bool _isKnown, _isDragging;
    Vector2 _position, _draggedTo;
    int? _finger;

    // Which objects take the calls is settled when the pointer comes or presses: what changes its looks then may lose the object that was hit.
    SceneObject? _entered, _toExit;
    SceneObject? _pressed, _toRelease, _toClick, _toDrag;

    /// <summary>Raised when the player clicks a button or a toggle that can be used, just before it acts.</summary>
    public event Action<Control>? Used;

    /// <summary>Those that want the keys; the last one has them.</summary>
    internal List<KeyboardFocus> KeyboardFocuses { get; } = [];

    /// <summary>The field that gets what the player writes.</summary>
    internal TextField? Editing { get; set; }

    internal PointerCalls(CanvasStack canvases) => _canvases = canvases;

    /// <summary>Whether something of the interface takes a press at this point, so that it isn't meant for the board.</summary>
    public bool IsOverInterface(Vector2 windowPoint) => FindUppermost(windowPoint) != null;

    /// <summary>Whether the last press hit something of the interface; it may be gone by now.</summary>
    public bool PressedInterface { get; private set; }

    /// <summary>Everything that takes rays at this point, the uppermost first.</summary>
    public void HitAll(Vector2 windowPoint, List<SceneObject> into) => RayHits.Find(_canvases, windowPoint, into);

    internal void TellUse(Control control) => Used.Raise(control, control);

    internal void Run(InputRecord input)
    {
        for (var i = 0; i < input.Events.Count; i++)
            Follow(input.Events[i]);
        for (var i = 0; i < input.Touches.Count; i++)
            Follow(input.Touches[i]);
        // Something else may lie under a pointer that rests.
        if (_isKnown)
            LookUnderPointer();
        input.WantsText = Editing != null;
    }

    void Follow(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Move:
                Move(happened.Position);
                break;
            case InputKind.Press:
                Move(happened.Position);
                Press();
                break;
            case InputKind.Release:
                Move(happened.Position);
                Release();
                break;
            case InputKind.Wheel:
                Move(happened.Position);
                Tell<IWheel>(FindTaker<IWheel>(FindUppermost(_position)), new(_position, Wheel: happened.Amount), static (taker, pointer) => taker.OnWheel(pointer));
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
                if (KeyboardFocuses.LastOrDefault()?.Leave() != true)
                    ClickUppermost(static button => button.TakesEscape);
                break;
            case InputKind.Key when happened.Key == Key.Enter && KeyboardFocuses.Count == 0:
                ClickUppermost(static button => button.TakesEnter);
                break;
            case InputKind.Key:
                KeyboardFocuses.LastOrDefault()?.Press(happened);
                break;
            case InputKind.KeyRelease when happened.Key is Key.Enter or Key.Space:
                // What has come in front since the key went down takes the click away.
                for (var i = 0; i < KeyboardFocuses.Count - 1; i++)
                    KeyboardFocuses[i].Release(clicks: false);
                KeyboardFocuses.LastOrDefault()?.Release(clicks: true);
                break;
        }
    }

    /// <summary>Of these buttons, the one that nothing covers.</summary>
    void ClickUppermost(Func<Button, bool> takesKey)
    {
        foreach (var button in App.Current.World.FindAll<Button>())
        {
            if (!takesKey(button) || FindTaker<IPointerClick>(FindUppermost(button.Rect.Middle)) != button.Object)
                continue;
            button.OnPointerClick(new(_position));
            return;
        }
    }

    /// <summary>The first finger acts as the pointer; more of them are none of the interface's business.</summary>
    void Follow(in TouchPoint touch)
    {
        if (_finger == null && touch.Phase == TouchPhase.Began)
        {
            _finger = touch.Id;
            Move(touch.Position);
            Press();
        }
        if (_finger != touch.Id)
            return;
        Move(touch.Position);
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled))
            return;
        if (touch.Phase == TouchPhase.Cancelled)
            _toClick = null;
        Release();
        Leave();
        _finger = null;
    }

    void Move(Vector2 to)
    {
        _isKnown = true;
        _position = to;
        LookUnderPointer();
        if (_toDrag != null)
            Drag();
    }

    void LookUnderPointer() => Enter(FindUppermost(_position));

    void Leave()
    {
        _isKnown = false;
        Enter(null);
    }

    void Enter(SceneObject? hit)
    {
        var toEnter = FindTaker<IPointerEnter>(hit);
        var toExit = FindTaker<IPointerExit>(hit);
        if (toExit != _toExit)
            Tell<IPointerExit>(_toExit, new(_position), static (taker, pointer) => taker.OnPointerExit(pointer));
        _toExit = toExit;
        if (toEnter == _entered)
            return;
        _entered = toEnter;
        Tell<IPointerEnter>(toEnter, new(_position), static (taker, pointer) => taker.OnPointerEnter(pointer));
    }

    void Press()
    {
        // The release of the press before may have got lost outside of the window.
        _toClick = null;
        Release();
        var hit = FindUppermost(_position);
        PressedInterface = hit != null;
        // Whoever hears of the press finds the text as the player left it.
        if (Editing is { } field && hit?.IsBelow(field.Object) != true)
            field.EndEditing();
        KeyboardFocuses.LastOrDefault()?.ContinueFrom(hit?.FindAbove<Control>());
        _toRelease = FindTaker<IPointerUp>(hit);
        _toClick = FindTaker<IPointerClick>(hit);
        _toDrag = FindTaker<IDrag>(hit);
        _pressed = FindTaker<IPointerDown>(hit) ?? _toClick;
        _draggedTo = _position;
        Tell<IPointerDown>(FindTaker<IPointerDown>(hit), new(_position), static (taker, pointer) => taker.OnPointerDown(pointer));
    }

    void Release()
    {
        var clicked = _toClick != null && _toClick == FindTaker<IPointerClick>(FindUppermost(_position)) ? _toClick : null;
        var dragged = _isDragging ? _toDrag : null;
        EndPress();
        (_toDrag, _isDragging) = (null, false);
        Tell<IPointerClick>(clicked, new(_position), static (taker, pointer) => taker.OnPointerClick(pointer));
        Tell<IDragEnd>(dragged, new(_position), static (taker, pointer) => taker.OnDragEnd(pointer));
    }

    void EndPress()
    {
        var toRelease = _toRelease;
        (_pressed, _toRelease, _toClick) = (null, null, null);
        Tell<IPointerUp>(toRelease, new(_position), static (taker, pointer) => taker.OnPointerUp(pointer));
    }

    void Drag()
    {
        if (!_isDragging && !BeginDrag())
            return;
        var movement = (_position - _draggedTo) / Canvas.PixelsPerUnit;
        _draggedTo = _position;
        if (movement != Vector2.Zero)
            Tell<IDrag>(_toDrag, new(_position, movement), static (taker, pointer) => taker.OnDrag(pointer));
    }

    bool BeginDrag()
    {
        // An element that is dragged itself follows at once. One that lies around what was pressed waits until it can't be a click.
        if (_toDrag != _pressed)
        {
            var strayed = _position - _draggedTo;
            var radius = ClickRadius * Canvas.PixelsPerUnit;
            if (strayed.Length() <= radius)
                return false;
            _draggedTo += Vector2.Normalize(strayed) * radius;
            _toDrag = FindDragged(strayed);
            EndPress();
        }
        _isDragging = true;
        Tell<IDragBegin>(_toDrag, new(_draggedTo), static (taker, pointer) => taker.OnDragBegin(pointer));
        return true;
    }

    /// <summary>The nearest of those around the pressed element that want a drag in this direction; the nearest of all if none does.</summary>
    SceneObject? FindDragged(Vector2 direction)
    {
        for (var at = _toDrag; at != null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is IDrag taker && component.Enabled && taker.Wants(direction))
                    return at;
        return _toDrag;
    }

    SceneObject? FindUppermost(Vector2 windowPoint)
    {
        _hits.Clear();
        RayHits.Find(_canvases, windowPoint, _hits);
        return _hits.Count > 0 ? _hits[0] : null;
    }

    static SceneObject? FindTaker<T>(SceneObject? hit)
    {
        for (var at = hit; at != null; at = at.Parent)
            foreach (var component in at.ComponentList)
                if (component is T && component.Enabled)
                    return at;
        return null;
    }

    internal void Tell<T>(SceneObject? taker, PointerEvent pointer, Action<T, PointerEvent> call)
    {
        if (taker.IsGone())
            return;
        using var loan = Borrowed<List<Component>, Component>.Take(out var components);
        components.AddRange(taker.ComponentList);
        foreach (var component in components)
        {
            if (component is not T listener || !component.IsRunning || component.IsGone())
                continue;
            try
            {
                call(listener, pointer);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{taker.Path} ({component.GetType().Name}, {typeof(T).Name})");
            }
        }
    }
}
