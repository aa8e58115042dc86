using Engine;

namespace Kesh.Configs;

/// <summary>The settings of shared animations.</summary>
public class AnimationsConfigBase
{
    public FlyingResourceAnimationSettings FlyingResource { get; init; } = new();
}

/// <summary>
/// The animation of coins and other resources that fly to a counter. Each one first moves to a random place near the start, and
/// waits there. It then flies to the counter, and shrinks at the end. Times are in seconds.
/// </summary>
public sealed record FlyingResourceAnimationSettings
{
    /// <summary>The time between the starts of two resources.</summary>
    public float SpawnDelay { get; init; } = 0.1f;

    /// <summary>The time between the sounds of two resources.</summary>
    public float SoundDelay { get; init; } = 0.15f;

    /// <summary>The time in which a resource moves from the start to its random place.</summary>
    public float SpawnMoveTime { get; init; } = 0.1f;

    /// <summary>The time from the arrival at the random place to the arrival at the counter.</summary>
    public float TotalDuration { get; init; } = 1.4f;

    /// <summary>The greatest distance between the start and a random place, in canvas units. The default is too small to see.</summary>
    public float SpawnRadius { get; init; } = 0.5f;

    /// <summary>The share of <see cref="TotalDuration"/> for which a resource waits before it flies to the counter.</summary>
    public float DelayAndFlyTime { get; init; } = 0.2f;

    /// <summary>The share of <see cref="TotalDuration"/> after which a resource begins to shrink to its target scale.</summary>
    public float ScaleTime { get; init; } = 0.8f;

    public float TargetScale { get; init; } = 0.5f;

    /// <summary>
    /// The offset of a resource from its straight path during <see cref="TotalDuration"/>, as a multiple of its first movement to the
    /// random place; null for none.
    /// </summary>
    public Curve? ChildCurve { get; init; }
}
