using Engine;
using Kesh.Extensions;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A limited time that was given to the player. It also runs out while the game is closed.</summary>
public sealed class GivenTime(string endKey, string givenKey)
{
    /// <summary>
    /// The time that was left right after the player was last given some. It isn't set in saves of older versions, where only the
    /// end counts.
    /// </summary>
    readonly PlayerPrefsTimeSpan _given = new(givenKey);

    /// <summary>The moment at which the player was last given time, which can't be in the future.</summary>
    readonly PastTime _beginning = new();

    /// <summary>The end of the time in UTC. It is past, or the default value, if no time is left.</summary>
    public PlayerPrefsDateTime End { get; } = new(endKey);

    /// <summary>
    /// The time that is left. It never exceeds what was given: if the clock was or is wrong, the end is corrected.
    /// </summary>
    public TimeSpan Left
    {
        get
        {
            var now = App.UtcNow;
            if (_given.Value > TimeSpan.Zero)
                CorrectEnd(now);
            return End.Value > now ? End.Value - now : TimeSpan.Zero;
        }
        set
        {
            _given.Value = value;
            End.Value = value > TimeSpan.Zero ? App.UtcNow + value : default;
            _beginning.Reset();
        }
    }

    void CorrectEnd(DateTime now)
    {
        var stored = (End.Value.Ticks - _given.Value.Ticks).ToTime();
        var beginning = _beginning.Correct(stored, now);
        if (beginning != stored)
            End.Value = beginning + _given.Value;
    }
}
