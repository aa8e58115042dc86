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
        // The soft edge is the rectangle between the points clear and opaque, and the opaque part that between opaque and far.
        var (width, height) = (size.Width, size.Height);
        var (clear, opaque, far) = Side switch
        {
            CurtainSide.Above => (new SKPoint(0, height), new SKPoint(width, height - SoftEdge), new SKPoint(0, 0)),
            CurtainSide.Left => (new(width, 0), new(width - SoftEdge, height), new(0, 0)),
            CurtainSide.Right => (new(0, 0), new(SoftEdge, height), new(width, 0)),
            CurtainSide.Below => (new(0, 0), new(width, SoftEdge), new(0, height)),
        };
        var gradientEnd = Side is CurtainSide.Left or CurtainSide.Right ? new SKPoint(opaque.X, clear.Y) : new(clear.X, opaque.Y);
        var toWindow = canvas.TotalMatrix;
        var softPart = toWindow.MapRect(new SKRect(clear.X, clear.Y, opaque.X, opaque.Y).Standardized);
        var opaquePart = toWindow.MapRect(new SKRect(opaque.X, opaque.Y, far.X, far.Y).Standardized);

        // The picture of the ground covers the whole window, so it is drawn in the window's coordinates.
        canvas.ResetMatrix();
        using var paint = new SKPaint { Color = Tint };
        canvas.Save();
        canvas.ClipRect(opaquePart);
        canvas.DrawImage(BoardGround.Picture, 0, 0, SKSamplingOptions.Default, paint);
        canvas.Restore();

        using var opacity = SKShader.CreateLinearGradient(
            toWindow.MapPoint(clear), toWindow.MapPoint(gradientEnd), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var ground = BoardGround.Picture.ToShader();
        using var shader = SKShader.CreateCompose(opacity, ground, SKBlendMode.SrcIn);
        (paint.Shader, paint.IsDither) = (shader, true);
        canvas.DrawRect(softPart, paint);
    }
}
