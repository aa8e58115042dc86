using Engine.Drawing;

namespace Quillon.Vexilar;

/// <summary>
/// One of the meshes that an arrow consists of. Whatever adds to an arrow names the mesh by its place among them.
/// </summary>
public sealed class ArrowRenderer
{
    public ArrowMesh arrowMesh { get; } = new();

    /// <summary>What shows the mesh.</summary>
    public MeshFilter? meshFilter { get; set; }

    /// <summary>How much there was before the last stretch of the body.</summary>
    public int lastCachedVertex { get; set; }

    public int lastCachedTriangle { get; set; }
}
