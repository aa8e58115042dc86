using System.Numerics;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>
/// The source of an <see cref="OutlineTip"/>'s colours: the body, the tip's own two colours, or its outline, as a whole or for each
/// edge or point.
/// </summary>
public enum OutlineTipColorMode { InputColor, TwoColorGradient, OutlineColor, ColorPerEdge, ColorPerPoint }

/// <summary>A tip that extrudes an outline from the body to its end, where it has another size.</summary>
public sealed class OutlineTip : ArrowTip
{
    readonly OutlineSweep _sweep = new(isTip: true);

    public bool followPath { get; set; }
    public Outline outline { get; set; } = new();

    /// <summary>The outline's width and height at the tip's end.</summary>
    public Vector2 endPointSize { get; set; }

    public OutlineTipColorMode colorMode { get; set; }
    public SKColor startPointColor { get; set; } = SKColors.White;
    public SKColor endPointColor { get; set; } = SKColors.White;

    public override bool FollowsPath() => followPath;
    public override int MaxMeshIndex() => outline.MaxMeshIndex();
    public override SKColor GetDefaultInputColor() => outline.color;

    public override void GenerateTip(
        List<ArrowRenderer> arrowRenderers, BodyAndTipPathData tipData, bool tail, bool renderBackFace, SKColor inputColor, float inputRoll)
    {
        // With a colour for each edge or point, only the faces that close the tip's ends have these two colours.
        var (startColor, endColor) = colorMode switch
        {
            OutlineTipColorMode.InputColor => (inputColor, inputColor),
            OutlineTipColorMode.OutlineColor => (outline.color, outline.color),
            _ => (startPointColor, endPointColor),
        };
        var factor = tipData.sizeFactor;
        var startScale = new Vector2(size.X, size.Y) * factor;
        var endScale = endPointSize * factor;
        var length = size.Z * factor;
        var roll = Roll(tail ? -inputRoll : inputRoll);

        var (position, rotation) = GetBase(tipData, tail);
        if (renderBackFace)
            outline.backFaceMeshes.AddTo(arrowRenderers, startColor, position, rotation * roll, new(startScale, factor));

        _sweep.Begin(arrowRenderers, outline, colorMode switch
        {
            OutlineTipColorMode.ColorPerEdge => OutlineColoring.PerEdge,
            OutlineTipColorMode.ColorPerPoint => OutlineColoring.PerPoint,
            _ => OutlineColoring.Whole,
        });
        AddRing(position, rotation, travelled: 0, share: 0);
        if (followPath)
        {
            // Adds a ring at each point of the path between the body and the tip's end.
            var travelled = 0f;
            var pointCount = tail ? tipData.bodyStartIndex - tipData.pathStartIndex : tipData.pathEndIndex - tipData.bodyEndIndex;
            for (var i = 1; i <= pointCount; i++)
            {
                var index = tail ? tipData.bodyStartIndex - i : tipData.bodyEndIndex + i;
                var (point, pathRotation) = (tipData.calculatedPath[index], tipData.calculatedRotations[index]);
                travelled += Vector3.Distance(position, point);
                (position, rotation) = (point, tail ? Reversed(pathRotation) : pathRotation);
                AddRing(position, rotation, travelled, share: Math.Clamp(travelled / length, 0, 1));
                _sweep.Join();
            }
        }
        var end = tail ? tipData.PathStartPoint : tipData.PathEndPoint;
        AddRing(end, rotation, travelled: length, share: 1);
        _sweep.Join();
        outline.frontFaceMeshes.AddTo(arrowRenderers, endColor, end, rotation * roll, new(endScale, factor));

        // The share is 0 at the tip's start and 1 at its end, which have their own sizes and colours.
        void AddRing(Vector3 ringPosition, Quaternion ringRotation, float travelled, float share) => _sweep.AddRing(
            ringPosition, ringRotation * roll, normalRotation: ringRotation * roll, Vector2.Lerp(startScale, endScale, share),
            GetTexturePosition(travelled), PathColor.Blend(startColor, endColor, share));

        float GetTexturePosition(float travelled)
        {
            // A tip that follows the path has a texture of its own, which begins at the body.
            if (followPath)
                return travelled;
            // The texture of a straight tail runs backwards from 0, and that of a straight head on from the body's length.
            return tail ? -travelled : tipData.bodyLength + travelled;
        }
    }
}
