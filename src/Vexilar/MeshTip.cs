using System.Numerics;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>A tip made of prepared meshes.</summary>
public sealed class MeshTip : ArrowTip
{
    /// <summary>The scale of the meshes along the path. <see cref="ArrowTip.size"/> holds that of their width and height.</summary>
    public float lengthScale { get; set; } = 1;
    public List<MeshItem> meshes { get; set; } = [];

    /// <summary>The meshes that close the tip towards the body.</summary>
    public List<MeshItem> backFaceMeshes { get; set; } = [];

    public override int MaxMeshIndex() => Math.Max(meshes.MaxMeshIndex(), backFaceMeshes.MaxMeshIndex());

    public override SKColor GetDefaultInputColor() =>
        meshes.Count > 0 ? meshes[0].color : backFaceMeshes.Count > 0 ? backFaceMeshes[0].color : SKColors.White;

    public override void GenerateTip(
        List<ArrowRenderer> arrowRenderers, BodyAndTipPathData tipData, bool tail, bool renderBackFace, SKColor inputColor, float inputRoll)
    {
        var (position, rotation) = GetBase(tipData, tail);
        rotation *= Roll(inputRoll);
        var scale = new Vector3(size.X, size.Y, lengthScale) * tipData.sizeFactor;
        if (renderBackFace)
            backFaceMeshes.AddTo(arrowRenderers, inputColor, position, rotation, scale);
        meshes.AddTo(arrowRenderers, inputColor, position, rotation, scale);
    }
}
