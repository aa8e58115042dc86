using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The dark ground around a river of lava, for a river that moves.</summary>
public sealed class LavaGround : Graphic, ISurfaced
{
    public Surface Surface => LavaRiver.Shore;

    protected override bool IsOpaque => true;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillRounded(SKRect.Create(size), 0, Surface.Color.Now);
}
