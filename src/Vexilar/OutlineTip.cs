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
        var (startColor, endColor) = colorMode switch
        {
            OutlineTipColorMode.InputColor => (inputColor, inputColor),
            OutlineTipColorMode.OutlineColor => (outline.color, outline.color),
            _ => (startPointColor, endPointColor),
        };
        var factor = tipData.sizeFactor;
        var (startScale, endScale, length) = (new Vector2(size.X, size.Y) * factor, endPointSize * factor, size.Z * factor);
        var roll = Roll(tail ? -inputRoll : inputRoll);

        // The place that the tip has reached so far, and its length up to there.
        var (position, rotation) = GetBase(tipData, tail);
        var travelled = 0f;
        if (renderBackFace)
            outline.backFaceMeshes.AddTo(arrowRenderers, startColor, position, rotation * roll, new(startScale, factor));

        _sweep.Begin(arrowRenderers, outline, colorMode switch
        {
            OutlineTipColorMode.ColorPerEdge => OutlineColoring.PerEdge,
            OutlineTipColorMode.ColorPerPoint => OutlineColoring.PerPoint,
            _ => OutlineColoring.Whole,
        });
        AddRing(0);
        if (followPath)
            FollowBends();
        (position, travelled) = (tail ? tipData.PathStartPoint : tipData.PathEndPoint, length);
        AddRing(1);
        _sweep.Join();
        outline.frontFaceMeshes.AddTo(arrowRenderers, endColor, position, rotation * roll, new(endScale, factor));

        // Adds a ring at each point of the path between the body and the tip's end, in this order.
        void FollowBends()
        {
            if (tail)
                for (var i = tipData.bodyStartIndex - 1; i >= tipData.pathStartIndex; i--)
                    AddBend(tipData.calculatedPath[i], Reversed(tipData.calculatedRotations[i]));
            else
                for (var i = tipData.bodyEndIndex + 1; i <= tipData.pathEndIndex; i++)
                    AddBend(tipData.calculatedPath[i], tipData.calculatedRotations[i]);
        }

        void AddBend(Vector3 point, Quaternion pointRotation)
        {
            travelled += Vector3.Distance(position, point);
            (position, rotation) = (point, pointRotation);
            AddRing(Math.Clamp(travelled / length, 0, 1));
            _sweep.Join();
        }

        // Adds a ring at the place reached, with this share of the change from the tip's start to its end.
        void AddRing(float share) => _sweep.AddRing(
            position, rotation * roll, normalRotation: rotation * roll, Vector2.Lerp(startScale, endScale, share),
            TexturePosition(), PathColor.Blend(startColor, endColor, share));

        float TexturePosition()
        {
            if (followPath)
                return travelled;
            // The texture of a straight tip continues that of the body, which runs from 0 at the tail to the body's length at the head.
            return tail ? -travelled : tipData.bodyLength + travelled;
        }
    }
}
