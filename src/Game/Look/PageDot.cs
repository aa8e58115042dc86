using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The dot for one of several pages. That of the current page has its full size and opacity, the others have
/// <see cref="OtherScale"/> and <see cref="OtherOpacity"/>.
/// </summary>
public sealed class PageDot : Image
{
    public const float Size = 20, OtherScale = 0.6f, OtherOpacity = 0.35f;

    public PageDot() => Place = Place.Centre(Size, Size);

    protected override Color DefaultColor => Surface.Below(this).Text.Now;

    protected override void Draw(SKCanvas canvas, SKSize size) => canvas.FillCircle(size.Width / 2, size.Height / 2, size.Height / 2, Tint);
}
