using System.Numerics;

namespace Quillon.Vexilar.VexilarArrowUtilities;

public static class Utilities
{
    /// <summary>The rounding error: shorter lengths count as 0, and nearer points as equal.</summary>
    public const float errorRate = 0.00001f;

    /// <summary>The number of steps in a unit when positions are rounded.</summary>
    public const int worldPositionPrecision = 10000;

    /// <summary>Rounds a position to <see cref="worldPositionPrecision"/>.</summary>
    public static Vector3 RoundVector(Vector3 v) => Vector3.Round(v * worldPositionPrecision, MidpointRounding.ToEven) / worldPositionPrecision;

    /// <summary>Returns the position within a repeating pattern, from 0 up to its length, also for negative values.</summary>
    internal static float Wrap(float patternLength, float value)
    {
        var remainder = value % patternLength;
        return remainder < 0 ? remainder + patternLength : remainder;
    }

    /// <summary>
    /// Returns the points where the ray from the first point through the second one intersects a sphere: two, one, or null if the
    /// infinite line misses it. Spheres wholly behind the start aren't supported, as arrows always start inside: the result is then
    /// the origin.
    /// </summary>
    public static (Vector3 First, Vector3? Second)? LineSphereIntersection(Vector3 center, float radius, Vector3 lineStartPoint, Vector3 lineEndPoint)
    {
        var (direction, start) = (lineEndPoint - lineStartPoint, lineStartPoint - center);
        var a = direction.LengthSquared();
        var b = 2 * Vector3.Dot(start, direction);
        var root = MathF.Sqrt(b * b - 4 * a * (start.LengthSquared() - radius * radius));
        // The root of a negative number isn't a number, and no comparison with it is true.
        if (!(root >= 0))
            return null;
        var (enters, leaves) = ((-b - root) / (2 * a), (-b + root) / (2 * a));
        if (enters >= 0)
            return (lineStartPoint + direction * enters, lineStartPoint + direction * leaves);
        return (leaves >= 0 ? lineStartPoint + direction * leaves : Vector3.Zero, null);
    }
}
