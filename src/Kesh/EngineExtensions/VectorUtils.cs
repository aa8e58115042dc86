using System.Numerics;
using Engine;

namespace Kesh.EngineExtensions;

public static class VectorUtils
{
    /// <summary>Converts a cell to a point on the ground, at this height.</summary>
    public static Vector3 ToVector3(this Cell cell, float y) => new(cell.X, y, cell.Y);

    /// <summary>The length of the line through all points.</summary>
    public static float CalculateDistance(IReadOnlyList<Vector3>? points)
    {
        if (points == null)
            return 0;
        var distance = 0f;
        for (var i = 1; i < points.Count; i++)
            distance += Vector3.Distance(points[i - 1], points[i]);
        return distance;
    }
}

public static class VectorsHelper
{
    /// <summary>Multiplies the vectors component by component.</summary>
    public static Vector3 Multiply(Vector3 a, Vector3 b) => a * b;
}

public static class World3DHelper
{
    /// <summary>The average of the points; zero when there are none.</summary>
    public static Vector3 CenterOf(IEnumerable<Vector3> points)
    {
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var point in points)
        {
            sum += point;
            count++;
        }
        return count == 0 ? Vector3.Zero : sum / count;
    }
}
