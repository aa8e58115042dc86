namespace Kesh.Services.DebugTools;

/// <summary>Detects when the device is shaken: it accelerates strongly to both sides within half a second.</summary>
public sealed class ShakeDetector(bool isTablet)
{
    const float WindowSeconds = 0.5f;

    // Accelerations in units of gravity. The threshold for tablets is lower, as they are heavier.
    const float Beginning = 1, Phone = 2, Tablet = 1.1f;

    readonly float _threshold = isTablet ? Tablet : Phone;

    /// <summary>The seconds left in the current time window; 0 or less while the device is at rest.</summary>
    float _timeLeft;
    float _least, _most;

    /// <summary>Adds the acceleration of a frame. Returns true once a shake is complete.</summary>
    /// <param name="sideways">The device's sideways acceleration in this frame, in units of gravity.</param>
    public bool Notice(float sideways, float seconds)
    {
        if (_timeLeft <= 0)
        {
            if (MathF.Abs(sideways) > Beginning)
                _timeLeft = WindowSeconds;
            (_least, _most) = (sideways, sideways);
            return false;
        }
        (_least, _most) = (MathF.Min(_least, sideways), MathF.Max(_most, sideways));
        _timeLeft -= seconds;
        return _timeLeft <= 0 && _least < -_threshold && _most > _threshold;
    }
}
