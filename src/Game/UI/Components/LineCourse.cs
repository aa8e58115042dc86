using System.Numerics;

namespace UI.Components;

/// <summary>
/// Computes the points of a line with rounded corners that slides along itself: it gets shorter at its back and extends
/// straight ahead at its front. The game doesn't use it yet.
/// </summary>
public sealed class LineCourse
{
    /// <summary>Corners that turn by less than this, in radians, aren't rounded, nor are those that turn straight back.</summary>
    const float MinTurn = 0.001f;

    const float MinLength = 1e-5f, MinMergeDistance = 0.0001f;

    readonly List<Vector2> _roundedPoints = [], _movedPoints = [];

    /// <summary>The line's points, from the tail to the head.</summary>
    public IReadOnlyList<Vector2> Points => _movedPoints;

    /// <param name="distance">How far the line slides towards its head; towards its tail if negative.</param>
    /// <param name="mergeThreshold">Points closer than this to the back end of the moved line are left out.</param>
    public void Build(ReadOnlySpan<Vector2> points, float cornerRadius, int cornerSegments, float distance, float mergeThreshold)
    {
        Round(points, cornerRadius, cornerSegments);
        _movedPoints.Clear();
        if (_roundedPoints.Count < 2)
        {
            _movedPoints.AddRange(_roundedPoints);
            return;
        }
        mergeThreshold = MathF.Max(mergeThreshold, MinMergeDistance);
        if (distance < 0)
            _roundedPoints.Reverse();
        Slide(MathF.Abs(distance), mergeThreshold);
        if (distance < 0)
            _movedPoints.Reverse();
    }

    void Round(ReadOnlySpan<Vector2> points, float radius, int segments)
    {
        _roundedPoints.Clear();
        for (var i = 0; i < points.Length; i++)
            if (radius > 0 && i > 0 && i < points.Length - 1)
                AddRoundedCorner(points[i - 1], points[i], points[i + 1], radius, segments);
            else
                _roundedPoints.Add(points[i]);
    }

    void AddRoundedCorner(Vector2 before, Vector2 corner, Vector2 after, float radius, int segments)
    {
        var (a, b) = (Direction(corner, before), Direction(corner, after));
        var angle = MathF.Acos(Math.Clamp(Vector2.Dot(a, b), -1, 1));
        if (angle < MinTurn || MathF.PI - angle < MinTurn)
        {
            _roundedPoints.Add(corner);
            return;
        }
        // The arc uses up to half of the shorter leg, so that neighbouring arcs don't overlap.
        var slope = MathF.Tan(angle / 2);
        var toTangent = MathF.Min(radius / slope, 0.5f * MathF.Min(Vector2.Distance(corner, before), Vector2.Distance(corner, after)));
        var fittingRadius = toTangent * slope;
        var centre = corner + Vector2.Normalize(a + b) * (fittingRadius / MathF.Sin(angle / 2));
        var (from, to) = (corner + a * toTangent - centre, corner + b * toTangent - centre);
        var sweep = MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));

        _roundedPoints.Add(centre + from);
        for (var i = 1; i < segments; i++)
            _roundedPoints.Add(centre + Vector2.Transform(from, Matrix3x2.CreateRotation(sweep * i / segments)));
        _roundedPoints.Add(centre + to);
    }

    void Slide(float distance, float mergeThreshold)
    {
        _movedPoints.Add(PointAfter(distance));
        var length = 0f;
        for (var i = 1; i < _roundedPoints.Count - 1; i++)
        {
            length += Vector2.Distance(_roundedPoints[i - 1], _roundedPoints[i]);
            if (length > distance + mergeThreshold)
                _movedPoints.Add(_roundedPoints[i]);
        }
        var end = StraightOn(distance);
        // A line always has two ends, even if they are in the same place. A tiny last segment could point anywhere, so it gets no
        // length.
        _movedPoints.Add(Vector2.Distance(end, _movedPoints[^1]) < mergeThreshold ? _movedPoints[^1] : end);
    }

    Vector2 PointAfter(float distance)
    {
        for (var i = 1; i < _roundedPoints.Count; i++)
        {
            var length = Vector2.Distance(_roundedPoints[i - 1], _roundedPoints[i]);
            if (distance <= length)
                return length > MinLength ? Vector2.Lerp(_roundedPoints[i - 1], _roundedPoints[i], distance / length) : _roundedPoints[i - 1];
            distance -= length;
        }
        return StraightOn(distance);
    }

    Vector2 StraightOn(float distance) => _roundedPoints[^1] + Direction(_roundedPoints[^2], _roundedPoints[^1]) * distance;

    static Vector2 Direction(Vector2 from, Vector2 to)
    {
        var offset = to - from;
        var length = offset.Length();
        return length > MinLength ? offset / length : Vector2.Zero;
    }
}
