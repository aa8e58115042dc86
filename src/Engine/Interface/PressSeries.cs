using System.Numerics;
using Engine.Windowing;

namespace Engine.Interface;

/// <summary>
/// Decides whether a press is meant for the object under it. People double-click out of habit, and click again when they are
/// impatient. Such a series of presses in one place is meant for the object under the first one, not for what appears there
/// meanwhile, until the player must have noticed that.
/// </summary>
/// <param name="findTarget">Returns the object that a press at a position in the window would click; null for the board.</param>
sealed class PressSeries(Attention attention, Func<Vector2, SceneObject?> findTarget)
{
    /// <summary>The maximum time, in seconds, between two presses of a series.</summary>
    const float MaxPauseSeconds = 1.5f;

    /// <summary>
    /// The time, in seconds, that people need to react to something new. A press that follows another one sooner isn't a
    /// reaction.
    /// </summary>
    public const float ReactionSeconds = 0.4f;

    /// <summary>The time until players notice a new control, wherever the pointer is.</summary>
    static readonly Attention.NoticeTime NewControl = new(Seconds: 1.5, QuickPause: ReactionSeconds);

    /// <summary>
    /// The maximum distance, in canvas units, from the first press to the others. Fingers and trembling hands don't hit the same point
    /// twice.
    /// </summary>
    const float Radius = 50;

    /// <summary>The object under the first press; null for the board, which counts as one object.</summary>
    SceneObject? _first;

    /// <summary>The position of the first press, in window pixels.</summary>
    Vector2 _place;

    bool _isRunning;
    double _lastPressAt = double.NegativeInfinity;

    /// <summary>The <see cref="Time.RealNow"/> at which the player last used something.</summary>
    double _lastUseAt;

    /// <summary>Whether the player used something so recently that the next press can't be a reaction to the result.</summary>
    public bool HasJustUsed => Time.RealNow - _lastUseAt < ReactionSeconds;

    /// <summary>Ends the series if the pointer has moved elsewhere.</summary>
    public void Follow(Vector2 pointer) => _isRunning &= Vector2.Distance(pointer, _place) <= Radius * Canvas.PixelsPerUnit;

    /// <summary>Ends the series when its last press becomes a drag. Players expect what a drag brings under the pointer.</summary>
    public void End() => _isRunning = false;

    /// <summary>Notes that the player has used something. What appears in the same frame is an expected result.</summary>
    public void NoteUse() => _lastUseAt = Time.RealNow;

    /// <summary>Returns whether a press is meant for the object under it; null stands for the board.</summary>
    public bool IsMeantFor(SceneObject? target, in InputEvent press)
    {
        var pause = press.At - _lastPressAt;
        _lastPressAt = press.At;
        var control = target?.Get<Control>();
        var isNoticed = attention.HasNoticed(pause);
        var hasAppeared = control?.ShownAt > Math.Max(_lastUseAt, Time.RealNow - NewControl.For(pause));
        // Small buttons can be side by side within the radius. If the first one is still in its place, the player has chosen the other.
        var isNeighbour = _first != null && !hasAppeared && target != _first && findTarget(_place) == _first;
        if (isNoticed || !_isRunning || pause > MaxPauseSeconds || isNeighbour)
            (_first, _place, _isRunning) = (target, press.Position, true);
        // A press so soon after the last one can't be a reaction to a control that has appeared in the meantime.
        var isTooEarly = hasAppeared && pause < ReactionSeconds;
        var isMeant = isNoticed || target == _first && !isTooEarly;
        if (isMeant && (target == null || control is { CanBeUsed: true }))
            NoteUse();
        return isMeant;
    }
}
