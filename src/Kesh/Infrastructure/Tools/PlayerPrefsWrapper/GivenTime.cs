using Engine;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A limited time that was given to the player. It also runs out while the game is closed.</summary>
public sealed class GivenTime(string endKey, string givenKey)
{
    /// <summary>
    /// The time between two readings from which on the clock may have been changed in between. The running game reads more often.
    /// </summary>
    static readonly TimeSpan Jump = TimeSpan.FromMinutes(1);

    /// <summary>
    /// The time that was left right after the player was last given some. It isn't set in saves of older versions, where only the
    /// end counts.
    /// </summary>
    readonly PlayerPrefsTimeSpan _given = new(givenKey);

    /// <summary>
    /// The end before it was corrected. If the clock was only behind for a moment, and is put right while the game runs, it counts
    /// again.
    /// </summary>
    DateTime? _replacedEnd;

    DateTime _lastReading;

    /// <summary>The end of the time in UTC; the default value if there is none.</summary>
    public PlayerPrefsDateTime End { get; } = new(endKey);

    /// <summary>
    /// The time that is left. It never exceeds what was given: if the clock was ahead at that moment, the end is corrected.
    /// </summary>
    public TimeSpan Left
    {
        get
        {
            var now = App.UtcNow;
            if (_replacedEnd is { } original && original - now <= _given.Value && now - _lastReading > Jump)
                (End.Value, _replacedEnd) = (original, null);
            _lastReading = now;
            if (_given.Value > TimeSpan.Zero && End.Value - now > _given.Value)
            {
                _replacedEnd ??= End.Value;
                End.Value = now + _given.Value;
            }
            return End.Value > now ? End.Value - now : TimeSpan.Zero;
        }
        set
        {
            _given.Value = value;
            End.Value = value > TimeSpan.Zero ? App.UtcNow + value : default;
            _replacedEnd = null;
        }
    }
}
