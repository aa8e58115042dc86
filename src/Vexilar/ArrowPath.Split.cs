using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>Lays an arrow on the path: finds where it begins and ends, and how much of it the tips take.</summary>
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

    bool FindEnd(BodyAndTipPathData data, float distance)
    {
        var back = _pathLength - distance;
        for (var i = calculatedPath.Count - 2; i >= 0; i--)
        {
            var segment = Vector3.Distance(calculatedPath[i], calculatedPath[i + 1]);
            if (segment > back)
            {
                (data.pathEndIndex, data.PathEndPoint) = (i, Towards(calculatedPath[i + 1], calculatedPath[i], back));
                return true;
            }
            back -= segment;
        }
        return false;
    }

    /// <summary>Finds where the body begins. A tail that bends with the path and is longer hides the whole arrow.</summary>
    bool PlaceTail(BodyAndTipPathData data, ArrowTip? tail)
    {
        var length = tail?.GetLength() ?? 0;
        (data.bodyStartPoint, data.bodyStartIndex) = (data.PathStartPoint, data.pathStartIndex);
        data.bodyStartRotation = calculatedRotations[data.pathStartIndex - 1];
        if (length < Utilities.errorRate)
            return true;
        var passed = 0f;
        for (var i = data.pathStartIndex; i < calculatedPath.Count; i++)
        {
            var next = calculatedPath[i];
            if (tail!.FollowsPath() ? passed + Vector3.Distance(data.bodyStartPoint, next) > length : Vector3.Distance(data.PathStartPoint, next) >= length)
            {
                var end = tail.FollowsPath()
                    ? Towards(data.bodyStartPoint, next, length - passed)
                    : LeaveSphere(data.PathStartPoint, length, data.bodyStartPoint, next);
                data.bodyLength -= passed + Vector3.Distance(data.bodyStartPoint, end);
                (data.bodyStartPoint, data.bodyStartIndex) = (end, i);
                data.bodyStartRotation = tail.FollowsPath()
                    ? calculatedRotations[i - 1]
                    : Maths.LookRotation(end - data.PathStartPoint, UpAt(i));
                return true;
            }
            passed += Vector3.Distance(data.bodyStartPoint, next);
            data.bodyStartPoint = next;
        }
        data.noBody = true;
        return !tail!.FollowsPath();
    }

    /// <summary>Finds where the body ends.</summary>
    void PlaceHead(BodyAndTipPathData data, ArrowTip? head)
    {
        var length = head?.GetLength() ?? 0;
        (data.bodyEndPoint, data.bodyEndIndex) = (data.PathEndPoint, data.pathEndIndex);
        data.bodyEndRotation = calculatedRotations[data.pathEndIndex];
        if (length < Utilities.errorRate)
            return;
        var passed = 0f;
        for (var i = data.pathEndIndex; i >= 0; i--)
        {
            // A straight head may not reach back beyond the body's start.
            var isLast = !head!.FollowsPath() && i == data.bodyStartIndex - 1;
            var next = isLast ? data.bodyStartPoint : calculatedPath[i];
            if (head.FollowsPath() ? passed + Vector3.Distance(data.bodyEndPoint, next) > length : Vector3.Distance(data.PathEndPoint, next) >= length)
            {
                var start = head.FollowsPath()
                    ? Towards(data.bodyEndPoint, next, length - passed)
                    : LeaveSphere(data.PathEndPoint, length, data.bodyEndPoint, next);
                data.bodyLength -= passed + Vector3.Distance(data.bodyEndPoint, start);
                (data.bodyEndPoint, data.bodyEndIndex) = (start, i);
                data.bodyEndRotation = head.FollowsPath() ? calculatedRotations[i] : Maths.LookRotation(data.PathEndPoint - start, UpAt(i));
                return;
            }
            if (isLast)
                break;
            passed += Vector3.Distance(data.bodyEndPoint, next);
            data.bodyEndPoint = next;
        }
        data.noBody = true;
    }

    /// <summary>Both tips meet, and shrink until they fit between the arrow's ends.</summary>
    void LeaveOutBody(BodyAndTipPathData data, float tail, float head)
    {
        var way = data.PathEndPoint - data.PathStartPoint;
        var share = 0.5f;
        if (tail + head > 0)
            (data.sizeFactor, share) = (way.Length() / (tail + head), tail / (tail + head));
        data.noBody = true;
        data.bodyStartPoint = data.bodyEndPoint = data.PathStartPoint + way * share;
        (data.bodyStartIndex, data.bodyEndIndex) = (data.pathStartIndex, data.pathEndIndex);
        data.bodyStartRotation = data.bodyEndRotation = Maths.LookRotation(way, UpAt(data.pathStartIndex));
    }

    Vector3 UpAt(int index) => Vector3.Transform(Vector3.UnitY, calculatedRotations[index]);

    static Vector3 Towards(Vector3 from, Vector3 to, float distance) => from + Maths.Normalize(to - from) * distance;

    /// <summary>Where a line that begins within the sphere comes out of it.</summary>
    static Vector3 LeaveSphere(Vector3 centre, float radius, Vector3 from, Vector3 to) =>
        Utilities.LineSphereIntersection(centre, radius, from, to)?.First ?? from;
}
