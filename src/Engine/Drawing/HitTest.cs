using System.Numerics;

namespace Engine.Drawing;

/// <summary>Finds the colliders of the scene. Bit n of a mask stands for layer n; what is switched off doesn't answer.</summary>
public static class HitTest
{
    public const int AllLayers = ~0;

    /// <summary>The first collider that the ray meets on its way.</summary>
    public static Collider? Ray(in Ray ray, float distance, int layerMask = AllLayers) => Ray(ray, distance, layerMask, out _);

    /// <param name="hit">Where the ray meets it.</param>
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

    /// <summary>Every collider that the ball touches, in place of what the list held.</summary>
    public static void Sphere(Vector3 centre, float radius, List<Collider> into, int layerMask = AllLayers)
    {
        into.Clear();
        foreach (var collider in App.Current.World.Scenery.Colliders)
            if (collider.IsOn(layerMask) && collider.Touches(centre, radius))
                into.Add(collider);
    }
}
