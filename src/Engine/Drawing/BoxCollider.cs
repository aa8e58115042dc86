using System.Numerics;

namespace Engine.Drawing;

/// <summary>A box in the object's own space that hit tests find. It follows the object at once.</summary>
public sealed class BoxCollider : Component
{
    public Vector3 Centre { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    internal override void Join(World world) => world.Scenery.Colliders.Add(this);
    internal override void Leave(World world) => world.Scenery.Colliders.Remove(this);

    internal bool IsOn(int layerMask) => (layerMask & 1 << Object.Layer) != 0;

    /// <summary>The point of the box that is nearest to a point of the world.</summary>
    internal Vector3 Nearest(Vector3 point) =>
        Transform.PointToWorld(Vector3.Clamp(Transform.PointToLocal(point), Centre - Size / 2, Centre + Size / 2));

    /// <summary>How far along the ray the box begins; nothing when the ray misses it.</summary>
    internal float? DistanceAlong(in Ray ray)
    {
        var origin = Transform.PointToLocal(ray.Origin) - Centre;
        var direction = WithoutZeros(Vector3.TransformNormal(ray.Direction, Transform.ToLocal));
        var (a, b) = ((-Size / 2 - origin) / direction, (Size / 2 - origin) / direction);
        var (enters, leaves) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var from = MathF.Max(MathF.Max(enters.X, enters.Y), MathF.Max(enters.Z, 0));
        var until = MathF.Min(MathF.Min(leaves.X, leaves.Y), leaves.Z);
        return from <= until ? from : null;
    }

    // A ray that runs along a side still divides by its direction.
    static Vector3 WithoutZeros(Vector3 way) =>
        new(way.X == 0 ? float.Epsilon : way.X, way.Y == 0 ? float.Epsilon : way.Y, way.Z == 0 ? float.Epsilon : way.Z);
}
