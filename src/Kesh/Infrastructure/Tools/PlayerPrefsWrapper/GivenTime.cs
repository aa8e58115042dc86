using Engine;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A time that the player was given. It runs out, also while the game is closed.</summary>
public sealed class GivenTime(string endKey, string mostKey)
{
    /// <summary>The time that was left right after the last gift. Unset in saves of older versions: there the end holds, however far it is.</summary>
    readonly PlayerPrefsTimeSpan _most = new(mostKey);

    /// <summary>In universal time; unset when there is none.</summary>
    public PlayerPrefsDateTime End { get; } = new(endKey);

    /// <summary>The time that is left, never more than was given: the end moves if the clock was ahead then.</summary>
    public TimeSpan Left
    {
        get
        {
            if (_most.Value > TimeSpan.Zero && End.Value - App.UtcNow > _most.Value)
                End.Value = App.UtcNow + _most.Value;
            return End.Value > App.UtcNow ? End.Value - App.UtcNow : TimeSpan.Zero;
        }
        set
        {
            _most.Value = value;
            End.Value = value > TimeSpan.Zero ? App.UtcNow + value : default;
        }
    }
}
