using System.Numerics;

namespace Engine.Windowing;

public enum InputKind { Move, Press, Release, Wheel, Text, Key, KeyRelease, OtherPress, OtherRelease }

public enum Key { None, Enter, Space, Escape, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Copy, Cut, Paste, SelectAll, Undo, Redo, Save }

public enum TouchPhase { Began, Moved, Resting, Ended, Cancelled }

/// <summary>One thing the player did, in the order in which it happened. Positions are window pixels from the lower left.</summary>
/// <param name="Text">What was typed, or is to be pasted.</param>
/// <param name="Shift">Whether the key went down together with Shift.</param>
/// <param name="ByWord">Whether it went down together with the one that moves by whole words.</param>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, float Amount = 0, string Text = "", Key Key = default, bool Shift = false, bool ByWord = false)
{
    /// <summary>The time at which the player did it, however late the frame hears of it, in seconds. Only the time between two events has a meaning.</summary>
    public double At { get; init; } = Time.RealNow;
}

public readonly record struct TouchPoint(int Id, TouchPhase Phase, Vector2 Position, Vector2 Movement)
{
    /// <inheritdoc cref="InputEvent.At"/>
    public double At { get; init; } = Time.RealNow;
}

/// <summary>
/// What the player did since the last frame. It is a record of events and not a look at the mouse: a press and a
/// release may both stand in one frame, and no click is too short.
/// </summary>
public sealed class InputRecord
{
    readonly List<InputEvent> _coming = [];
    readonly List<InputEvent> _events = [];
    readonly List<TouchPoint> _touches = [];

    /// <summary>Touches that wait until the frame has seen what the same finger did before.</summary>
    readonly Queue<TouchPoint> _comingTouches = [];

    /// <summary>Of this frame, in order.</summary>
    public IReadOnlyList<InputEvent> Events => _events;

    /// <summary>Fingers on a touch screen; the mouse is never among them.</summary>
    public IReadOnlyList<TouchPoint> Touches => _touches;

    public Vector2 Position { get; private set; }

    /// <summary>The main button went down in this frame.</summary>
    public bool Pressed { get; private set; }

    public bool Held { get; private set; }

    /// <summary>Any other button of the mouse is down. The interface knows nothing of those.</summary>
    public bool OtherHeld { get; private set; }

    /// <summary>The main button went up in this frame.</summary>
    public bool Released { get; private set; }

    /// <summary>Turns of the wheel in this frame, away from the player above zero.</summary>
    public float Wheel { get; private set; }

    /// <summary>How the device is shaken, in units of gravity; nothing where no sensor tells.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>Whether the player is to write something: only then keys are turned into text.</summary>
    public bool WantsText { get; set; }

    /// <summary>Tells what happened; the next frame will know of it.</summary>
    public void Add(in InputEvent happened) => _coming.Add(happened);

    /// <summary>Tells of a finger. Each touch is seen to begin and to end, in a frame of its own, however short it is.</summary>
    public void Touch(in TouchPoint touch)
    {
        var id = touch.Id;
        var index = _touches.FindIndex(other => other.Id == id);
        if (index < 0)
            _touches.Add(touch);
        else if (_touches[index].Phase is TouchPhase.Moved or TouchPhase.Resting)
            _touches[index] = touch with { Movement = _touches[index].Movement + touch.Movement };
        else if (touch.Phase == TouchPhase.Moved)
            _touches[index] = _touches[index] with { Position = touch.Position, Movement = _touches[index].Movement + touch.Movement };
        else
            _comingTouches.Enqueue(touch);
    }

    internal void BeginFrame()
    {
        _events.Clear();
        _events.AddRange(_coming);
        _coming.Clear();
        (Pressed, Released, Wheel) = (false, false, 0);
        foreach (var happened in _events)
            Note(happened);
    }

    internal void EndFrame()
    {
        _touches.RemoveAll(static touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (var i = 0; i < _touches.Count; i++)
            _touches[i] = _touches[i] with { Phase = TouchPhase.Resting, Movement = Vector2.Zero };
        for (var left = _comingTouches.Count; left > 0; left--)
            Touch(_comingTouches.Dequeue());
    }

    void Note(in InputEvent happened)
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
