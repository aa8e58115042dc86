using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// Moves the line of an arrow: rounds the bends of a path through the middles of cells, shifts the line along itself, and shows
/// as much of it as the arrow is long, from the tail on. All points are in local space, with y pointing up from the board.
/// </summary>
public sealed class LineRendererArrowPath : Component
{
    const float Epsilon = 1e-5f;

    /// <summary>The deviation from a straight line or a U-turn below which a bend isn't rounded, in radians.</summary>
    const float StraightAngle = 0.001f;

    const float MinMergeThreshold = 0.0001f;

    /// <summary>The distance from the end of a cut line to the blade.</summary>
    const float GapToBlade = 1;

    readonly List<Vector3> _roundedLocal = [], _movedLocal = [];

    /// <summary>The points from the arrow's tail to its head, and on along the path that it is to fly.</summary>
    public List<Vector3> LocalPath { get; private set; } = [];

    /// <summary>The radius of the bends; 0 leaves them sharp.</summary>
    public float cornerRadius { get; set; } = 0.5f;

    public int cornerSegments { get; set; } = 8;

    /// <summary>The normal of the plane in which the line lies.</summary>
    public Vector3 planeNormal { get; set; } = Vector3.UnitY;

    /// <summary>How far the line is shifted along itself; negative if it is drawn back.</summary>
    public float distance { get; private set; }

    /// <summary>The length of the line that is shown from the tail on, at most <see cref="TotalLength"/>.</summary>
    public float visibleLength { get; private set; }

    /// <summary>The distance below which two points of the shifted line are merged.</summary>
    public float mergeThreshold { get; set; } = 0.01f;

    public LineRenderer LR => field ??= Get<LineRenderer>()!;

    /// <summary>The length of <see cref="LocalPath"/> with rounded bends, including the part that the arrow is to fly.</summary>
    public float TotalLength { get; private set; }

    public bool HasPath => _movedLocal.Count > 0;
    public Vector3 HeadPosition => _movedLocal[^1];
    public Vector3 TailPosition => _movedLocal[0];

    /// <summary>Sets the path and shows all of it. The list is used as it is, not copied.</summary>
    public void Initialize(List<Vector3> path)
    {
        distance = 0;
        LocalPath = path;
        Rebuild(initialize: true);
    }

    public void UpdateArrowDistance(float value)
    {
        distance = value;
        Rebuild(initialize: false);
    }

    public void SetVisibleLength(float value)
    {
        visibleLength = Math.Clamp(value, 0, TotalLength);
        Rebuild(initialize: false);
    }

    /// <summary>
    /// Cuts off the part of the line that has flown into the blade at the end of the path. Returns whether any of the line is left.
    /// </summary>
    /// <param name="distanceBetween">How far the arrow flies before it is cut. Its head is then one cell before the blade.</param>
    public bool UpdateVisibility(float distanceBetween)
    {
        var hasReachedCut = distance >= distanceBetween;
        if (hasReachedCut)
        {
            // The tail has flown the distance along the path, which ends at the blade.
            var fromTailToCut = TotalLength - (distance + GapToBlade);
            visibleLength = MathF.Max(0, fromTailToCut);
        }
        if (visibleLength > 0)
            Rebuild(initialize: false);
        return visibleLength > 0;
    }

    /// <param name="initialize">Whether to show the whole path, not just the current visible length.</param>
    public void Rebuild(bool initialize)
    {
        BuildRoundedLocal();
        TotalLength = LengthOf(_roundedLocal);
        if (initialize)
            visibleLength = TotalLength;
        PushedLine.Push(_roundedLocal, distance, MathF.Max(mergeThreshold, MinMergeThreshold), _movedLocal);
        ApplyVisibleLengthInPlace();
        LR.SetPoints(CollectionsMarshal.AsSpan(_movedLocal));
    }

    /// <summary>
    /// Leads the trail through the points that the tail has passed in this frame, while the line was shifted from one distance to
    /// another.
    /// </summary>
    public void LeadTrail(TrailRenderer trail, float from, float to)
    {
        var length = 0f;
        for (var i = 1; i < _roundedLocal.Count && length < to; i++)
        {
            length += Vector3.Distance(_roundedLocal[i - 1], _roundedLocal[i]);
            if (length > from && length < to)
                trail.AddPoint(Transform.PointToWorld(_roundedLocal[i]), (length - from) / (to - from));
        }
    }

    public Vector3 GetHeadDirectionWorld()
    {
        if (_movedLocal.Count < 2)
            return Transform.Forward;
        var direction = Transform.PointToWorld(_movedLocal[^1]) - Transform.PointToWorld(_movedLocal[^2]);
        return direction.LengthSquared() < 1e-8f ? Transform.Forward : Maths.Normalize(direction);
    }

    public Quaternion GetHeadRotationWorld()
    {
        var forward = GetHeadDirectionWorld();
        var normal = planeNormal.LengthSquared() < 1e-8f ? Vector3.UnitY : planeNormal;
        normal = Maths.Normalize(Vector3.TransformNormal(normal, Transform.ToWorld));
        var isUpright = MathF.Abs(Vector3.Dot(forward, normal)) > 0.999f;
        return Maths.LookRotation(forward, isUpright ? Maths.Normalize(Vector3.Cross(forward, Transform.Right)) : normal);
    }

    void BuildRoundedLocal()
    {
        _roundedLocal.Clear();
        if (LocalPath.Count < 2 || cornerRadius <= 0)
        {
            _roundedLocal.AddRange(LocalPath);
            return;
        }
        _roundedLocal.Add(LocalPath[0]);
        for (var i = 1; i < LocalPath.Count - 1; i++)
            AddRoundedCornerLocal(LocalPath[i - 1], LocalPath[i], LocalPath[i + 1]);
        _roundedLocal.Add(LocalPath[^1]);
    }

    void AddRoundedCornerLocal(Vector3 prev, Vector3 curr, Vector3 next)
    {
        var (inDir, outDir) = (Maths.Normalize(prev - curr), Maths.Normalize(next - curr));
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(inDir, outDir), -1, 1));
        var tangent = MathF.Tan(angle / 2);
        var bisector = Maths.Normalize(inDir + outDir);
        if (angle < StraightAngle || MathF.PI - angle < StraightAngle || MathF.Abs(tangent) < Epsilon || bisector == Vector3.Zero)
        {
            _roundedLocal.Add(curr);
            return;
        }
        // At most half of the shorter leg, so that two bends never overlap.
        var cut = MathF.Min(cornerRadius / tangent, MathF.Min(Vector3.Distance(curr, prev), Vector3.Distance(curr, next)) / 2);
        var (from, to) = (curr + inDir * cut, curr + outDir * cut);
        var radius = tangent * cut;
        var centre = curr + bisector * (radius / MathF.Sin(angle / 2));
        var startRay = Maths.Normalize(from - centre);
        var sweep = SignedAngle(startRay, Maths.Normalize(to - centre), planeNormal);
        _roundedLocal.Add(from);
        for (var k = 1; k < cornerSegments; k++)
            _roundedLocal.Add(centre + radius * Vector3.Transform(startRay, Quaternion.CreateFromAxisAngle(planeNormal, sweep * k / cornerSegments)));
        _roundedLocal.Add(to);
    }

    void ApplyVisibleLengthInPlace()
    {
        visibleLength = Math.Clamp(visibleLength, 0, TotalLength);
        // A path of a single point has no length either, but stays visible.
        if (visibleLength == 0 && _movedLocal.Count > 1)
            _movedLocal.Clear();
        var passed = 0f;
        for (var i = 1; i < _movedLocal.Count; i++)
        {
            var segment = Vector3.Distance(_movedLocal[i - 1], _movedLocal[i]);
            if (passed + segment >= visibleLength)
            {
                var remaining = visibleLength - passed;
                _movedLocal[i] = Vector3.Lerp(_movedLocal[i - 1], _movedLocal[i], Math.Clamp(remaining / segment, 0, 1));
                // The head takes its direction from the last segment, so that must not be too short to have one.
                var count = remaining < mergeThreshold ? i : i + 1;
                _movedLocal.RemoveRange(count, _movedLocal.Count - count);
                return;
            }
            passed += segment;
        }
    }

    static float LengthOf(List<Vector3> line)
    {
        var length = 0f;
        for (var i = 1; i < line.Count; i++)
            length += Vector3.Distance(line[i - 1], line[i]);
        return length;
    }

    /// <summary>
    /// Returns the angle from a to b in radians, positive if it is counter-clockwise for a viewer at whom the axis points.
    /// </summary>
    static float SignedAngle(Vector3 a, Vector3 b, Vector3 axis)
    {
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1));
        return Vector3.Dot(axis, Vector3.Cross(a, b)) < 0 ? -angle : angle;
    }
}
