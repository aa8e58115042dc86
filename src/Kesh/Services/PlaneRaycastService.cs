using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Kesh.Services;

/// <summary>
/// Finds the intersection of a ray with the ground, for features that place objects where the player points. This game has none.
/// </summary>
public sealed class PlaneRaycastService : IService
{
    static readonly Plane Ground = new(Vector3.UnitY, 0);

    /// <summary>Returns the intersection, or the world's origin if the ray doesn't reach the ground.</summary>
    public Vector3 GetRayIntersectionPoint(Ray ray)
    {
        var descent = Vector3.Dot(ray.Direction, Ground.Normal);
        if (Maths.Near(descent, 0))
            return Vector3.Zero;
        var distance = -Plane.DotCoordinate(Ground, ray.Origin) / descent;
        return distance > 0 ? ray.At(distance) with { Y = 0 } : Vector3.Zero;
    }
}
