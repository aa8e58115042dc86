using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>A path through a list of points, with sharp or rounded corners.</summary>
public sealed class PointListArrowPath : ArrowPath
{
    /// <summary>How the up vector is found: with the least rotation along the path, as a constant direction, away from a point, or away from a line.</summary>
    public enum UpDirectionMode { RelativeToPath, ConstantUp, RelativeToPoint, RelativeToLine }

    const float RightAngle = 90;

    readonly List<Vector3> _smoothPath = [];

    /// <summary>The points from the arrow's tail to its head.</summary>
    public List<Vector3> path { get; set; } = [];

    /// <summary>The constant up vector, or the direction of the reference line.</summary>
    public Vector3 upDirection { get; set; } = Vector3.UnitY;

    public Vector3 upReferencePoint { get; set; }
    public UpDirectionMode upDirectionType { get; set; }

    /// <summary>The number of points on each straight part of the path when obstacles are checked.</summary>
    public int obstacleCheckLevelOfDetail { get; set; } = 10;

    public bool smoothCorners { get; set; }

    /// <summary>The distance between a corner and the ends of its curve; less where the path is too short for it.</summary>
    public float smoothRadius { get; set; } = 0.3f;

    public int smoothSegments { get; set => field = Math.Max(value, 1); } = 8;

    /// <summary>The points of the path including those of its rounded corners.</summary>
    public List<Vector3> customPath { get; private set; } = [Vector3.Zero, Vector3.UnitX];

    public override void CalculatePath()
    {
        if (path.Count < 2)
            return;
        customPath = path;
        if (smoothCorners)
        {
            GenerateSmoothPath(path, smoothRadius, smoothSegments, _smoothPath);
            customPath = _smoothPath;
        }
        Clear();
        var previousDirection = customPath[1] - customPath[0];
        var previousUp = previousDirection == Vector3.Zero ? upDirection : UpOf(previousDirection, upDirection);
        var samples = obstacleCheck ? Math.Max(obstacleCheckLevelOfDetail, 1) : 1;
        for (var i = 0; i < customPath.Count - 1; i++)
        {
            var (point, toNext) = (customPath[i], customPath[i + 1] - customPath[i]);
            // The path can begin with points that coincide.
            if (previousDirection.Length() < Utilities.errorRate)
                previousDirection = toNext;
            var upHint = GetNextUpVector(point, previousDirection, toNext, previousUp, upDirection);
            var up = previousUp;
            for (var sample = 0; sample < samples; sample++)
                up = Add(point + toNext * sample / samples, toNext, upHint);
            // Where two points coincide, the path keeps its direction.
            if (toNext.Length() > Utilities.errorRate)
                (previousDirection, previousUp) = (toNext, up);
        }
        AddLast(customPath[^1]);
        Finish();
    }

    /// <summary>Replaces each corner by a curve. It takes up at most half of each line that meets there.</summary>
    public static void GenerateSmoothPath(List<Vector3> points, float radius, int segments, List<Vector3> into)
    {
        into.Clear();
        into.Add(points[0]);
        for (var i = 1; i < points.Count - 1; i++)
        {
            var (before, corner, after) = (points[i - 1], points[i], points[i + 1]);
            var reach = MathF.Min(radius, MathF.Min(Vector3.Distance(before, corner), Vector3.Distance(corner, after)) / 2);
            var from = corner - Maths.Normalize(corner - before) * reach;
            var to = corner + Maths.Normalize(after - corner) * reach;
            for (var step = 0; step <= segments; step++)
            {
                var share = (float)step / segments;
                into.Add(Vector3.Lerp(Vector3.Lerp(from, corner, share), Vector3.Lerp(corner, to, share), share));
            }
        }
        into.Add(points[^1]);
    }

    /// <summary>Returns the up vector of the path after this point. It isn't always perpendicular to the path.</summary>
    /// <param name="upVectorCandidate">The constant up vector, or the direction of the reference line.</param>
    public Vector3 GetNextUpVector(Vector3 point, Vector3 previousDirection, Vector3 nextDirection, Vector3 previousUpVector, Vector3 upVectorCandidate) =>
        GetNextUpVector(upDirectionType, point - upReferencePoint, previousDirection, nextDirection, previousUpVector, upVectorCandidate);

    /// <param name="fromReference">The vector from the reference point to the path.</param>
    /// <param name="upVectorCandidate">The constant up vector, or the direction of the reference line.</param>
    internal static Vector3 GetNextUpVector(
        UpDirectionMode mode, Vector3 fromReference, Vector3 previousDirection, Vector3 nextDirection, Vector3 previousUpVector, Vector3 upVectorCandidate)
    {
        // A turn by more than a right angle turns the up vector upside down, as on a path that rises back over itself.
        var turnsBack = Maths.Angle(previousDirection, nextDirection) > RightAngle;
        var runsAlongCandidate = Vector3.Cross(Maths.Normalize(nextDirection), upVectorCandidate).Length() <= Utilities.errorRate;
        var fromReferenceLine = Vector3.Cross(upVectorCandidate, Vector3.Cross(fromReference, upVectorCandidate));
        return mode switch
        {
            UpDirectionMode.RelativeToPath => UpAfterTurnInto(previousUpVector) ?? UpOf(nextDirection, previousUpVector) * (turnsBack ? -1 : 1),
            UpDirectionMode.ConstantUp => UpAfterTurnInto(previousUpVector) ?? (runsAlongCandidate ? previousUpVector : UpOf(nextDirection, upVectorCandidate)),
            UpDirectionMode.RelativeToPoint => UpAfterTurnInto(fromReference) ?? fromReference,
            _ => UpAfterTurnInto(fromReferenceLine) ?? fromReferenceLine,
        };

        // The up vector can't point along the path, so it turns with a path that turns straight up or down: from up to left where the path
        // turns from right to up. Returns null for any other turn.
        Vector3? UpAfterTurnInto(Vector3 up)
        {
            var turnsUp = Maths.Angle(nextDirection, up) < Utilities.errorRate;
            var turnsDown = Maths.Angle(nextDirection, -up) < Utilities.errorRate;
            if (turnsUp)
                return -previousDirection;
            return turnsDown ? previousDirection : null;
        }
    }

    protected override void OnCreated()
    {
        // Before the first calculation, customPath holds a default line.
        if (path.Count < 2)
            path = [.. customPath];
    }

    /// <summary>Returns the vector closest to <paramref name="up"/> that is perpendicular to the path.</summary>
    static Vector3 UpOf(Vector3 forward, Vector3 up) => Vector3.Transform(Vector3.UnitY, Maths.LookRotation(forward, up));
}
