using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A glowing bubble on the lava.</summary>
public sealed class LavaBubble : Graphic
{
    static readonly Color Glow = DesignToken.At("lava.glow");

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillCircle(size.Width / 2, size.Height / 2, size.Width / 2, Glow);
}
