namespace Kesh.Infrastructure.Tools;

/// <summary>
/// Corrects a stored time that must be past but lies in the future, because the clock was ahead then or is behind now. If the clock was
/// only behind for a moment, and is put right while the game runs, the stored time applies again.
/// </summary>
public sealed class PastTime
{
    /// <summary>The clock may have been changed if more time than this has passed between two readings.</summary>
    static readonly TimeSpan Jump = TimeSpan.FromMinutes(1);

    /// <summary>The stored time before it was corrected, or null.</summary>
    DateTime? _original;

    DateTime _lastReading;

    /// <summary>Returns the time to use from now on, which the caller stores if it differs.</summary>
    public DateTime Correct(DateTime stored, DateTime now)
    {
        var mayHaveChanged = now - _lastReading > Jump;
        _lastReading = now;
        if (_original is { } original && original <= now)
        {
            _original = null;
            // If nobody has changed the clock, it was ahead when the time was stored, and has only got there now.
            if (mayHaveChanged)
                return original;
        }
        if (stored <= now)
            return stored;
        _original ??= stored;
        return now;
    }

    /// <summary>Forgets the original time. Call this when a new time is stored.</summary>
    public void Reset() => _original = null;
}
