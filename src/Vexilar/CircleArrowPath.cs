using System.Numerics;

namespace Quillon.Vexilar;

/// <summary>A path along a circle or an arc. Angles are in degrees.</summary>
public sealed class CircleArrowPath : ArrowPath
{
    public Vector3 center { get; set; }

    /// <summary>The vector from the centre to the point at angle 0.</summary>
    public Vector3 radius { get; set; } = Vector3.UnitY;

    public Vector3 axis { get; set; } = -Vector3.UnitZ;

    /// <summary>The number of straight segments.</summary>
    public int levelOfDetail { get; set => field = Math.Max(value, 1); } = 3;

    public float startAngle { get; set; }
    public float endAngle { get; set; } = 360;

    /// <summary>The rotation of the up vector about the path; at 0 it points away from the centre.</summary>
    public float upDirectionRollAngle { get; set; }

    public override void CalculatePath()
    {
        Clear();
        var point = PointAt(0);
        for (var i = 1; i <= levelOfDetail; i++)
        {
            var next = PointAt(i);
            Add(point, next - point, Vector3.Transform(point - center, Turn(next - point, upDirectionRollAngle)));
            point = next;
        }
        AddLast(point);
        Finish();
    }

    Vector3 PointAt(int step) =>
        center + Vector3.Transform(radius, Turn(axis, float.Lerp(startAngle, endAngle, (float)step / levelOfDetail)));

    static Quaternion Turn(Vector3 axis, float degrees) =>
        axis == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(degrees));
}
