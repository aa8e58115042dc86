using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Computes the outline of a thick line with round corners and ends. Lengths are in pixels, with y down.</summary>
sealed class ThickLine
{
    /// <summary>The distance below which two points are merged, as the difference is invisible.</summary>
    const float MergeDistance = 1;

    /// <summary>The maximum distance between an approximated arc and the true circle.</summary>
    const float Roughness = 0.1f;

    /// <summary>The cosine of the sharpest turn whose edges simply meet. Sharper turns are rounded.</summary>
    const float SoftTurn = 0.9f;

    readonly List<Vector2> _course = [], _directions = [], _outline = [];

    /// <summary>Half the width of the line.</summary>
    float _half;

    /// <summary>The angle between two neighbouring points of an arc, which follows from <see cref="Roughness"/>.</summary>
    float _arcStep;

    /// <summary>The points of the line, without those merged into others.</summary>
    public ReadOnlySpan<Vector2> Course => CollectionsMarshal.AsSpan(_course);

    /// <summary>The outline as a closed polygon, counterclockwise on the screen.</summary>
    public ReadOnlySpan<Vector2> Outline => CollectionsMarshal.AsSpan(_outline);

    public Vector2 StartDirection => _directions[0];
    public Vector2 EndDirection => _directions[^1];

    public void Clear() => _course.Clear();

    public void Add(Vector2 point)
    {
        if (_course.Count == 0 || Vector2.DistanceSquared(_course[^1], point) >= MergeDistance * MergeDistance)
            _course.Add(point);
    }

    /// <summary>Adds the last point. It is kept exactly, and replaces the previous one if that is too close.</summary>
    public void End(Vector2 point)
    {
        if (_course.Count > 1 && Vector2.DistanceSquared(_course[^1], point) < MergeDistance * MergeDistance)
            _course.RemoveAt(_course.Count - 1);
        _course.Add(point);
        _directions.Clear();
        for (var i = 1; i < _course.Count; i++)
            _directions.Add(Direction(_course[i - 1], _course[i]));
    }

    /// <summary>
    /// Adds rectangles that together cover the thick line. A new one starts where the last one would
    /// get wider than the line in both directions.
    /// </summary>
    public void AddParts(float half, List<SKRect> parts)
    {
        var (min, max) = (_course[0], _course[0]);
        for (var i = 1; i < _course.Count; i++)
        {
            var (nextMin, nextMax) = (Vector2.Min(min, _course[i]), Vector2.Max(max, _course[i]));
            var size = nextMax - nextMin;
            if (MathF.Min(size.X, size.Y) > half * 2)
            {
                AddPart();
                (nextMin, nextMax) = (Vector2.Min(_course[i - 1], _course[i]), Vector2.Max(_course[i - 1], _course[i]));
            }
            (min, max) = (nextMin, nextMax);
        }
        AddPart();

        void AddPart() => parts.Add(new(min.X - half, min.Y - half, max.X + half, max.Y + half));
    }

    /// <summary>Computes the <see cref="Outline"/> of a line with this half width.</summary>
    public void Trace(float half)
    {
        _half = half;
        // Halfway between two points, the approximated arc is at this share of its radius.
        var cosineOfHalfStep = 1 - MathF.Min(1, Roughness / half);
        _arcStep = 2 * MathF.Acos(cosineOfHalfStep);
        _outline.Clear();

        // Along the right edge, around the end, and back along the left edge.
        Edge(_course[0], _directions[0]);
        for (var i = 1; i < _directions.Count; i++)
            Turn(_course[i], _directions[i - 1], _directions[i]);
        Cap(_course[^1], _directions[^1]);
        for (var i = _directions.Count - 1; i > 0; i--)
            Turn(_course[i], -_directions[i], -_directions[i - 1]);
        Cap(_course[0], -_directions[0]);
    }

    void Cap(Vector2 at, Vector2 direction)
    {
        Edge(at, direction);
        Arc(at, direction, MathF.PI);
        Edge(at, -direction);
    }

    /// <summary>Adds the right edge of a bend, which is its inside if the line turns right.</summary>
    void Turn(Vector2 at, Vector2 before, Vector2 after)
    {
        var cosine = Vector2.Dot(before, after);
        if (cosine > SoftTurn)
        {
            Mitre(at, before, after);
            return;
        }
        var sine = before.X * after.Y - before.Y * after.X;
        var angle = MathF.Atan2(MathF.Abs(sine), cosine);
        var turnsRight = sine > 0;
        Edge(at, before);
        // The edges cross on the inside of a bend. Their ends are hidden in the line there, and needn't be round.
        if (turnsRight)
            _outline.Add(at);
        else
            Arc(at, before, angle);
        Edge(at, after);
    }

    /// <summary>Adds the corner at which the right edges of both parts meet.</summary>
    void Mitre(Vector2 at, Vector2 before, Vector2 after)
    {
        var halfway = Vector2.Normalize(before + after);
        // The sharper the turn, the farther the corner is from the line. Without a turn, the cosine is 1.
        var cosineOfHalfTurn = Vector2.Dot(before, halfway);
        var distance = _half / cosineOfHalfTurn;
        _outline.Add(at + Right(halfway) * distance);
    }

    /// <summary>Adds the point beside this one on the right edge.</summary>
    void Edge(Vector2 at, Vector2 direction) => _outline.Add(at + Right(direction) * _half);

    /// <summary>Adds the inner points of an arc that starts on the right side and turns left.</summary>
    void Arc(Vector2 centre, Vector2 direction, float angle)
    {
        var steps = (int)MathF.Ceiling(angle / _arcStep);
        var (sine, cosine) = MathF.SinCos(angle / steps);
        var spoke = Right(direction) * _half;
        for (var i = 1; i < steps; i++)
        {
            spoke = new(spoke.X * cosine + spoke.Y * sine, spoke.Y * cosine - spoke.X * sine);
            _outline.Add(centre + spoke);
        }
    }

    static Vector2 Right(Vector2 direction) => new(-direction.Y, direction.X);

    static Vector2 Direction(Vector2 from, Vector2 to)
    {
        var direction = to - from;
        var length = direction.Length();
        return length > 0 ? direction / length : Vector2.UnitX;
    }
}
