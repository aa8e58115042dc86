using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;

namespace Quillon.Vexilar;

/// <summary>The line that an arrow lies on: points, and at each the rotation of the way to the next one.</summary>
public abstract partial class ArrowPath : Component
{
    /// <summary>The path's own points lie in the space of its object, the arrow's mesh too.</summary>
    public bool local { get; set; }

    /// <summary>Lifts the path over what lies below it.</summary>
    public bool obstacleCheck { get; set; }

    /// <summary>The layers that count, one bit each.</summary>
    public int obstacleCheckLayer { get; set; }

    public float distanceFromObstacle { get; set; } = 1;

    /// <summary>From one unit above the path downwards.</summary>
    public float obstacleCheckRayLength { get; set; } = 1;

    protected List<Vector3> calculatedPath { get; } = [];
    protected List<Quaternion> calculatedRotations { get; } = [];

    float _pathLength;
    bool _hasDirection;

    /// <summary>Finds the points anew.</summary>
    public abstract void CalculatePath();

    public List<Vector3> GetCalculatedPath() => calculatedPath;
    public List<Quaternion> GetCalculatedRotation() => calculatedRotations;
    public float GetPathLength() => _pathLength;

    public virtual void CalculatePathLength()
    {
        _pathLength = 0;
        for (var i = 1; i < calculatedPath.Count; i++)
            _pathLength += Vector3.Distance(calculatedPath[i - 1], calculatedPath[i]);
    }

    public virtual void ObstacleCheck()
    {
        if (!obstacleCheck)
            return;
        for (var i = 0; i < calculatedPath.Count; i++)
        {
            var up = Vector3.Transform(Vector3.UnitY, calculatedRotations[i]);
            if (HitTest.Ray(new(calculatedPath[i] + up, -up), obstacleCheckRayLength, obstacleCheckLayer, out var hit) != null)
                calculatedPath[i] = hit + up * distanceFromObstacle;
        }
    }

    /// <summary>Takes the points into the world. The arrow takes its mesh back the same way, so that it hardly matters where the object stands.</summary>
    public virtual void ConvertToLocal()
    {
        if (!local)
            return;
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        for (var i = 0; i < calculatedPath.Count; i++)
        {
            calculatedPath[i] = Vector3.Transform(calculatedPath[i] + position, rotation);
            calculatedRotations[i] = rotation * calculatedRotations[i];
        }
    }

    protected void Clear()
    {
        calculatedPath.Clear();
        calculatedRotations.Clear();
        _hasDirection = false;
    }

    /// <summary>
    /// Adds a point from which the path goes on in this direction. One without a direction, as the last one is, takes that of
    /// the point before, or the first one that the path has.
    /// </summary>
    /// <returns>The direction that is up at this point.</returns>
    protected Vector3 Add(Vector3 point, Vector3 direction, Vector3 up)
    {
        var isStandstill = Maths.Normalize(direction) == Vector3.Zero;
        var rotation = isStandstill && calculatedRotations.Count > 0 ? calculatedRotations[^1] : Maths.LookRotation(direction, up);
        calculatedPath.Add(point);
        calculatedRotations.Add(rotation);
        if (!isStandstill && !_hasDirection)
        {
            _hasDirection = true;
            CollectionsMarshal.AsSpan(calculatedRotations).Fill(rotation);
        }
        return Vector3.Transform(Vector3.UnitY, rotation);
    }

    /// <summary>All points are there.</summary>
    protected void Finish()
    {
        ConvertToLocal();
        ObstacleCheck();
        CalculatePathLength();
    }
}
