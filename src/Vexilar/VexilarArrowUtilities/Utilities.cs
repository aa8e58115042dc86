using System.Numerics;

namespace Quillon.Vexilar.VexilarArrowUtilities;

public static class Utilities
{
    /// <summary>Lengths below it are nothing, and points nearer to each other are one.</summary>
    public const float errorRate = 0.00001f;

    /// <summary>How many steps a unit has when places are rounded.</summary>
    public const int worldPositionPrecision = 10000;

    /// <summary>The nearest place on a fine grid.</summary>
    public static Vector3 RoundVector(Vector3 v) => Vector3.Round(v * worldPositionPrecision, MidpointRounding.ToEven) / worldPositionPrecision;

    /// <summary>The place within a pattern that repeats: from 0 up to its length, also for what lies before its start.</summary>
    internal static float PlaceIn(float pattern, float value)
    {
        var rest = value % pattern;
        return rest < 0 ? rest + pattern : rest;
    }

    /// <summary>
    /// Where the endless line through two points passes a sphere, in its direction, leaving out what lies before the start:
    /// two places, one, or none at all when it misses the sphere. A sphere that lies wholly before the start gives the origin.
    /// </summary>
    public static (Vector3 First, Vector3? Second)? LineSphereIntersection(Vector3 center, float radius, Vector3 lineStartPoint, Vector3 lineEndPoint)
    {
        var (way, start) = (lineEndPoint - lineStartPoint, lineStartPoint - center);
        var a = way.LengthSquared();
        var b = 2 * Vector3.Dot(start, way);
        var root = MathF.Sqrt(b * b - 4 * a * (start.LengthSquared() - radius * radius));
        if (!(root >= 0))
            return null;
        var (enters, leaves) = ((-b - root) / (2 * a), (-b + root) / (2 * a));
        if (enters >= 0)
            return (lineStartPoint + way * enters, lineStartPoint + way * leaves);
        return (leaves >= 0 ? lineStartPoint + way * leaves : Vector3.Zero, null);
    }
}
