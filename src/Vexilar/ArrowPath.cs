using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;

namespace Quillon.Vexilar;

/// <summary>The line that an arrow follows: its points, each with the rotation towards the next one.</summary>
public abstract partial class ArrowPath : Component
{
    /// <summary>Whether the path's points are relative to its object, not to the world.</summary>
    public bool local { get; set; }

    /// <summary>Whether the path rises over obstacles below it.</summary>
    public bool obstacleCheck { get; set; }

    /// <summary>The layers whose objects are obstacles, as a bit mask.</summary>
    public int obstacleCheckLayer { get; set; }

    public float distanceFromObstacle { get; set; } = 1;

    /// <summary>The length of the ray that looks for obstacles, downwards from one unit above the path.</summary>
    public float obstacleCheckRayLength { get; set; } = 1;

    protected List<Vector3> calculatedPath { get; } = [];
    protected List<Quaternion> calculatedRotations { get; } = [];

    float _pathLength;
    bool _hasDirection;

    /// <summary>Computes the path's points and their rotations.</summary>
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

    /// <summary>Converts a <see cref="local"/> path to world space, despite the method's name.</summary>
    public virtual void ConvertToLocal()
    {
        if (!local)
            return;
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        // Each point must be moved first and then rotated, as VexilarArrow.ConvertToOwnSpace undoes the rotation first.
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
    /// Adds a point and the direction of the path after it. Without a direction, as where two points coincide, it gets the
    /// rotation of the point before, or that of the first point with a direction.
    /// </summary>
    /// <returns>The up vector at this point.</returns>
    protected Vector3 Add(Vector3 point, Vector3 direction, Vector3 up)
    {
        var isZero = Maths.Normalize(direction) == Vector3.Zero;
        var rotation = isZero && calculatedRotations.Count > 0 ? calculatedRotations[^1] : Maths.LookRotation(direction, up);
        calculatedPath.Add(point);
        calculatedRotations.Add(rotation);
        if (!isZero && !_hasDirection)
        {
            _hasDirection = true;
            CollectionsMarshal.AsSpan(calculatedRotations).Fill(rotation);
        }
        return Vector3.Transform(Vector3.UnitY, rotation);
    }

    /// <summary>Adds the last point, with the rotation of the one before.</summary>
    protected void AddLast(Vector3 point) => Add(point, direction: Vector3.Zero, up: default);

    /// <summary>
    /// Converts the path to world space, lifts it over obstacles and measures it. Call this after adding the last point.
    /// </summary>
    protected void Finish()
    {
        ConvertToLocal();
        ObstacleCheck();
        CalculatePathLength();
    }
}
