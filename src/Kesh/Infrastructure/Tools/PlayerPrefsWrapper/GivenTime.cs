using Engine;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A limited time that was given to the player. It also runs out while the game is closed.</summary>
public sealed class GivenTime(string endKey, string givenKey)
{
    /// <summary>
    /// The time that was left right after the player was last given some. It isn't set in saves of older versions, where only the
    /// end counts.
    /// </summary>
    readonly PlayerPrefsTimeSpan _given = new(givenKey);

    /// <summary>The end of the time in UTC; the default value if there is none.</summary>
    public PlayerPrefsDateTime End { get; } = new(endKey);

    /// <summary>
    /// The time that is left. It never exceeds what was given: if the clock was ahead at that moment, the end is corrected.
    /// </summary>
    public TimeSpan Left
    {
        get
        {
            if (_given.Value > TimeSpan.Zero && End.Value - App.UtcNow > _given.Value)
                End.Value = App.UtcNow + _given.Value;
            return End.Value > App.UtcNow ? End.Value - App.UtcNow : TimeSpan.Zero;
        }
        set
        {
            _given.Value = value;
            End.Value = value > TimeSpan.Zero ? App.UtcNow + value : default;
        }
    }
}
