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
    /// <summary>The time between the starts of two resources.</summary>
    public float SpawnDelay { get; init; } = 0.1f;

    /// <summary>The time between the sounds of two resources.</summary>
    public float SoundDelay { get; init; } = 0.15f;

    /// <summary>The time that a resource takes to a random place around the start, before it flies to the counter.</summary>
    public float SpawnMoveTime { get; init; } = 0.1f;

    /// <summary>The time that a resource takes from its random place to the counter.</summary>
    public float TotalDuration { get; init; } = 1.4f;

    /// <summary>
    /// The greatest distance of a resource's random place from the start, in units of the canvas. The default is too small to
    /// see.
    /// </summary>
    public float SpawnRadius { get; init; } = 0.5f;

    /// <summary>The start of the flight to the counter, as a share of the total duration.</summary>
    public float DelayAndFlyTime { get; init; } = 0.2f;

    /// <summary>The time at which the resource begins to shrink, as a share of the total duration.</summary>
    public float ScaleTime { get; init; } = 0.8f;

    public float TargetScale { get; init; } = 0.5f;

    /// <summary>
    /// The swing of a resource's picture around its path over the total duration, as a share of its random distance from the
    /// start; null for none.
    /// </summary>
    public Curve? ChildCurve { get; init; }
}
