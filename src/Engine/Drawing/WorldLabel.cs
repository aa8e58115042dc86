using Engine.Text;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A text in the object's x-y plane, its capitals around the object's place. Its style counts in units of the world.</summary>
public sealed class WorldLabel : Drawable
{
    /// <summary>Letters are laid out in a size that fonts are made for, and then made as small as they should be.</summary>
    const float LayoutSize = 100;

    TextLayout? _layout;
    TextLook? _layoutLook;

    public string Text { get; set => Change(ref field, value); } = "";
    public TextStyle Style { get; set => Change(ref field, value); } = new(1, 1.25f, FontWeight.Bold);
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Takes the place of the colour.</summary>
    public TextLook? Look { get; set => Change(ref field, value); }

    public float FontSize { get => Style.Size; set => Style = Style.Sized(value); }

    protected override Box Measure()
    {
        _layout = TextLayout.Of(Text, Style.Sized(LayoutSize));
        _layoutLook = Look is null ? null : Look with { OutlineWidth = Look.OutlineWidth / Scale };
        var outline = 2 * (Look?.OutlineWidth ?? 0);
        var (width, height) = (_layout.Width * Scale + outline, _layout.Height * Scale + outline);
        return Box.Empty.With(SKRect.Create(-width / 2, -height / 2, width, height), Transform.ToWorld);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (_layout is null || Color.A <= 0)
            return;
        canvas.Save();
        canvas.Concat(view.PlaneOf(Transform));
        canvas.Scale(Scale, -Scale);
        _layout.Draw(canvas, SKRect.Empty, Align.Centre, Color, _layoutLook);
        canvas.Restore();
    }

    float Scale => FontSize / LayoutSize;
}
