using System.Numerics;

namespace Engine.Drawing;

/// <summary>A collider in the shape of a box, with its centre and size in the object's own space.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    protected override Box Bounds => new(Centre - Size / 2, Centre + Size / 2);
}
