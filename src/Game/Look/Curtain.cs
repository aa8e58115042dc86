using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Lets the board fade away before it goes under a panel. Its upper edge can be seen through.</summary>
public sealed class Curtain : Graphic
{
    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var color = Theme.Ground.Now.Faded(Tint.A);
        using var shader = SKShader.CreateLinearGradient(default, new(0, size.Height), [color.WithAlpha(0), color], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(SKRect.Create(size), paint);
    }
}
