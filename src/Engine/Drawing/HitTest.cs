using System.Numerics;

namespace Engine.Drawing;

/// <summary>Finds the active colliders that a ray meets or a sphere touches. Bit n of a layer mask stands for layer n.</summary>
public static class HitTest
{
    public const int AllLayers = ~0;

    /// <summary>Returns the first collider that the ray meets within this distance, or null.</summary>
    public static Collider? Ray(in Ray ray, float distance, int layerMask = AllLayers) => Ray(ray, distance, layerMask, out _);

    /// <param name="hit">The point where the ray meets the collider, or the end of the ray.</param>
    /// <inheritdoc cref="Ray(in Ray, float, int)"/>
    public static Collider? Ray(in Ray ray, float distance, int layerMask, out Vector3 hit)
    {
        Collider? nearest = null;
        foreach (var collider in App.Current.World.Scenery.Colliders)
        {
            if (!collider.IsOn(layerMask) || collider.DistanceAlong(ray) is not { } met || met > distance)
                continue;
            (nearest, distance) = (collider, met);
        }
        hit = ray.At(distance);
        return nearest;
    }

    /// <summary>Fills the list with all colliders that the sphere touches.</summary>
    public static void Sphere(Vector3 centre, float radius, List<Collider> into, int layerMask = AllLayers)
    {
        into.Clear();
        foreach (var collider in App.Current.World.Scenery.Colliders)
            if (collider.IsOn(layerMask) && collider.Touches(centre, radius))
                into.Add(collider);
    }
}
