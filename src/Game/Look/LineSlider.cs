using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A slider whose line is golden up to the knob.</summary>
public sealed class LineSlider : Slider
{
    /// <summary>The diameter of the knob. At either end of the line, half of the knob extends beyond it.</summary>
    public const float KnobSize = 60;

    const float Height = 20;

    static readonly Color Gold = DesignToken.At("color.brand.gold"), KnobColor = DesignToken.At("color.brand.knob");

    public LineSlider()
    {
        Object.Add(new Line(this));
        // The whole knob can be pressed, even at the ends of the line.
        Add(new Area { Place = Place.Fill(left: -KnobSize / 2, right: -KnobSize / 2), TakesRays = true });
    }

    sealed class Line(LineSlider owner) : Graphic
    {
        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var (x, middle) = (owner.Share * size.Width, size.Height / 2);
            var line = SKRect.Create(0, middle - Height / 2, size.Width, Height);
            canvas.FillRounded(line, Height / 2, Theme.Well.Now);
            canvas.FillRounded(line with { Right = x }, Height / 2, owner.Interactable ? Gold : Theme.Mute.Now);
            SoftShadow.Knob.Draw(canvas, SKRect.Create(x - KnobSize / 2, middle - KnobSize / 2, KnobSize, KnobSize), KnobSize / 2);
            canvas.FillCircle(x, middle, KnobSize / 2, KnobColor);
        }
    }
}
