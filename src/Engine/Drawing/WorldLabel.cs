using Engine.Text;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Draws a text in the object's x-y plane, centred on the object by the height of its capitals. The style is in world units.
/// </summary>
public sealed class WorldLabel : Drawable
{
    /// <summary>
    /// The font size that the text is laid out in before it is scaled to its size in the
    /// world, as fonts don't work well at tiny sizes.
    /// </summary>
    const float LayoutSize = 100;

    TextLayout? _layout;

    public string Text { get; set => Change(ref field, value); } = "";
    public TextStyle Style { get; set => Change(ref field, value); } = new(Size: 1, LineHeight: 1.25f, FontWeight.Bold);
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The colour of the line around each letter.</summary>
    public Color OutlineColor { get; set => Change(ref field, value); } = Color.Black;

    /// <summary>The width of the line around each letter, in world units; 0 for none.</summary>
    public float OutlineWidth { get; set => Change(ref field, value); }

    protected override Box Measure()
    {
        _layout = TextLayout.Of(Text, Style.Sized(LayoutSize));
        var (width, height) = (_layout.Width * Scale + 2 * OutlineWidth, _layout.Height * Scale + 2 * OutlineWidth);
        return Box.Empty.With(SKRect.Create(-width / 2, -height / 2, width, height), Transform.ToWorld);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (_layout is null || Color.A <= 0)
            return;
        canvas.Save();
        canvas.Concat(view.PlaneOf(Transform));
        canvas.Scale(Scale, -Scale);
        _layout.Draw(canvas, SKRect.Empty, Align.Centre, Color, outline: OutlineColor, outlineWidth: OutlineWidth / Scale);
        canvas.Restore();
    }

    float Scale => Style.Size / LayoutSize;
}
