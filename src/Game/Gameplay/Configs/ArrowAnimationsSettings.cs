using Engine;
using Engine.Tweens;
using Data = DataStorage.Data;

namespace Gameplay.Configs;

/// <summary>The animations of arrows that fly off or are blocked. Durations and delays are in seconds.</summary>
public sealed record ArrowAnimationsSettings
{
    int? _loggedStreak;

    /// <summary>The time for which an arrow draws back before it flies.</summary>
    public float DelayMove { get; init; } = 0.3f;

    /// <summary>The speed of flying arrows if streaks don't speed them up, in cells a second.</summary>
    public float SpeedMove { get; init; } = 20;

    /// <summary>The longest real time between two arrows of the same streak, in seconds.</summary>
    public float SpeedLoseTime { get; init; } = 5;

    /// <summary>Maps an arrow's progress over the first 150 cells to the share of its full speed that it has there.</summary>
    public Curve EaseMove { get; init; } = Curve.Constant(1);

    public RiruvUpeedEntry[] SpeedEntries { get; init; } = [];
    public SpriteRiruvUpeedEntry SpriteArrowDefaultSpeed { get; init; } = new();

    /// <summary>The speeds of arrows drawn as sprites, by streak. The name misspells "Sprite".</summary>
    public SpriteRiruvUpeedEntry[] SprtiteSpeedEntries { get; init; } = [];

    // The tint of an arrow that has started to fly. It fades in and out within TimeColor each, and stays for DelayColor.
    public Color StartMoveColor { get; init; } = new(0, 1, 0);
    public float TimeColor { get; init; } = 0.15f;
    public float DelayColor { get; init; } = 0.25f;

    /// <summary>Maps the distance to an obstacle, in cells, to the seconds in which a blocked arrow covers it.</summary>
    public Curve LockedMoveCurve { get; init; } = Curve.Linear;

    // How often the dots between a blocked arrow and its obstacle light up one after the other, and the pause in between.
    public int CountColorDots { get; init; } = 3;
    public float DelayBetweenColorDots { get; init; } = 0.35f;

    // The shake of an arrow that another one has hit.
    public Easing ShakeEase { get; init; } = Ease.Linear;
    public float Duration { get; init; } = 0.05f;

    /// <summary>The widest swing of the shake, in cells.</summary>
    public float Strength { get; init; } = 0.1f;

    /// <summary>
    /// The number of movements in a shake. The default shows no shake, because a single movement ends where it began.
    /// </summary>
    public int Vibrato { get; init; } = 1;

    // The flash of an arrow built of meshes that another one has hit. It fades in within TimeChangeColor, and then disappears at once.
    public Color LockedColor { get; init; } = new(1, 0, 0);
    public float TimeChangeColor { get; init; } = 0.4f;

    // The pulse of an arrow that the hint shows: its line fades to the opacity HintFade within HintDuration, and back.
    public float HintDuration { get; init; } = 0.5f;
    public float HintFade { get; init; } = 0.05f;

    /// <summary>The time in which a dot that was lit up fades back to its usual colour.</summary>
    public float TimeColorDots { get; init; } = 0.5f;

    public Gradient TrailGradient { get; init; } = new();
    public Gradient ParticleGradient { get; init; } = new();

    /// <summary>Returns the speed of an arrow that is drawn as a line, in cells a second.</summary>
    public float GetRiruvUpeed(int collectedStreak) =>
        Data.Configs.Start.UseRiruvUtreakAcceleration && SpeedEntries.Length > 0 ? Select(SpeedEntries, collectedStreak).Speed : SpeedMove;

    /// <summary>Returns the step delays of an arrow that is drawn as a chain of sprites.</summary>
    public SpriteRiruvUpeedEntry GetSpeedSettings(int collectedStreak)
    {
        if (Data.Configs.Start.UseRiruvUtreakAcceleration && SprtiteSpeedEntries.Length > 0)
            return Select(SprtiteSpeedEntries, collectedStreak);
        LogSelected("DEFAULT", collectedStreak);
        return SpriteArrowDefaultSpeed;
    }

    /// <summary>Returns the first entry that covers this streak, or the last entry for longer streaks.</summary>
    T Select<T>(T[] entries, int collectedStreak) where T : IStreakEntry
    {
        for (var i = 0; i < entries.Length; i++)
            if (entries[i].Streak >= collectedStreak)
            {
                LogSelected("№", collectedStreak, i);
                return entries[i];
            }
        LogSelected("LAST", collectedStreak);
        return entries[^1];
    }

    /// <summary>Logs which entry was selected, but only when the streak has changed: flying arrows ask in each frame.</summary>
    void LogSelected(string entry, int collectedStreak, int? index = null)
    {
        if (_loggedStreak == collectedStreak)
            return;
        _loggedStreak = collectedStreak;
        Log.Info($"[RIRUVU_SPEED]: Selected {entry}{index} settings for {collectedStreak} streak");
    }

    /// <summary>An entry that applies to streaks up to <see cref="Streak"/>.</summary>
    internal interface IStreakEntry
    {
        int Streak { get; }
    }
}

/// <summary>The speed of arrows, in cells a second, for streaks up to this one.</summary>
public readonly record struct RiruvUpeedEntry(int Streak, float Speed) : ArrowAnimationsSettings.IStreakEntry;

/// <summary>
/// The delays between the steps of an arrow drawn as sprites, for streaks up to this one. They get shorter with each step, and
/// are in milliseconds.
/// </summary>
public sealed record SpriteRiruvUpeedEntry : ArrowAnimationsSettings.IStreakEntry
{
    public int Streak { get; init; } = 1;
    public int FrameDelayFrom { get; init; } = 30;
    public int Acceleration { get; init; } = 5;
    public int FrameDelayTo { get; init; } = 10;

    /// <summary>Returns the delay before the step to the tile with this index, in milliseconds.</summary>
    public int GetDelay(int tileIndex) => Math.Max(FrameDelayTo, FrameDelayFrom - tileIndex * Acceleration);
}
