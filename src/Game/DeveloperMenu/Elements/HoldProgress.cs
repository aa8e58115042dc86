using Engine.Interface;
using Look;
using SkiaSharp;

namespace DynamicDebugMenu.Elements;

/// <summary>Shows how long a button has been held, by darkening its face from the left.</summary>
sealed class HoldProgress : Image
{
    const float Radius = 36, Opacity = 0.8f;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.ClipRect(new(0, 0, FillAmount * size.Width, size.Height));
        canvas.FillRounded(SKRect.Create(size), Radius, ButtonColors.Of(ColorStyleType.Hard).Lip.Faded(Opacity));
    }
}
