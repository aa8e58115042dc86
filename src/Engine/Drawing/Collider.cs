using System.Numerics;

namespace Engine.Drawing;

/// <summary>What hit tests find of an object. It follows the object at once.</summary>
public abstract class Collider : Component
{
    /// <summary>The room that it takes up in the object's own space.</summary>
    protected abstract Box Bounds { get; }

    internal override void Join(World world) => world.Scenery.Colliders.Add(this);
    internal override void Leave(World world) => world.Scenery.Colliders.Remove(this);

    internal bool IsOn(int layerMask) => (layerMask & 1 << Object.Layer) != 0;

    /// <summary>How far along the ray it begins; nothing when the ray misses it.</summary>
    internal float? DistanceAlong(in Ray ray)
    {
        var own = new Ray(Transform.PointToLocal(ray.Origin), Vector3.TransformNormal(ray.Direction, Transform.ToLocal));
        return Bounds.DistanceAlong(own) is { } reached ? Meet(own, reached) : null;
    }

    internal bool Touches(Vector3 centre, float radius)
    {
        var own = Transform.PointToLocal(centre);
        return IsNear(Vector3.Clamp(own, Bounds.Min, Bounds.Max)) && IsNear(Nearest(own));

        bool IsNear(Vector3 point) => Vector3.DistanceSquared(centre, Transform.PointToWorld(point)) <= radius * radius;
    }

    /// <summary>How far along a ray of the object's own space it begins.</summary>
    /// <param name="reached">The same of its bounds.</param>
    protected virtual float? Meet(in Ray ray, float reached) => reached;

    /// <summary>Its point that is nearest to another one of the object's own space.</summary>
    protected virtual Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Bounds.Min, Bounds.Max);
}
