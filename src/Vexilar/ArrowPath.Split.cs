using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>The part of a path that places an arrow on it: finds the arrow's start and end, and where its body meets the tips.</summary>
public abstract partial class ArrowPath
{
    public virtual void GetBodyAndTipData(VexilarArrow arrow, BodyAndTipPathData bodyTipPathData)
    {
        var data = bodyTipPathData;
        (data.calculatedPath, data.calculatedRotations) = (calculatedPath, calculatedRotations);
        (data.noBody, data.sizeFactor) = (false, 1);
        data.bodyLength = _pathLength * (arrow.EndPercentage - arrow.StartPercentage);
        data.noRender = arrow.StartPercentage >= arrow.EndPercentage
                        || !FindStart(data, arrow.StartPercentage * _pathLength)
                        || !FindEnd(data, arrow.EndPercentage * _pathLength)
                        || !PlaceTail(data, arrow.arrowTail);
        if (data.noRender)
            return;
        if (!data.noBody)
            PlaceHead(data, arrow.arrowHead);
        if (data.noBody || data.bodyLength < Utilities.errorRate)
            LeaveOutBody(data, arrow.arrowTail?.GetLength() ?? 0, arrow.arrowHead?.GetLength() ?? 0);
    }

    /// <summary>Finds the arrow's start, and the index of the next point. Returns false if the path has no such place.</summary>
    bool FindStart(BodyAndTipPathData data, float distance)
    {
        for (var i = 1; i < calculatedPath.Count; i++)
        {
            var segment = Vector3.Distance(calculatedPath[i - 1], calculatedPath[i]);
            if (segment > distance)
            {
                (data.pathStartIndex, data.PathStartPoint) = (i, Towards(calculatedPath[i - 1], calculatedPath[i], distance));
                return true;
            }
            distance -= segment;
        }
        return false;
    }

    /// <summary>Finds the arrow's end, and the index of the last point before it. Returns false if the path has no such place.</summary>
    bool FindEnd(BodyAndTipPathData data, float distance)
    {
        var fromPathEnd = _pathLength - distance;
        for (var i = calculatedPath.Count - 2; i >= 0; i--)
        {
            var segment = Vector3.Distance(calculatedPath[i], calculatedPath[i + 1]);
            if (segment > fromPathEnd)
            {
                (data.pathEndIndex, data.PathEndPoint) = (i, Towards(calculatedPath[i + 1], calculatedPath[i], fromPathEnd));
                return true;
            }
            fromPathEnd -= segment;
        }
        return false;
    }

    /// <summary>Finds where the body begins. Returns false if the arrow can't be shown.</summary>
    bool PlaceTail(BodyAndTipPathData data, ArrowTip? tail)
    {
        (data.bodyStartPoint, data.bodyStartIndex) = (data.PathStartPoint, data.pathStartIndex);
        data.bodyStartRotation = calculatedRotations[data.pathStartIndex - 1];
        if (tail is null || tail.GetLength() < Utilities.errorRate)
            return true;
        var found = FindBase(tail, data.PathStartPoint, first: data.pathStartIndex, last: calculatedPath.Count - 1, lastPoint: calculatedPath[^1], step: 1);
        if (found is null)
        {
            // The tail is longer than the rest of the path. A straight tail is shown without a body; one that bends with the path
            // can't be shown.
            data.noBody = true;
            return !tail.FollowsPath();
        }
        var (place, index, distance) = found.Value;
        data.bodyLength -= distance;
        (data.bodyStartPoint, data.bodyStartIndex) = (place, index);
        data.bodyStartRotation = tail.FollowsPath() ? calculatedRotations[index - 1] : Maths.LookRotation(place - data.PathStartPoint, UpAt(index));
        return true;
    }

    /// <summary>Finds where the body ends, which is never before its start.</summary>
    void PlaceHead(BodyAndTipPathData data, ArrowTip? head)
    {
        (data.bodyEndPoint, data.bodyEndIndex) = (data.PathEndPoint, data.pathEndIndex);
        data.bodyEndRotation = calculatedRotations[data.pathEndIndex];
        if (head is null || head.GetLength() < Utilities.errorRate)
            return;
        // The search runs back to the body's start, which lies between the points bodyStartIndex - 1 and bodyStartIndex.
        var found = FindBase(head, data.PathEndPoint, first: data.pathEndIndex, last: data.bodyStartIndex - 1, lastPoint: data.bodyStartPoint, step: -1);
        if (found is null)
        {
            data.noBody = true;
            return;
        }
        var (place, index, distance) = found.Value;
        data.bodyLength -= distance;
        (data.bodyEndPoint, data.bodyEndIndex) = (place, index);
        data.bodyEndRotation = head.FollowsPath() ? calculatedRotations[index] : Maths.LookRotation(data.PathEndPoint - place, UpAt(index));
    }

    /// <summary>
    /// Finds the place on the path that is as far from the arrow's end as the tip is long. The distance is measured along the
    /// path for a tip that bends with it, and in a straight line otherwise.
    /// </summary>
    /// <param name="first">The index of the first point of the path after that end, in the direction of the search.</param>
    /// <param name="last">The index at which the search stops.</param>
    /// <param name="lastPoint">
    /// The place where the search stops. It replaces the path's own point at that index, as the body may start between two points.
    /// </param>
    /// <param name="step">1 to search towards the path's end, -1 to search towards its start.</param>
    /// <returns>The place, the index of the next point, and the distance along the path; null if the path is too short.</returns>
    (Vector3 Place, int Index, float Distance)? FindBase(ArrowTip tip, Vector3 end, int first, int last, Vector3 lastPoint, int step)
    {
        var length = tip.GetLength();
        var previous = end;
        var passed = 0f;
        for (var i = first; (last - i) * step >= 0; i += step)
        {
            var next = i == last ? lastPoint : calculatedPath[i];
            var distance = Vector3.Distance(previous, next);
            if (tip.FollowsPath() && passed + distance > length)
                return (Towards(previous, next, length - passed), i, length);
            if (!tip.FollowsPath() && Vector3.Distance(end, next) >= length)
            {
                // The line leaves the sphere here. If rounding hides the intersection, the line's start is already on the sphere.
                var place = Utilities.LineSphereIntersection(end, length, previous, next)?.First ?? previous;
                return (place, i, passed + Vector3.Distance(previous, place));
            }
            passed += distance;
            previous = next;
        }
        return null;
    }

    /// <summary>Lets both tips meet without a body between them, scaled down until they fit between the arrow's ends.</summary>
    void LeaveOutBody(BodyAndTipPathData data, float tailLength, float headLength)
    {
        var offset = data.PathEndPoint - data.PathStartPoint;
        var share = 0.5f;
        if (tailLength + headLength > 0)
            (data.sizeFactor, share) = (offset.Length() / (tailLength + headLength), tailLength / (tailLength + headLength));
        data.noBody = true;
        data.bodyStartPoint = data.bodyEndPoint = data.PathStartPoint + offset * share;
        (data.bodyStartIndex, data.bodyEndIndex) = (data.pathStartIndex, data.pathEndIndex);
        data.bodyStartRotation = data.bodyEndRotation = Maths.LookRotation(offset, UpAt(data.pathStartIndex));
    }

    Vector3 UpAt(int index) => Vector3.Transform(Vector3.UnitY, calculatedRotations[index]);

    static Vector3 Towards(Vector3 from, Vector3 to, float distance) => from + Maths.Normalize(to - from) * distance;
}
