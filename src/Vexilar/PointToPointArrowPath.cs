using System.Numerics;

namespace Quillon.Vexilar;

/// <summary>A straight path between two points.</summary>
public sealed class PointToPointArrowPath : ArrowPath
{
    public Vector3 pointA { get; set; }
    public Vector3 pointB { get; set; } = new(0, 0, 10);
    public Vector3 upDirection { get; set; } = Vector3.UnitY;

    /// <summary>The number of segments when obstacles are checked.</summary>
    public int obstacleCheckLevelOfDetail { get; set; } = 10;

    public override void CalculatePath()
    {
        Clear();
        var direction = pointB - pointA;
        var samples = obstacleCheck ? Math.Max(obstacleCheckLevelOfDetail, 1) : 1;
        for (var i = 0; i < samples; i++)
            Add(pointA + direction * i / samples, direction, upDirection);
        AddLast(pointB);
        Finish();
    }
}
