using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A short text that explains something on the screen, in inverted colours that stand out from everything else.
/// </summary>
public sealed class Bubble : Card
{
    const float TextSize = 36, Sides = 36;

    /// <summary>The height of a bubble with one line of text.</summary>
    public const float Height = 96;

    internal const float Corner = 36;

    public Bubble(string text = "")
    {
        (Material, Radius) = (Surface.Inverted, Corner);
        Add(Label = new Text(text) { FontSize = TextSize, Place = Place.Fill(left: Sides, right: Sides) });
    }

    public Label Label { get; }

    public static float HeightOf(int lines) => Height + MathF.Max(lines - 1, 0) * TextStyles.Label.Sized(TextSize).LineHeight;
}

/// <summary>The pointer at the lower edge of a bubble.</summary>
public sealed class BubblePointer : Graphic
{
    public const float Height = 34;

    const float Width = 70, TipRadius = 10;

    static readonly SKPaint Paint = new() { IsAntialias = true, PathEffect = SKPathEffect.CreateCorner(TipRadius) };
    static readonly SKPath Outline = MakeOutline();

    public BubblePointer() => Place = Place.Bottom(0, Width, Height);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        Paint.Color = Surface.Inverted.Color.Now;
        // The bubble covers the part above. One unit of it is drawn all the same, to hide the seam between the two.
        canvas.ClipRect(new(0, -1, size.Width, size.Height));
        canvas.DrawPath(Outline, Paint);
    }

    static SKPath MakeOutline()
    {
        using var pen = new SKPathBuilder();
        // Rounding shortens the tip. This makes up for it.
        pen.MoveTo(Width / 2, Height + TipRadius / 4);
        pen.LineTo(Width, 0);
        pen.LineTo(Width, -Height);
        pen.LineTo(0, -Height);
        pen.LineTo(0, 0);
        pen.Close();
        return pen.Detach();
    }
}
