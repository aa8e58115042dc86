using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A thin line between two things that lie on the same card.</summary>
public sealed class Divider : Graphic
{
    public const float Width = 3;

    const float Opacity = 0.4f;

    protected override Color DefaultColor => Surface.Below(this).Line.Now;

    protected override bool IsOneShape => true;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillRounded(SKRect.Create(size), Width / 2, Tint.Faded(Opacity));
}
