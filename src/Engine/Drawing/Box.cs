using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A room in the world, from its lowest to its highest corner.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing yet.</summary>
    public static readonly Box Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// <summary>Holds a rectangle of a flat object's x-y plane too.</summary>
    public Box With(SKRect rect, in Matrix4x4 toWorld) => this
        .With(Vector3.Transform(new(rect.Left, rect.Top, 0), toWorld))
        .With(Vector3.Transform(new(rect.Right, rect.Top, 0), toWorld))
        .With(Vector3.Transform(new(rect.Right, rect.Bottom, 0), toWorld))
        .With(Vector3.Transform(new(rect.Left, rect.Bottom, 0), toWorld));

    public Box Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));
}
