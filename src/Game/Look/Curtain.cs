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
        // These points are on a diagonal: the soft edge is between the first two, the opaque part between the last two.
        var (width, height) = (size.Width, size.Height);
        var (clear, dense, far) = Side switch
        {
            CurtainSide.Above => (new SKPoint(0, height), new SKPoint(width, height - SoftEdge), new SKPoint(0, 0)),
            CurtainSide.Left => (new(width, 0), new(width - SoftEdge, height), new(0, 0)),
            CurtainSide.Right => (new(0, 0), new(SoftEdge, height), new(width, 0)),
            CurtainSide.Below => (new(0, 0), new(width, SoftEdge), new(0, height)),
        };
        var becomesDense = Side is CurtainSide.Left or CurtainSide.Right ? new SKPoint(dense.X, clear.Y) : new(clear.X, dense.Y);
        var window = canvas.TotalMatrix;
        var edge = window.MapRect(new SKRect(clear.X, clear.Y, dense.X, dense.Y).Standardized);
        var rest = window.MapRect(new SKRect(dense.X, dense.Y, far.X, far.Y).Standardized);

        // The picture of the ground covers the whole window, so it is drawn in the window's coordinates.
        canvas.ResetMatrix();
        using var paint = new SKPaint { Color = Tint };
        canvas.Save();
        canvas.ClipRect(rest);
        canvas.DrawImage(BoardGround.Picture, 0, 0, SKSamplingOptions.Default, paint);
        canvas.Restore();

        using var density = SKShader.CreateLinearGradient(
            window.MapPoint(clear), window.MapPoint(becomesDense), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var ground = BoardGround.Picture.ToShader();
        using var shader = SKShader.CreateCompose(density, ground, SKBlendMode.SrcIn);
        (paint.Shader, paint.IsDither) = (shader, true);
        canvas.DrawRect(edge, paint);
    }
}
