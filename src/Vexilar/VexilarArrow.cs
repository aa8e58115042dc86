using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// Builds the meshes of an arrow along a path: a body that consists of pieces, and two tips. All buffers are reused, as the
/// meshes are rebuilt with each change.
/// </summary>
public sealed partial class VexilarArrow : Component
{
    /// <summary>Raised after the meshes have been rebuilt.</summary>
    public event Action? OnUpdateArrow;

    /// <summary>The arrow's meshes, as many as its body and tips use.</summary>
    public List<ArrowRenderer> arrowRenderers { get; set; } = [];

    public ArrowPath? arrowPath { get; set; }

    /// <summary>The arrow's start on the path, from 0 to 1.</summary>
    public float StartPercentage { get; set; }

    public float EndPercentage { get; set; } = 1;
    public ArrowTip? arrowTail { get; set; }
    public ArrowTip? arrowHead { get; set; }

    /// <summary>How far into the repeating pieces the body begins. With -0.3, it begins 0.3 into the last piece.</summary>
    public float displacement { get; set; }

    /// <summary>The repeating pieces of the body, beginning at the tail.</summary>
    public List<MultiBodyItem> bodyRenderers { get; set; } = [];

    /// <summary>The transform that the meshes' vertices are relative to.</summary>
    public Transform arrowTransform { get => field ?? Transform; set; }

    /// <summary>Replaces missing or invalid values by their defaults. A single piece always fills the body.</summary>
    public void Validate()
    {
        if (arrowRenderers.Count == 0)
            arrowRenderers.Add(new() { meshFilter = Get<MeshFilter>() });
        if (bodyRenderers.Count == 1)
            (bodyRenderers[0].percentage, bodyRenderers[0].lengthMode) = (1, LengthMode.Fill);
        else
            foreach (var item in bodyRenderers)
                if (item.length <= Utilities.errorRate)
                    item.length = DefaultItemLength;
    }

    /// <summary>Rebuilds all meshes of the arrow.</summary>
    /// <param name="updatePath">Whether the path has changed.</param>
    /// <param name="updateBodyTipData">Whether the path, the tips, or the arrow's start or end have changed.</param>
    public void UpdateArrow(bool updatePath, bool updateBodyTipData)
    {
        Validate();
        foreach (var renderer in arrowRenderers)
            renderer.arrowMesh.ClearMesh();
        if (arrowPath != null)
        {
            if (updatePath)
                arrowPath.CalculatePath();
            if (updateBodyTipData)
                arrowPath.GetBodyAndTipData(this, _tipData);
            if (!_tipData.noRender)
                Draw(arrowPath);
        }
        foreach (var renderer in arrowRenderers)
            if (renderer.meshFilter != null)
                renderer.arrowMesh.PushToMesh(renderer.meshFilter);
        CopyFirstMaterial();
        OnUpdateArrow?.Invoke();
    }

    /// <summary>Adds a child object with a mesh.</summary>
    public SceneObject AddMeshFilter()
    {
        var child = new SceneObject($"ArrowMesh{arrowRenderers.Count}");
        arrowRenderers.Add(new() { meshFilter = child.Add(new MeshFilter()) });
        child.Add(new MeshRenderer());
        arrowTransform.Object.Add(child);
        return child;
    }

    protected override void OnCreated() => Validate();

    void Draw(ArrowPath path)
    {
        EnsureMeshes(Math.Max(arrowTail?.MaxMeshIndex() ?? 0, arrowHead?.MaxMeshIndex() ?? 0));
        // Without a body, each tip has its own colour and draws the face towards the body itself.
        _tail = new(arrowTail?.GetDefaultInputColor() ?? SKColors.White, Roll: 0, NeedsBackFace: true);
        _head = new(arrowHead?.GetDefaultInputColor() ?? SKColors.White, Roll: 0, NeedsBackFace: true);
        if (!_tipData.noBody && bodyRenderers.Count > 0)
            DrawBody();
        arrowTail?.GenerateTip(arrowRenderers, _tipData, tail: true, _tail.NeedsBackFace, _tail.Color, _tail.Roll);
        arrowHead?.GenerateTip(arrowRenderers, _tipData, tail: false, _head.NeedsBackFace, _head.Color, _head.Roll);
        ConvertToOwnSpace(path.local);
    }

    /// <summary>Adds meshes until there is one with this index.</summary>
    void EnsureMeshes(int maxIndex)
    {
        while (maxIndex >= arrowRenderers.Count)
            AddMeshFilter();
    }

    /// <summary>Converts the meshes from world space to that of <see cref="arrowTransform"/>.</summary>
    void ConvertToOwnSpace(bool isLocalPath)
    {
        var (position, back) = (arrowTransform.Position, Quaternion.Inverse(arrowTransform.Rotation));
        foreach (var renderer in arrowRenderers)
        {
            // ArrowPath.ConvertToLocal moves the points of a local path first, and rotates them then. To reverse that, the
            // rotation comes first here.
            foreach (ref var vertex in CollectionsMarshal.AsSpan(renderer.arrowMesh.vertices))
                vertex = isLocalPath ? Vector3.Transform(vertex, back) - position : Vector3.Transform(vertex - position, back);
            foreach (ref var normal in CollectionsMarshal.AsSpan(renderer.arrowMesh.normals))
                normal = Vector3.Transform(normal, back);
        }
    }

    /// <summary>Gives all meshes the colour, the light, the sorting order and the layer of the first one.</summary>
    void CopyFirstMaterial()
    {
        if (arrowRenderers.Count < 2 || arrowRenderers[0].meshFilter?.Get<MeshRenderer>() is not { } first)
            return;
        for (var i = 1; i < arrowRenderers.Count; i++)
            if (arrowRenderers[i].meshFilter?.Get<MeshRenderer>() is { } renderer)
            {
                renderer.Color = first.Color;
                renderer.Light = first.Light;
                renderer.SortingOrder = first.SortingOrder;
                renderer.Object.Layer = first.Object.Layer;
            }
    }
}
