using System.Numerics;
using Engine;
using Engine.Drawing;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>The colour of a piece where it is stamped: that of its place, one of its own, or those of its vertices.</summary>
public enum MeshItemColorMode { InputColor, SingleColor, VertexColor }

/// <summary>A finished piece that is stamped into an arrow's meshes.</summary>
public class MeshItem
{
    public MeshItem() { }

    /// <summary>Has a piece of its own.</summary>
    public MeshItem(MeshItem m)
    {
        (meshIndex, mesh, colorMode, color) = (m.meshIndex, new(m.mesh), m.colorMode, m.color);
        mesh.GenerateMesh();
    }

    /// <summary>The arrow's mesh that it goes to.</summary>
    public int meshIndex { get; set; }

    public ArrowMesh mesh { get; } = new();
    public MeshItemColorMode colorMode { get; set; }
    public Color color { get; set; } = Color.White;

    /// <summary>The piece becomes a copy of this mesh.</summary>
    public void LoadMesh(Mesh inputMesh)
    {
        mesh.ClearMesh();
        mesh.name = inputMesh.Name;
        mesh.vertices.AddRange(inputMesh.Vertices);
        mesh.normals.AddRange(inputMesh.Normals);
        mesh.colors.AddRange(inputMesh.Colors);
        mesh.uvs.AddRange(inputMesh.Uvs);
        mesh.triangles.AddRange(inputMesh.Triangles);
    }

    public void AddToMesh(ArrowMesh destinationMesh, SKColor inputColor, Vector3 position, Quaternion rotation, Vector3 size)
    {
        destinationMesh.UpdateStartVertexIndex();
        for (var i = 0; i < mesh.vertices.Count; i++)
            AddVertex(destinationMesh, i, inputColor, position, rotation, size, mesh.uvs[i]);
        AddTriangles(destinationMesh);
    }

    /// <summary>The piece leads from one ring to another: each has its own size.</summary>
    /// <param name="inner">The vertices on the inner ring, in rising order.</param>
    public void AddToMeshInnerOuter(
        ArrowMesh destinationMesh, SKColor inputColor, List<int> inner, Vector3 position, Quaternion rotation, Vector3 innerSize, Vector3 outerSize)
    {
        destinationMesh.UpdateStartVertexIndex();
        var nextInner = 0;
        for (var i = 0; i < mesh.vertices.Count; i++)
        {
            var isInner = nextInner < inner.Count && inner[nextInner] == i;
            nextInner += isInner ? 1 : 0;
            var size = isInner ? innerSize : outerSize;
            AddVertex(destinationMesh, i, inputColor, position, rotation, size, mesh.uvs[i] * new Vector2(size.X, size.Y));
        }
        AddTriangles(destinationMesh);
    }

    void AddVertex(ArrowMesh to, int i, SKColor inputColor, Vector3 position, Quaternion rotation, Vector3 size, Vector2 uv)
    {
        var itsColor = colorMode switch
        {
            MeshItemColorMode.InputColor => inputColor,
            MeshItemColorMode.SingleColor => color,
            _ => mesh.colors[i],
        };
        to.AddVertex(position + Vector3.Transform(size * mesh.vertices[i], rotation), uv, Vector3.Transform(mesh.normals[i], rotation), itsColor);
    }

    void AddTriangles(ArrowMesh to)
    {
        for (var i = 0; i < mesh.triangles.Count; i += 3)
            to.AddTriangle(mesh.triangles[i], mesh.triangles[i + 1], mesh.triangles[i + 2]);
    }
}

/// <summary>A face between the end of a body and a tip, which is wider.</summary>
public sealed class BodyTipMeshItem : MeshItem
{
    /// <summary>The vertices that lie on the body, in rising order.</summary>
    public List<int> innerVertices { get; set; } = [];
}

static class MeshItems
{
    extension(List<MeshItem> items)
    {
        /// <summary>Stamps each into the mesh that it names.</summary>
        public void AddTo(List<ArrowRenderer> arrowRenderers, SKColor inputColor, Vector3 position, Quaternion rotation, Vector3 size)
        {
            foreach (var item in items)
                item.AddToMesh(arrowRenderers[item.meshIndex].arrowMesh, inputColor, position, rotation, size);
        }
    }

    /// <summary>The highest mesh that is named, or 0.</summary>
    public static int MaxMeshIndex<T>(this List<T> items) where T : MeshItem
    {
        var highest = 0;
        foreach (var item in items)
            highest = Math.Max(highest, item.meshIndex);
        return highest;
    }
}
