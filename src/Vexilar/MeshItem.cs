using System.Numerics;
using Engine;
using Engine.Drawing;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>The colour of a mesh that is copied into an arrow: that of the arrow at its place, a single one, or those of its vertices.</summary>
public enum MeshItemColorMode { InputColor, SingleColor, VertexColor }

/// <summary>A prepared mesh that is copied into the meshes of arrows.</summary>
public class MeshItem
{
    public MeshItem() { }

    /// <summary>Copies another item together with its mesh.</summary>
    public MeshItem(MeshItem m)
    {
        meshIndex = m.meshIndex;
        mesh = new(m.mesh);
        colorMode = m.colorMode;
        color = m.color;
        mesh.GenerateMesh();
    }

    /// <summary>The index of the arrow's mesh that the item is copied to.</summary>
    public int meshIndex { get; set; }

    public ArrowMesh mesh { get; } = new();
    public MeshItemColorMode colorMode { get; set; }
    public Color color { get; set; } = Color.White;

    /// <summary>Replaces the item's mesh by a copy of this one.</summary>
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

    /// <summary>Adds the item as a face between two rings. Each has its own size, which also scales its texture coordinates.</summary>
    /// <param name="inner">The indices of the vertices on the inner ring, in ascending order.</param>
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
        var vertexColor = colorMode switch
        {
            MeshItemColorMode.InputColor => inputColor,
            MeshItemColorMode.SingleColor => color,
            _ => mesh.colors[i],
        };
        to.AddVertex(position + Vector3.Transform(size * mesh.vertices[i], rotation), uv, Vector3.Transform(mesh.normals[i], rotation), vertexColor);
    }

    void AddTriangles(ArrowMesh to)
    {
        for (var i = 0; i < mesh.triangles.Count; i += 3)
            to.AddTriangle(mesh.triangles[i], mesh.triangles[i + 1], mesh.triangles[i + 2]);
    }
}

/// <summary>The face between the end of a body and a wider tip.</summary>
public sealed class BodyTipMeshItem : MeshItem
{
    /// <summary>The indices of the vertices that lie on the body, in ascending order.</summary>
    public List<int> innerVertices { get; set; } = [];
}

static class MeshItems
{
    extension<T>(List<T> items) where T : MeshItem
    {
        /// <summary>Copies each item into the mesh of its <see cref="MeshItem.meshIndex"/>.</summary>
        public void AddTo(List<ArrowRenderer> arrowRenderers, SKColor inputColor, Vector3 position, Quaternion rotation, Vector3 size)
        {
            foreach (var item in items)
                item.AddToMesh(arrowRenderers[item.meshIndex].arrowMesh, inputColor, position, rotation, size);
        }

        /// <summary>Returns the highest <see cref="MeshItem.meshIndex"/>, or 0 for an empty list.</summary>
        public int MaxMeshIndex()
        {
            var highest = 0;
            foreach (var item in items)
                highest = Math.Max(highest, item.meshIndex);
            return highest;
        }
    }
}
