using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>Three dots that grow and shrink one after the other while something is loading.</summary>
public sealed class WaitingDots : Graphic
{
    const float Radius = 8, Growth = 4, Distance = 36, RoundSeconds = 1.2f;

    protected override Color DefaultColor => Surface.Below(this).Text.Now;

    protected override void OnFrame()
    {
        if (IsInSight)
            RedrawAlone();
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        for (var i = -1; i <= 1; i++)
        {
            var swelling = MathF.Max(0, MathF.Sin(MathF.Tau * ((float)(Time.RealNow / RoundSeconds % 1) - i / 6f)));
            canvas.FillCircle(size.Width / 2 + i * Distance, size.Height / 2, Radius + Growth * swelling, Tint);
        }
    }
}
