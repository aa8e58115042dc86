namespace Tools.Common;

/// <summary>Differences that are too small to count.</summary>
public static class Constants
{
    public const float NavMeshPathEpsilon = 0.01f;

    public static TimeSpan TimeSpanEpsilon => TimeSpan.FromMilliseconds(1);
}
