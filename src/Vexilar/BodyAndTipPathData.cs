using System.Numerics;

namespace Quillon.Vexilar;

/// <summary>
/// How an arrow is laid on its path: from the path start to the body start lies the tail, from the body end to the path end
/// the head. A start's index is that of the next point of the path, an end's that of the point before.
/// </summary>
public sealed class BodyAndTipPathData
{
    public Vector3 bodyStartPoint { get; set; }
    public int bodyStartIndex { get; set; }
    public Quaternion bodyStartRotation { get; set; } = Quaternion.Identity;
    public Vector3 bodyEndPoint { get; set; }
    public int bodyEndIndex { get; set; }
    public Quaternion bodyEndRotation { get; set; } = Quaternion.Identity;

    /// <summary>The path's own lists.</summary>
    public List<Vector3> calculatedPath { get; set; } = [];

    public List<Quaternion> calculatedRotations { get; set; } = [];
    public Vector3 PathStartPoint { get; set; }
    public int pathStartIndex { get; set; }
    public Vector3 PathEndPoint { get; set; }
    public int pathEndIndex { get; set; }

    /// <summary>There is room for the tips only.</summary>
    public bool noBody { get; set; }

    /// <summary>There is nothing to show.</summary>
    public bool noRender { get; set; }

    /// <summary>Makes the tips smaller where there isn't room for both.</summary>
    public float sizeFactor { get; set; } = 1;

    public float bodyLength { get; set; }
}
