namespace Engine.Interface;

/// <summary>
/// Decides whether a press is meant for the object under it. People double-click out of habit, and click again when they are
/// impatient; they don't mean something that has appeared under the pointer meanwhile.
/// </summary>
sealed class PressSeries
{
    /// <summary>The maximum time, in seconds, between two presses in one place that are meant for the same object.</summary>
    const float MaxPauseSeconds = 1.5f;

    /// <summary>
    /// The time that people need to react to something new. A press that follows the previous one sooner isn't meant for it.
    /// </summary>
    public const float ReactionSeconds = 0.4f;

    /// <summary>The object under the first press; null for the board, which counts as one thing.</summary>
    SceneObject? _first;

    bool _isRunning;
    double _lastPressAt = double.NegativeInfinity;

    /// <summary>The frame in which the player last used something.</summary>
    long _lastUseFrame;

    /// <summary>Ends the series, as the pointer has moved elsewhere.</summary>
    public void End() => _isRunning = false;

    /// <summary>Notes that the player has used something. What appears in the same frame is an expected result.</summary>
    public void NoteUse() => _lastUseFrame = Time.Frame;

    /// <summary>Returns whether a press is meant for the object under it; null stands for the board.</summary>
    /// <param name="at">The time of the press, as in <see cref="Windowing.InputEvent.At"/>.</param>
    public bool IsMeantFor(SceneObject? target, double at)
    {
        var pause = at - _lastPressAt;
        _lastPressAt = at;
        if (!_isRunning || pause > MaxPauseSeconds)
            (_first, _isRunning) = (target, true);
        var control = target?.Get<Control>();
        var hasAppearedSinceUse = control?.ShownIn > _lastUseFrame;
        var isTooSoon = pause < ReactionSeconds;
        // The button that Enter clicks leads on, which is what people who keep clicking want. So it counts even if it has just
        // appeared, and the series continues on it.
        if (control is Button { TakesEnter: true })
            _first = target;
        else if (target != _first || hasAppearedSinceUse && isTooSoon)
            return false;
        if (target == null || control is { CanBeUsed: true })
            NoteUse();
        return true;
    }
}
