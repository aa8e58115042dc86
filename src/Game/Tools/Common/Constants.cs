namespace Tools.Common;

/// <summary>Reserved: tolerances for paths on a navigation mesh and for times. Nothing uses them yet.</summary>
public static class Constants
{
    public const float NavMeshPathEpsilon = 0.01f;

    public static TimeSpan TimeSpanEpsilon => TimeSpan.FromMilliseconds(1);
}
