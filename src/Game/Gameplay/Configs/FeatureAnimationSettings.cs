using Engine.Tweens;

namespace Gameplay.Configs;

/// <summary>The shake of a block that an arrow has hit. Its duration is in seconds.</summary>
public sealed record BlockFeatureAnimationsSettings
{
    public Easing ShakeEase { get; init; } = Ease.Linear;
    public float Duration { get; init; } = 0.05f;

    /// <summary>The widest swing of the shake, in cells.</summary>
    public float Strength { get; init; } = 0.1f;

    /// <summary>The number of movements in a shake.</summary>
    public int Vibrato { get; init; } = 1;

    /// <summary>A factor for <see cref="Strength"/>.</summary>
    public float Scale { get; init; } = 1;
}

/// <summary>The rotation of a blade, and its shake while it cuts. Durations are in seconds.</summary>
public sealed record BladeFeatureAnimationsSettings
{
    public float Duration { get; init; } = 0.05f;

    /// <summary>The widest swing of the shake, in cells.</summary>
    public float Strength { get; init; } = 0.1f;

    /// <summary>The number of swings per second.</summary>
    public int Vibrato { get; init; } = 1;

    /// <summary>The speed of a blade that isn't cutting, in turns per second.</summary>
    public float IdleRotationSpeedFactor { get; init; } = 0.16f;

    /// <summary>The speed of a blade that cuts an arrow, in turns per second.</summary>
    public float ShredRotationSpeedFactor { get; init; } = 1.8f;

    public bool Clockwise { get; init; }
    public float SlowDownDuration { get; init; } = 1.6f;
    public float SpeedUpDuration { get; init; } = 0.2f;
}
