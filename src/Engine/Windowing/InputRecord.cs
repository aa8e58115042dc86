using System.Numerics;
using SkiaSharp;

namespace Engine.Windowing;

public enum InputKind { Move, Press, Release, Wheel, Text, Key, KeyRelease, OtherPress, OtherRelease }

public enum Key { None, Enter, Space, Escape, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Copy, Cut, Paste, SelectAll, Undo, Redo, Save }

public enum TouchPhase { Began, Moved, Resting, Ended, Cancelled }

/// <summary>An action of the player. Positions are in window pixels from the lower left corner.</summary>
/// <param name="Amount">The turns of the wheel.</param>
/// <param name="Text">The text that was typed or is being pasted.</param>
/// <param name="Shift">Whether Shift was held when the key was pressed.</param>
/// <param name="ByWord">Whether the modifier key was held that moves the caret by whole words.</param>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, float Amount = 0, string Text = "", Key Key = default, bool Shift = false, bool ByWord = false)
{
    /// <summary>
    /// The time of a press or release in seconds, even if a later frame handles it. Only the difference between two such times is meaningful.
    /// </summary>
    public double At { get; init; } = Time.RealNow;

    /// <summary>
    /// Whether the press that this release ends can't be a click: the window was minimised meanwhile, or the system took the touch for a
    /// palm or for the beginning of a gesture of its own.
    /// </summary>
    public bool IsCancelled { get; init; }
}

public readonly record struct TouchPoint(int Id, TouchPhase Phase, Vector2 Position, Vector2 Movement)
{
    /// <inheritdoc cref="InputEvent.At"/>
    public double At { get; init; } = Time.RealNow;
}

/// <summary>
/// The player's input since the last frame. It records events instead of reading the state of the mouse, so a press and a release
/// can both be in one frame and no click is too short to be noticed.
/// </summary>
public sealed class InputRecord
{
    readonly List<InputEvent> _coming = [];
    readonly List<InputEvent> _events = [];
    readonly List<TouchPoint> _touches = [];

    /// <summary>Touches that wait for a later frame, as this one already has another phase of the same finger.</summary>
    readonly Queue<TouchPoint> _comingTouches = [];

    /// <summary>The events of this frame, in order.</summary>
    public IReadOnlyList<InputEvent> Events => _events;

    /// <summary>The fingers on a touch screen, without the mouse.</summary>
    public IReadOnlyList<TouchPoint> Touches => _touches;

    public Vector2 Position { get; private set; }

    /// <summary>Whether the main button was pressed in this frame.</summary>
    public bool Pressed { get; private set; }

    public bool Held { get; private set; }

    /// <summary>Whether the main button is held or a finger touches the screen.</summary>
    public bool IsPressing => Held || _touches.Count > 0;

    /// <summary>Whether any other mouse button is held. The interface ignores these.</summary>
    public bool OtherHeld { get; private set; }

    /// <summary>Whether the main button was released in this frame.</summary>
    public bool Released { get; private set; }

    /// <summary>The turns of the wheel in this frame; positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>The acceleration of the device, in units of gravity. It is always zero on a desktop, which has no sensor.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>
    /// The box around the text that is being edited, in window pixels from the upper left corner; null if there is none. Keys are
    /// converted to text only while there is one.
    /// </summary>
    public SKRect? EditedTextArea { get; set; }

    /// <summary>Adds an event for the next frame.</summary>
    public void Add(in InputEvent happened) => _coming.Add(happened);

    /// <summary>
    /// Adds a change of a touch. Its beginning always has a frame of its own, however short the touch is.
    /// </summary>
    public void Touch(in TouchPoint touch)
    {
        var id = touch.Id;
        var index = _touches.FindIndex(other => other.Id == id);
        if (index < 0)
        {
            _touches.Add(touch);
            return;
        }
        var current = _touches[index];
        if (current.Phase is TouchPhase.Moved or TouchPhase.Resting)
            _touches[index] = touch with { Movement = current.Movement + touch.Movement };
        else
            _comingTouches.Enqueue(touch);
    }

    /// <summary>Ends what the mouse holds. A window that is minimised isn't told when the player releases a button.</summary>
    internal void LetGo()
    {
        if (Held)
            Add(new(InputKind.Release, Position) { IsCancelled = true });
        if (OtherHeld)
            Add(new(InputKind.OtherRelease, Position));
    }

    internal void BeginFrame()
    {
        _events.Clear();
        _events.AddRange(_coming);
        _coming.Clear();
        (Pressed, Released, Wheel) = (false, false, 0);
        foreach (var happened in _events)
            Apply(happened);
    }

    internal void EndFrame()
    {
        _touches.RemoveAll(static touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (var i = 0; i < _touches.Count; i++)
            _touches[i] = _touches[i] with { Phase = TouchPhase.Resting, Movement = Vector2.Zero };
        for (var left = _comingTouches.Count; left > 0; left--)
            Touch(_comingTouches.Dequeue());
    }

    void Apply(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Move:
                Position = happened.Position;
                break;
            case InputKind.Press:
                (Position, Pressed, Held) = (happened.Position, true, true);
                break;
            case InputKind.Release:
                (Position, Released, Held) = (happened.Position, true, false);
                break;
            case InputKind.OtherPress or InputKind.OtherRelease:
                (Position, OtherHeld) = (happened.Position, happened.Kind == InputKind.OtherPress);
                break;
            case InputKind.Wheel:
                Wheel += happened.Amount;
                break;
        }
    }
}
