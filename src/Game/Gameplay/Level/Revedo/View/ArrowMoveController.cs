using System.Numerics;
using Engine;
using Quillon.Vexilar;

namespace Gameplay.Level.Revedo.View;

/// <summary>Moves an arrow that is built of meshes along its path. The game doesn't use it yet.</summary>
public sealed class ArrowMoveController(VexilarArrow vexilarArrow, PointListArrowPath arrowPath) : Component
{
    /// <summary>The distance below which two points are merged.</summary>
    const float MergeThreshold = 0.01f;

    List<Vector3> _originalPoints = [];
    float _lastDistance;

    /// <summary>
    /// How far the arrow has moved along its path; negative if it is drawn back. Setting it alone doesn't move the mesh;
    /// <see cref="UpdateArrowDistance"/> does.
    /// </summary>
    public float Distance { get; set; }

    /// <summary>The distance that the arrow has to move before its mesh is rebuilt.</summary>
    public float RebuildDistance { get; set; } = 0.1f;

    public Vector3 Tail => arrowPath.path[0];

    /// <summary>Sets the arrow's path, from its tail to its head. The mesh follows with its next update.</summary>
    public void Initialize(ReadOnlySpan<Vector3> points)
    {
        _originalPoints = CompressPath(points);
        Distance = 0;
        Push();
    }

    public void UpdateArrowDistance(float newDistance)
    {
        Distance = newDistance;
        if (MathF.Abs(_lastDistance - newDistance) <= RebuildDistance)
            return;
        Push();
        vexilarArrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
    }

    /// <summary>Moves the last point of the path, which is the head.</summary>
    public void UpdateArrowLastPoint(Vector3 point)
    {
        arrowPath.path[^1] = point;
        vexilarArrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
    }

    /// <summary>Returns the path without the points at which it doesn't turn.</summary>
    /// <param name="keep">Returns true for points that must stay.</param>
    public static List<Vector3> CompressPath(ReadOnlySpan<Vector3> points, Func<Vector3, bool>? keep = null)
    {
        List<Vector3> compressed = [];
        for (var i = 0; i < points.Length; i++)
            if (i == 0 || i == points.Length - 1 || keep?.Invoke(points[i]) == true
                || !Maths.Near(Maths.Normalize(points[i] - points[i - 1]), Maths.Normalize(points[i + 1] - points[i])))
                compressed.Add(points[i]);
        return compressed;
    }

    protected override void OnCreated() => vexilarArrow.UpdateArrow(updatePath: true, updateBodyTipData: true);

    void Push()
    {
        _lastDistance = Distance;
        PushedLine.Push(_originalPoints, Distance, MergeThreshold, arrowPath.path);
    }
}
