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
        var (clear, dense) = (0f, SoftEdge ?? size.Height);
        if (IsAboveBoard)
            (clear, dense) = (size.Height, size.Height - dense);
        using var ground = BoardGround.For(Rect);
        using var density = SKShader.CreateLinearGradient(new(0, clear), new(0, dense), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var shader = SKShader.CreateCompose(density, ground, SKBlendMode.SrcIn);
        using var paint = new SKPaint { Shader = shader, IsDither = true, Color = Tint };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}
