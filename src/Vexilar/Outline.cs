using System.Numerics;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// The cross-section of an arrow, x right and y up: edges that are extruded along the path, and faces that close its ends. A
/// closed edge runs clockwise, so that its surface faces outwards.
/// </summary>
public sealed partial class Outline
{
    public Outline() { }
    public Outline(Outline o) => CopyOutline(o);

    public List<OutlineEdge> edges { get; set; } = [new()];
    public SKColor color { get; set; } = SKColors.White;

    /// <summary>The faces at the start of a piece of the body, seen from behind.</summary>
    public List<MeshItem> backFaceMeshes { get; set; } = [];

    /// <summary>The faces at the end of a piece of the body, seen from ahead.</summary>
    public List<MeshItem> frontFaceMeshes { get; set; } = [];

    public void CopyOutline(Outline outline)
    {
        color = outline.color;
        edges = [.. outline.edges.Select(static edge => new OutlineEdge(edge))];
        backFaceMeshes = [.. outline.backFaceMeshes.Select(static item => new MeshItem(item))];
        frontFaceMeshes = [.. outline.frontFaceMeshes.Select(static item => new MeshItem(item))];
    }

    public void SetPointsColors(SKColor color) => edges.ForEach(edge => edge.SetPointsColors(color));

    /// <summary>Computes the normals with sharp corners where edges meet.</summary>
    public void CalculateNormals() => edges.ForEach(static edge => edge.CaluclateNormals());

    /// <summary>Computes the normals with smooth corners where edges meet.</summary>
    public void CalculateSmoothNormals() => edges.ForEach(CalculateSmoothNormals);

    public void CalculateSmoothNormals(OutlineEdge targetEdge)
    {
        targetEdge.CaluclateNormals();
        foreach (var edge in edges)
        {
            Smooth(targetEdge, edge);
            Smooth(edge, targetEdge);
        }

        static void Smooth(OutlineEdge edge, OutlineEdge next)
        {
            var (end, start) = (edge.points[^1], next.points[0]);
            if (Vector2.Distance(end.position, start.position) <= Utilities.errorRate)
                end.normal = start.normal = OutlineEdge.Normalize(edge.NormalAfter(edge.points.Count - 2) + next.NormalAfter(0));
        }
    }

    public void FlipHorizontal()
    {
        edges.ForEach(static edge => edge.FlipHorizontal());
        edges.Reverse();
    }

    public void FlipVertical()
    {
        edges.ForEach(static edge => edge.FlipVertical());
        edges.Reverse();
    }

    /// <summary>The highest index of the arrow's meshes that the outline uses.</summary>
    internal int MaxMeshIndex()
    {
        var highest = Math.Max(backFaceMeshes.MaxMeshIndex(), frontFaceMeshes.MaxMeshIndex());
        foreach (var edge in edges)
            highest = Math.Max(highest, edge.meshIndex);
        return highest;
    }
}

/// <summary>An asset with an outline that several arrows share. The game itself has none.</summary>
public sealed class OutlineTemplate
{
    public Outline outline { get; set; } = new();
}
