using Engine;

namespace Kesh.Configs;

/// <summary>The settings of shared animations.</summary>
public class AnimationsConfigBase
{
    public FlyingResourceAnimationSettings FlyingResource { get; init; } = new();
}

/// <summary>The animation of coins and other resources that fly to a counter. Times are in seconds.</summary>
public sealed record FlyingResourceAnimationSettings
{
    public float SpawnDelay { get; init; } = 0.1f;
    public float SoundDelay { get; init; } = 0.15f;
    public float SpawnMoveTime { get; init; } = 0.1f;
    public float TotalDuration { get; init; } = 1.4f;
    public float SpawnRadius { get; init; } = 0.5f;

    /// <summary>The start of the flight to the counter, as a share of the total duration.</summary>
    public float DelayAndFlyTime { get; init; } = 0.2f;

    /// <summary>The time at which the resource begins to shrink, as a share of the total duration.</summary>
    public float ScaleTime { get; init; } = 0.8f;

    public float TargetScale { get; init; } = 0.5f;
    public Curve? ChildCurve { get; init; }
}
