using System.Numerics;

namespace Quillon.Vexilar;

/// <summary>
/// The placement of an arrow on its path. "Path start" and "path end" are the arrow's own ends, which can lie within the path.
/// The tail lies between path start and body start, the head between body end and path end. The index of a start is that of the
/// next point of the path, the index of an end that of the point before.
/// </summary>
public sealed class BodyAndTipPathData
{
    public Vector3 bodyStartPoint { get; set; }
    public int bodyStartIndex { get; set; }
    public Quaternion bodyStartRotation { get; set; } = Quaternion.Identity;
    public Vector3 bodyEndPoint { get; set; }
    public int bodyEndIndex { get; set; }
    public Quaternion bodyEndRotation { get; set; } = Quaternion.Identity;

    /// <summary>The points of the whole path; the list is the path's own, not a copy.</summary>
    public List<Vector3> calculatedPath { get; set; } = [];

    public List<Quaternion> calculatedRotations { get; set; } = [];

    public Vector3 PathStartPoint { get; set; }
    public int pathStartIndex { get; set; }
    public Vector3 PathEndPoint { get; set; }
    public int pathEndIndex { get; set; }

    /// <summary>Whether there is room only for the tips.</summary>
    public bool noBody { get; set; }

    /// <summary>Whether the arrow has nothing to show.</summary>
    public bool noRender { get; set; }

    /// <summary>The scale of the tips, below 1 if there isn't room for both.</summary>
    public float sizeFactor { get; set; } = 1;

    public float bodyLength { get; set; }
}
