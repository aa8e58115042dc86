using System.Numerics;

namespace Engine.Drawing;

/// <summary>A shape that hit tests can find. It moves with its object immediately.</summary>
public abstract class Collider : Component
{
    /// <summary>The bounding box in the object's own space.</summary>
    protected abstract Box Bounds { get; }

    internal override void Join(World world) => world.Scenery.Colliders.Add(this);
    internal override void Leave(World world) => world.Scenery.Colliders.Remove(this);

    internal bool IsOn(int layerMask) => (layerMask & 1 << Object.Layer) != 0;

    /// <summary>Returns the distance along the ray at which it meets the collider, or null if it misses.</summary>
    internal float? DistanceAlong(in Ray ray)
    {
        // The direction isn't normalized, so that distances along both rays are the same.
        var own = new Ray(Transform.PointToLocal(ray.Origin), Vector3.TransformNormal(ray.Direction, Transform.ToLocal));
        return Bounds.DistanceAlong(own) is { } toBounds ? Meet(own, toBounds) : null;
    }

    internal bool Touches(Vector3 centre, float radius)
    {
        var own = Transform.PointToLocal(centre);
        // Tests the bounding box first, as finding the nearest point of a mesh takes longer.
        return IsNear(Vector3.Clamp(own, Bounds.Min, Bounds.Max)) && IsNear(Nearest(own));

        bool IsNear(Vector3 point) => Vector3.DistanceSquared(centre, Transform.PointToWorld(point)) <= radius * radius;
    }

    /// <summary>Returns the distance at which a ray, in the object's own space, meets the shape, or null if it misses.</summary>
    /// <param name="toBounds">The distance at which the ray enters the bounding box.</param>
    protected virtual float? Meet(in Ray ray, float toBounds) => toBounds;

    /// <summary>Returns the point of the shape that is nearest to the given one, both in the object's own space.</summary>
    protected virtual Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Bounds.Min, Bounds.Max);
}
