using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// Lets the board fade away before it goes under a panel: it is the ground once more, and only what lies on it is hidden. Its
/// upper edge can be seen through.
/// </summary>
public sealed class Curtain : Graphic
{
    /// <summary>Next to the board: advice and lights lie over it.</summary>
    const int Layer = -2;

    public Curtain() => Object.Add(new Canvas { SortingOrder = Layer });

    /// <summary>Over this length it becomes dense; its whole height, if nothing is said.</summary>
    public float? SoftEdge { get; init; }

    /// <summary>Hangs above the board: its lower edge is the one that can be seen through.</summary>
    public bool IsAboveBoard { get; init; }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var soft = SoftEdge ?? size.Height;
        var (clear, dense) = IsAboveBoard ? (size.Height, size.Height - soft) : (0, soft);
        var window = canvas.TotalMatrix;
        var edge = window.MapRect(new SKRect(0, clear, size.Width, dense).Standardized);
        var rest = window.MapRect(IsAboveBoard ? new(0, 0, size.Width, dense) : new(0, dense, size.Width, size.Height));

        // Wherever the curtain hangs, the ground is that of the window.
        canvas.ResetMatrix();
        using var paint = new SKPaint { Color = Tint };
        canvas.Save();
        canvas.ClipRect(rest);
        canvas.DrawImage(BoardGround.Picture, 0, 0, SKSamplingOptions.Default, paint);
        canvas.Restore();

        using var density = SKShader.CreateLinearGradient(
            window.MapPoint(0, clear), window.MapPoint(0, dense), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var ground = BoardGround.Picture.ToShader();
        using var shader = SKShader.CreateCompose(density, ground, SKBlendMode.SrcIn);
        (paint.Shader, paint.IsDither) = (shader, true);
        canvas.DrawRect(edge, paint);
    }
}
