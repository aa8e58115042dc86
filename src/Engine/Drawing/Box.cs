using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>An axis-aligned box, from its lowest to its highest corner.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    /// <summary>A box without any points, to start from when collecting some.</summary>
    public static readonly Box Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// <summary>Returns the box extended by a rectangle in the x-y plane of an object.</summary>
    public Box With(SKRect rect, in Matrix4x4 toWorld) => this
        .With(Vector3.Transform(new(rect.Left, rect.Top, 0), toWorld))
        .With(Vector3.Transform(new(rect.Right, rect.Top, 0), toWorld))
        .With(Vector3.Transform(new(rect.Right, rect.Bottom, 0), toWorld))
        .With(Vector3.Transform(new(rect.Left, rect.Bottom, 0), toWorld));

    /// <summary>Returns the smallest axis-aligned box around this one after a transformation.</summary>
    public Box In(in Matrix4x4 space)
    {
        if (IsEmpty)
            return Empty;
        var (centre, half) = (Vector3.Transform(Centre, space), Size / 2);
        var reach = Vector3.Abs(Vector3.TransformNormal(half with { Y = 0, Z = 0 }, space))
                    + Vector3.Abs(Vector3.TransformNormal(half with { X = 0, Z = 0 }, space))
                    + Vector3.Abs(Vector3.TransformNormal(half with { X = 0, Y = 0 }, space));
        return new(centre - reach, centre + reach);
    }

    /// <summary>
    /// Returns the distance along the ray at which it enters the box; 0 if it starts inside, null if it misses.
    /// </summary>
    public float? DistanceAlong(in Ray ray)
    {
        if (IsEmpty)
            return null;
        // Avoids division by zero for a ray that runs parallel to a side.
        var direction = Maths.WithoutZeros(ray.Direction, float.Epsilon);
        var (a, b) = ((Min - ray.Origin) / direction, (Max - ray.Origin) / direction);
        var (enters, leaves) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var from = MathF.Max(MathF.Max(enters.X, enters.Y), MathF.Max(enters.Z, 0));
        var until = MathF.Min(MathF.Min(leaves.X, leaves.Y), leaves.Z);
        return from <= until ? from : null;
    }

    public Box Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));
}
