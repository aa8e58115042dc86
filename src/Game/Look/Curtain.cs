using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The side of the board on which a curtain is.</summary>
public enum CurtainSide { Below, Above, Left, Right }

/// <summary>
/// Fades the board out towards a panel beside it, by drawing the ground over the board. The edge next to the board is
/// transparent.
/// </summary>
public sealed class Curtain : Graphic
{
    /// <summary>The sorting order of the curtain: in front of the board, and behind hints and lights.</summary>
    const int Layer = -2;

    public Curtain() => Object.Add(new Canvas { SortingOrder = Layer });

    /// <summary>The length over which the curtain becomes opaque, in canvas units.</summary>
    public required float SoftEdge { get; init; }

    public CurtainSide Side { get; init; }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var (width, height) = (size.Width, size.Height);
        var (soft, opaque) = Side switch
        {
            CurtainSide.Above => (new SKRect(0, height - SoftEdge, width, height), new SKRect(0, 0, width, height - SoftEdge)),
            CurtainSide.Left => (new(width - SoftEdge, 0, width, height), new(0, 0, width - SoftEdge, height)),
            CurtainSide.Right => (new(0, 0, SoftEdge, height), new(SoftEdge, 0, width, height)),
            CurtainSide.Below => (new(0, 0, width, SoftEdge), new(0, SoftEdge, width, height)),
        };
        var (transparentEnd, opaqueEnd) = Side switch
        {
            CurtainSide.Above => (new SKPoint(0, soft.Bottom), new SKPoint(0, soft.Top)),
            CurtainSide.Left => (new(soft.Right, 0), new(soft.Left, 0)),
            CurtainSide.Right => (new(soft.Left, 0), new(soft.Right, 0)),
            CurtainSide.Below => (new(0, soft.Top), new(0, soft.Bottom)),
        };
        var toWindow = canvas.TotalMatrix;
        var softPart = toWindow.MapRect(soft);
        var opaquePart = toWindow.MapRect(opaque);

        // The picture of the ground covers the whole window, so it is drawn in the window's coordinates.
        canvas.ResetMatrix();
        using var paint = new SKPaint { Color = Tint };
        canvas.Save();
        canvas.ClipRect(opaquePart);
        canvas.DrawImage(BoardGround.Picture, 0, 0, SKSamplingOptions.Default, paint);
        canvas.Restore();

        using var opacity = SKShader.CreateLinearGradient(
            toWindow.MapPoint(transparentEnd), toWindow.MapPoint(opaqueEnd), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var ground = BoardGround.Picture.ToShader();
        using var shader = SKShader.CreateCompose(opacity, ground, SKBlendMode.SrcIn);
        (paint.Shader, paint.IsDither) = (shader, true);
        canvas.DrawRect(softPart, paint);
    }
}
