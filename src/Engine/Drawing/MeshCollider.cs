using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// A collider in the shape of a mesh, whose triangles can be hit from both sides. Changes to the mesh take effect immediately.
/// </summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    // Without a mesh nothing meets the empty bounds, so that the methods below aren't called.
    protected override Box Bounds => Mesh?.Bounds ?? Box.Empty;

    protected override float? Meet(in Ray ray, float toBounds)
    {
        float? nearest = null;
        var vertices = Mesh!.Vertices;
        var triangles = Mesh.Triangles;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var distance = Meet(ray, vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]);
            if (nearest is null || distance < nearest)
                nearest = distance;
        }
        return nearest;
    }

    protected override Vector3 Nearest(Vector3 point)
    {
        var nearest = new Vector3(float.PositiveInfinity);
        var vertices = Mesh!.Vertices;
        var triangles = Mesh.Triangles;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var found = Nearest(point, vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]);
            if (Vector3.DistanceSquared(point, found) < Vector3.DistanceSquared(point, nearest))
                nearest = found;
        }
        return nearest;
    }

    /// <summary>
    /// Returns the distance at which the ray meets a triangle, or null. This is the Möller-Trumbore algorithm, which finds the
    /// point as shares of the sides from a to b and from a to c.
    /// </summary>
    static float? Meet(in Ray ray, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac, start) = (b - a, c - a, ray.Origin - a);
        var across = Vector3.Cross(ray.Direction, ac);
        var volume = Vector3.Dot(ab, across);
        if (volume == 0)
            return null;
        var alongAb = Vector3.Dot(start, across) / volume;
        var turned = Vector3.Cross(start, ab);
        var alongAc = Vector3.Dot(ray.Direction, turned) / volume;
        var distance = Vector3.Dot(ac, turned) / volume;
        return alongAb >= 0 && alongAc >= 0 && alongAb + alongAc <= 1 && distance >= 0 ? distance : null;
    }

    static Vector3 Nearest(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (normal != Vector3.Zero && IsInside(a, b) && IsInside(b, c) && IsInside(c, a))
            return point - normal * (Vector3.Dot(point - a, normal) / normal.LengthSquared());
        var (onAb, onBc, onCa) = (NearestOnSide(a, b), NearestOnSide(b, c), NearestOnSide(c, a));
        var nearest = Vector3.DistanceSquared(point, onAb) <= Vector3.DistanceSquared(point, onBc) ? onAb : onBc;
        return Vector3.DistanceSquared(point, nearest) <= Vector3.DistanceSquared(point, onCa) ? nearest : onCa;

        bool IsInside(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, point - from), normal) >= 0;

        Vector3 NearestOnSide(Vector3 from, Vector3 to)
        {
            var side = to - from;
            return side == Vector3.Zero ? from : from + side * Math.Clamp(Vector3.Dot(point - from, side) / side.LengthSquared(), 0, 1);
        }
    }
}
