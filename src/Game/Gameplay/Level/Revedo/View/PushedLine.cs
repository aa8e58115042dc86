using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Gameplay.Level.Revedo.View;

/// <summary>Shifts a line along itself: what is cut off at one end is added at the other, straight ahead.</summary>
static class PushedLine
{
    const float Epsilon = 1e-5f;

    /// <summary>The length of the line up to each of its points.</summary>
    static readonly List<float> Arc = [];

    /// <param name="distance">How far the line is shifted; negative to shift it backwards.</param>
    /// <param name="threshold">The distance below which two points of the shifted line are merged.</param>
    /// <param name="into">The list for the shifted line, which is cleared first.</param>
    public static void Push(List<Vector3> line, float distance, float threshold, List<Vector3> into)
    {
        into.Clear();
        if (line.Count < 2)
            into.AddRange(line);
        else if (distance >= 0)
            PushForward(line, distance, threshold, into);
        else
        {
            line.Reverse();
            PushForward(line, -distance, threshold, into);
            line.Reverse();
            into.Reverse();
        }
    }

    static void PushForward(List<Vector3> line, float length, float threshold, List<Vector3> into)
    {
        var source = CollectionsMarshal.AsSpan(line);
        Arc.Clear();
        Arc.Add(0);
        for (var i = 1; i < source.Length; i++)
            Arc.Add(Arc[i - 1] + Vector3.Distance(source[i - 1], source[i]));

        into.Add(GetPointOnPath(source, length));
        for (var i = 1; i < source.Length - 1; i++)
            if (Arc[i] > length + threshold)
                into.Add(source[i]);
        var end = source[^1] + Maths.Normalize(source[^1] - source[^2]) * length;
        // Moves the end exactly onto a point that it nearly touches, as a tiny segment between them could point anywhere.
        foreach (var point in into)
            if (Vector3.DistanceSquared(point, end) < threshold * threshold)
            {
                end = point;
                break;
            }
        into.Add(end);
    }

    /// <summary>Returns the point at this length along the line, which continues straight beyond both ends.</summary>
    static Vector3 GetPointOnPath(ReadOnlySpan<Vector3> source, float length)
    {
        if (length <= 0)
            return source[0] + Maths.Normalize(source[1] - source[0]) * length;
        if (length >= Arc[^1])
            return source[^1] + Maths.Normalize(source[^1] - source[^2]) * (length - Arc[^1]);
        var i = 0;
        while (length > Arc[i + 1])
            i++;
        var segment = Arc[i + 1] - Arc[i];
        return segment <= Epsilon ? source[i] : Vector3.Lerp(source[i], source[i + 1], Math.Clamp((length - Arc[i]) / segment, 0, 1));
    }
}
