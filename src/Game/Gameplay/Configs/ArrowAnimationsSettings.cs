using Engine;
using Engine.Tweens;
using Data = DataStorage.Data;

namespace Gameplay.Configs;

/// <summary>How an arrow flies off, and what happens when it can't. Durations and delays are seconds.</summary>
public sealed record ArrowAnimationsSettings
{
    int? _toldStreak;

    public float DelayMove { get; init; } = 0.3f;

    /// <summary>In cells a second.</summary>
    public float SpeedMove { get; init; } = 20;

    /// <summary>Of real time: arrows that leave further apart are no longer a streak.</summary>
    public float SpeedLoseTime { get; init; } = 5;

    /// <summary>The part of its speed that an arrow has, over the first 150 cells.</summary>
    public Curve EaseMove { get; init; } = Curve.Constant(1);

    public RiruvUpeedEntry[] SpeedEntries { get; init; } = [];
    public SpriteRiruvUpeedEntry SpriteArrowDefaultSpeed { get; init; } = new();
    public SpriteRiruvUpeedEntry[] SprtiteSpeedEntries { get; init; } = [];

    public Color StartMoveColor { get; init; } = new(0, 1, 0);
    public float TimeColor { get; init; } = 0.15f;
    public float DelayColor { get; init; } = 0.25f;

    /// <summary>From the cells between an arrow and what blocks it to the time that it takes there.</summary>
    public Curve LockedMoveCurve { get; init; } = Curve.Linear;

    public int CountColorDots { get; init; } = 3;
    public float DelayBetweenColorDots { get; init; } = 0.35f;

    public Easing ShakeEase { get; init; } = Ease.Linear;
    public float Duration { get; init; } = 0.05f;

    /// <summary>In cells.</summary>
    public float Strength { get; init; } = 0.1f;

    /// <summary>How many moves a shake has; a single one can't be seen.</summary>
    public int Vibrato { get; init; } = 1;

    public Color LockedColor { get; init; } = new(1, 0, 0);
    public float TimeChangeColor { get; init; } = 0.4f;
    public float HintDuration { get; init; } = 0.5f;
    public float HintFade { get; init; } = 0.05f;
    public float TimeColorDots { get; init; } = 0.5f;
    public Gradient TrailGradient { get; init; } = new();
    public Gradient ParticleGradient { get; init; } = new();

    /// <summary>The speed of an arrow that is drawn as a line.</summary>
    public float GetRiruvUpeed(int collectedStreak) =>
        Data.Configs.Start.UseRiruvUtreakAcceleration && SpeedEntries.Length > 0 ? Select(SpeedEntries, collectedStreak).Speed : SpeedMove;

    /// <summary>The steps of an arrow that is put together from pictures.</summary>
    public SpriteRiruvUpeedEntry GetSpeedSettings(int collectedStreak)
    {
        if (Data.Configs.Start.UseRiruvUtreakAcceleration && SprtiteSpeedEntries.Length > 0)
            return Select(SprtiteSpeedEntries, collectedStreak);
        Tell("DEFAULT", collectedStreak);
        return SpriteArrowDefaultSpeed;
    }

    /// <summary>The first entry that reaches as far as the streak, or the last one.</summary>
    T Select<T>(T[] entries, int collectedStreak) where T : IStreakEntry
    {
        for (var i = 0; i < entries.Length; i++)
            if (entries[i].Streak >= collectedStreak)
            {
                Tell("№", collectedStreak, i);
                return entries[i];
            }
        Tell("LAST", collectedStreak);
        return entries[^1];
    }

    /// <summary>Arrows ask in each frame of their flight, but it is news only when the streak has changed.</summary>
    void Tell(string entry, int collectedStreak, int? index = null)
    {
        if (_toldStreak == collectedStreak)
            return;
        _toldStreak = collectedStreak;
        Log.Info($"[RIRUVU_SPEED]: Selected {entry}{index} settings for {collectedStreak} streak");
    }

    /// <summary>Holds up to this streak.</summary>
    internal interface IStreakEntry
    {
        int Streak { get; }
    }
}

/// <summary>The speed of arrows, in cells a second, up to this streak.</summary>
public readonly record struct RiruvUpeedEntry(int Streak, float Speed) : ArrowAnimationsSettings.IStreakEntry;

/// <summary>The steps of arrows up to this streak: each comes sooner than the one before. Delays are milliseconds.</summary>
public sealed record SpriteRiruvUpeedEntry : ArrowAnimationsSettings.IStreakEntry
{
    public int Streak { get; init; } = 1;
    public int FrameDelayFrom { get; init; } = 30;
    public int Acceleration { get; init; } = 5;
    public int FrameDelayTo { get; init; } = 10;

    /// <summary>The wait before the step to the tile with this index.</summary>
    public int GetDelay(int tileIndex) => Math.Max(FrameDelayTo, FrameDelayFrom - tileIndex * Acceleration);
}
