namespace Tools.Common;

/// <summary>Tolerances for comparisons of paths and times. The game itself compares none.</summary>
public static class Constants
{
    public const float NavMeshPathEpsilon = 0.01f;

    public static TimeSpan TimeSpanEpsilon => TimeSpan.FromMilliseconds(1);
}
