using Engine;

namespace Kesh.Configs;

/// <summary>How the shared effects move.</summary>
public class AnimationsConfigBase
{
    public FlyingResourceAnimationSettings FlyingResource { get; init; } = new();
}

/// <summary>Coins and the like on their way to a counter. Times are in seconds.</summary>
public sealed record FlyingResourceAnimationSettings
{
    public float SpawnDelay { get; init; } = 0.1f;
    public float SoundDelay { get; init; } = 0.15f;
    public float SpawnMoveTime { get; init; } = 0.1f;
    public float TotalDuration { get; init; } = 1.4f;
    public float SpawnRadius { get; init; } = 0.5f;

    /// <summary>When a coin leaves for the counter, as a share of the whole time.</summary>
    public float DelayAndFlyTime { get; init; } = 0.2f;

    /// <summary>When it begins to shrink, as a share of the whole time.</summary>
    public float ScaleTime { get; init; } = 0.8f;

    public float TargetScale { get; init; } = 0.5f;
    public Curve? ChildCurve { get; init; }
}
