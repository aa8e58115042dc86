namespace Kesh.Services.DebugTools;

/// <summary>Tells a shake from a jolt: it goes far to both sides within half a second.</summary>
public sealed class ShakeDetector(bool isTablet)
{
    const float WindowSeconds = 0.5f;

    // In units of gravity. A tablet is heavier to shake.
    const float Beginning = 1, Phone = 2, Tablet = 1.1f;

    readonly float _threshold = isTablet ? Tablet : Phone;

    /// <summary>What is left of the half second; below zero while nothing moves.</summary>
    float _timeLeft;
    float _least, _most;

    /// <param name="sideways">The device's acceleration in this frame.</param>
    public bool Notice(float sideways, float seconds)
    {
        if (_timeLeft < 0)
        {
            if (MathF.Abs(sideways) > Beginning)
                _timeLeft = WindowSeconds;
            (_least, _most) = (sideways, sideways);
            return false;
        }
        (_least, _most) = (MathF.Min(_least, sideways), MathF.Max(_most, sideways));
        _timeLeft -= seconds;
        if (_timeLeft > 0)
            return false;
        // Below zero also if it has ended at exactly 0, or the window would go on.
        _timeLeft = -1;
        return _least < -_threshold && _most > _threshold;
    }
}
