using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// The source of a <see cref="VerticalOutlineTip"/>'s colours: the body, or its outline, as a whole or for each edge or point.
/// </summary>
public enum VerticalOutlineTipColorMode { InputColor, OutlineColor, ColorPerEdge, ColorPerPoint }

/// <summary>
/// A flat tip: a plate on the path, cut to an outline whose y axis points to the arrow's end. The outline's back faces are on
/// top.
/// </summary>
public sealed class VerticalOutlineTip : ArrowTip
{
    const float RightAngle = 90;

    readonly OutlineSweep _sweep = new(isTip: true);

    /// <summary>The outline's scale along the path. <see cref="ArrowTip.size"/> holds its width and the plate's height.</summary>
    public float lengthScale { get; set; } = 1;

    public Outline outline { get; set; } = new();

    /// <summary>The meshes that close the tip towards the body.</summary>
    public List<MeshItem> backFaceMeshes { get; set; } = [];

    public VerticalOutlineTipColorMode colorMode { get; set; }

    public override int MaxMeshIndex() => Math.Max(outline.MaxMeshIndex(), backFaceMeshes.MaxMeshIndex());
    public override SKColor GetDefaultInputColor() => outline.color;

    public override void GenerateTip(
        List<ArrowRenderer> arrowRenderers, BodyAndTipPathData tipData, bool tail, bool renderBackFace, SKColor inputColor, float inputRoll)
    {
        var factor = tipData.sizeFactor;
        var (width, height, length) = (size.X * factor, size.Y * factor, lengthScale * factor);
        var (position, ahead) = GetBase(tipData, tail);
        var roll = Roll(tail ? -inputRoll : inputRoll);
        if (renderBackFace)
            backFaceMeshes.AddTo(arrowRenderers, inputColor, position, ahead * roll, new(width, height, length));

        // Lays the outline flat: its y axis then points away from the body, and its z axis down. Its sizes are
        // therefore in the order of width, length and height. The roll turns it in its own plane.
        var plane = ahead * Maths.FromEuler(new(RightAngle, 0, 0)) * roll;
        var toBottom = Vector3.Transform(Vector3.UnitZ, plane) * (height / 2);
        var (top, bottom) = (position - toBottom, position + toBottom);
        var color = colorMode == VerticalOutlineTipColorMode.OutlineColor ? outline.color : inputColor;
        _sweep.Begin(arrowRenderers, outline, colorMode switch
        {
            VerticalOutlineTipColorMode.ColorPerEdge => OutlineColoring.PerEdge,
            VerticalOutlineTipColorMode.ColorPerPoint => OutlineColoring.PerPoint,
            _ => OutlineColoring.Whole,
        });
        _sweep.AddRing(top, plane, normalRotation: plane, new(width, length), travelled: 0, color);
        _sweep.AddRing(bottom, plane, normalRotation: plane, new(width, length), travelled: height, color);
        _sweep.Join();
        outline.backFaceMeshes.AddTo(arrowRenderers, _sweep.LastColor, top, plane, new(width, length, height));
        outline.frontFaceMeshes.AddTo(arrowRenderers, _sweep.LastColor, bottom, plane, new(width, length, height));
    }
}
