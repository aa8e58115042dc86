using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The button of an event or a gift at the side of the home screen: an icon, a value at the lower edge, and a dot when there is
/// something new.
/// </summary>
public sealed class WidgetButton : Button
{
    public const float Size = 148;

    const float IconSize = 100, ValueHeight = 50, ValueBelow = 26, ValueTextSize = 30;

    /// <summary>The usual surface of the pill.</summary>
    public static readonly Surface PillMaterial = Surface.Inverted;

    static readonly Surface Material = Surface.Raised with { Color = new(Theme.Raised.Dark, Theme.Surface.Light) };

    public WidgetButton(string icon)
    {
        Picture = new Icon(icon, IconSize);
        Value = new Heading { FontSize = ValueTextSize };
        Pill = new Pill { Material = PillMaterial, Place = Place.Bottom(-ValueBelow, Pill.FittingWidth, ValueHeight), Children = [Value] };
        Add(new Face { Children = [Picture, Alert] }, Pill);
    }

    public Image Picture { get; }

    /// <summary>The pill that holds the value.</summary>
    public Pill Pill { get; }

    public Text Value { get; }
    public UiComponent Alert { get; } = new AlertDot { Active = false };

    sealed class Face : Graphic, ISurfaced
    {
        static readonly float Radius = DesignToken.At("radius.slot");

        public Surface Surface => Material;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            SoftShadow.Widget.Draw(canvas, SKRect.Create(size), Radius);
            canvas.FillRounded(SKRect.Create(size), Radius, Surface.Color.Now);
        }
    }
}
