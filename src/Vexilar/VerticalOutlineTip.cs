using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>Where the colours of a <see cref="VerticalOutlineTip"/> come from: the body, or its outline.</summary>
public enum VerticalOutlineTipColorMode { InputColor, OutlineColor, ColorPerEdge, ColorPerPoint }

/// <summary>
/// A tip cut out of a plate that lies flat on the path. The outline's y axis points to the arrow's end. From above one sees
/// the outline's back faces.
/// </summary>
public sealed class VerticalOutlineTip : ArrowTip
{
    const float RightAngle = 90;

    readonly OutlineSweep _sweep = new(scalesTexture: true);

    /// <summary>The outline's size along the path; its width and the plate's height are those of <see cref="ArrowTip.size"/>.</summary>
    public float lengthScale { get; set; } = 1;

    public Outline outline { get; set; } = new();

    /// <summary>Close it towards the body.</summary>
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

        var plane = (tail ? Reversed(tipData.bodyStartRotation * Tilt(-RightAngle)) : ahead * Tilt(RightAngle)) * roll;
        var half = Vector3.Transform(Vector3.UnitZ, plane) * (height / 2);
        var color = colorMode == VerticalOutlineTipColorMode.OutlineColor ? outline.color : inputColor;
        _sweep.Begin(arrowRenderers, outline, colorMode switch
        {
            VerticalOutlineTipColorMode.ColorPerEdge => OutlineColoring.PerEdge,
            VerticalOutlineTipColorMode.ColorPerPoint => OutlineColoring.PerPoint,
            _ => OutlineColoring.Whole,
        });
        _sweep.AddRing(position - half, plane, plane, new(width, length), 0, color);
        color = _sweep.AddRing(position + half, plane, plane, new(width, length), height, color);
        _sweep.Join();
        outline.backFaceMeshes.AddTo(arrowRenderers, color, position - half, plane, new(width, length, height));
        outline.frontFaceMeshes.AddTo(arrowRenderers, color, position + half, plane, new(width, length, height));
    }

    /// <summary>Lays the outline down: turns it about the axis to the right.</summary>
    static Quaternion Tilt(float degrees) => Maths.FromEuler(new(degrees, 0, 0));
}
