using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Stands for one page of several. That of the page that shows has its full size and opacity.</summary>
public sealed class PageDot : Image
{
    public const float Size = 20, OtherScale = 0.6f, OtherOpacity = 0.35f;

    public PageDot() => Place = Place.Centre(Size, Size);

    protected override Color UsualColor => Surface.Below(this).Text.Now;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillCircle(size.Width / 2, size.Height / 2, size.Height / 2, Tint);
}
