using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The dark background of a screen with a <see cref="LavaRiver"/> that covers only a part of it, or moves.</summary>
public sealed class LavaGround : Graphic, ISurfaced
{
    public Surface Surface => LavaRiver.Shore;

    protected override bool IsOpaque => true;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillRounded(SKRect.Create(size), 0, Surface.Color.Now);
}
