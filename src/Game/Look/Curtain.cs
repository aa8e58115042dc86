using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Lets the board fade away before it goes under a panel. Its upper edge can be seen through.</summary>
public sealed class Curtain : Graphic
{
    /// <summary>Over this length it becomes dense; its whole height, if nothing is said.</summary>
    public float? SoftEdge { get; init; }

    /// <summary>Hangs above the board: its lower edge is the one that can be seen through.</summary>
    public bool IsAboveBoard { get; init; }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (IsAboveBoard)
            canvas.Scale(1, -1, 0, size.Height / 2);
        var color = Theme.Ground.Now.Faded(Tint.A);
        using var shader = SKShader.CreateLinearGradient(default, new(0, SoftEdge ?? size.Height), [color.WithAlpha(0), color], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}
