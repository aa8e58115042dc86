namespace Engine.Interface;

/// <summary>
/// Tells what a press is meant for. People click twice out of habit, and again when they are impatient: what has come under
/// the pointer meanwhile isn't what they mean.
/// </summary>
sealed class PressSeries
{
    /// <summary>The longest time between two presses at one place that are meant for the same thing.</summary>
    const float LongestPause = 1.5f;

    /// <summary>The shortest time between two presses in which people can react to something new.</summary>
    public const float ReactionSeconds = 0.4f;

    /// <summary>The object under the first press; null for the board, which counts as one thing.</summary>
    SceneObject? _first;

    bool _goesOn;
    double _lastPressAt = double.NegativeInfinity;

    /// <summary>The frame in which the player last used something.</summary>
    long _lastUse;

    /// <summary>Ends the series, as the pointer has moved elsewhere.</summary>
    public void End() => _goesOn = false;

    /// <summary>Notes that the player has used something: what appears in this frame is what they wanted.</summary>
    public void NoteUse() => _lastUse = Time.Frame;

    /// <summary>Tells whether a press is meant for the object under it; null is the board.</summary>
    /// <param name="at">As in <see cref="Windowing.InputEvent.At"/>.</param>
    public bool IsFor(SceneObject? target, double at)
    {
        var pause = at - _lastPressAt;
        _lastPressAt = at;
        if (!_goesOn || pause > LongestPause)
            (_first, _goesOn) = (target, true);
        var control = target?.Get<Control>();
        if (control is Button { TakesEnter: true })
            _first = target;
        else if (target != _first || pause < ReactionSeconds && control?.ShownIn > _lastUse)
            return false;
        if (target == null || control is { CanBeUsed: true })
            NoteUse();
        return true;
    }
}
