using Engine.Drawing;

namespace Quillon.Vexilar;

/// <summary>
/// One of the meshes that an arrow consists of. Bodies and tips refer to a mesh by its index in <see
/// cref="VexilarArrow.arrowRenderers"/>.
/// </summary>
public sealed class ArrowRenderer
{
    public ArrowMesh arrowMesh { get; } = new();

    /// <summary>The component that shows the mesh.</summary>
    public MeshFilter? meshFilter { get; set; }

    /// <summary>
    /// The number of vertices before the last stretch of the body was added. Drawing doesn't use it; with it, a caller can find
    /// the vertices of the arrow's end.
    /// </summary>
    public int lastCachedVertex { get; set; }

    /// <summary>The length of <see cref="ArrowMesh.triangles"/> before the last stretch of the body was added.</summary>
    public int lastCachedTriangle { get; set; }
}
