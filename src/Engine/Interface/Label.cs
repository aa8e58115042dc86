using System.Numerics;
using Engine.Text;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// A text on the interface. Parts of it can have a colour of their own, <c>&lt;color=#FFC94A&gt;gold&lt;/color&gt;</c>, or the
/// accent colour: <c>&lt;color&gt;gold&lt;/color&gt;</c>. A text that is too wide for the rectangle is first scaled down, usually to
/// three quarters at most, then continued in a new line if there is space, and finally cut off.
/// </summary>
public class Label : Graphic, IPreferredSize, IAligned
{
    static readonly SKPaint InsideLetters = new() { BlendMode = SKBlendMode.SrcIn };

    TextLayout? _layout;
    SKSize _laidOutFor;

    public Label() { }
    public Label(string text) => Text = text;

    public string Text { get; set => Change(ref field, value); } = "";
    public TextStyle Style { get; set => Change(ref field, value); } = TextStyle.Default;
    public Align Align { get; set => Change(ref field, value); } = Align.Centre;

    /// <summary>Whether the text is written from right to left, so that elements beside it have to change sides.</summary>
    public bool RunsToTheLeft => Text.EnumerateRunes().Any(Alphabets.IsRightToLeft);

    /// <summary>The maximum number of lines; 0 for as many as fit the height.</summary>
    public int Lines { get; set => Change(ref field, value); }

    /// <summary>Whether the text is broken into lines before it is scaled down, like a paragraph.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    /// <summary>The maximum width of a paragraph, for <see cref="PreferredSize"/>; null for the current width.</summary>
    public float? MaxWidth { get; set => Change(ref field, value); }

    /// <inheritdoc cref="TextRoom.MinScale"/>
    public float MinScale { get; set => Change(ref field, value); } = TextRoom.DefaultMinScale;

    public float FontSize { get => Style.Size; set => Style = Style.Sized(value); }

    /// <inheritdoc cref="TextStyle.EqualWidthDigits"/>
    public bool EqualWidthDigits { get => Style.EqualWidthDigits; set => Style = Style with { EqualWidthDigits = value }; }

    /// <summary>The picture that fills the letters instead of a colour, for example a moving highlight.</summary>
    public Picture? Face { get; set => Redrawing.Set(ref field, value); }

    /// <summary>
    /// The label's width and height as multiples of those of the <see cref="Face"/>, which is drawn only once, however small.
    /// </summary>
    public Vector2 FaceTiling { get; set => Redrawing.Set(ref field, value); } = Vector2.One;

    /// <summary>The point of the <see cref="Face"/> at the label's upper left corner, as a share of the face's size.</summary>
    public Vector2 FaceOffset { get; set => Redrawing.Set(ref field, value); }

    /// <summary>
    /// The size of the text at its full font size. A paragraph is broken into lines at <see cref="MaxWidth"/>; any other text has
    /// only its own line breaks.
    /// </summary>
    public Vector2 PreferredSize
    {
        get
        {
            var whole = Wraps ? LayoutIn(new(MaxWidth ?? Rect.Width, float.PositiveInfinity)) : TextLayout.Of(Text, Style);
            return new(whole.Width, whole.Height);
        }
    }

    /// <inheritdoc cref="TextLayout.IsCutOff"/>
    public bool IsCutOff => LayoutIn(new(Rect.Width, Rect.Height)).IsCutOff;

    /// <summary>The colour of emphasised words. Should be opaque, as the label's own alpha is applied to it too.</summary>
    protected virtual Color Accent => DefaultColor;

    /// <inheritdoc cref="TextLayout.Size"/>
    public float DrawnSize => LayoutIn(new(Rect.Width, Rect.Height)).Size;

    /// <summary>The overhang of a text that is larger than the element, and a line more for accents, descenders and outlines.</summary>
    protected internal override float Reach => _layout is { } layout && _laidOutFor == new SKSize(Rect.Width, Rect.Height)
        ? MathF.Max(0, MathF.Max(layout.Width - Rect.Width, layout.Height - Rect.Height)) + Style.LineHeight
        : base.Reach;

    protected internal override bool IsOneShape => true;

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_layout == null || _laidOutFor != size)
            (_layout, _laidOutFor) = (LayoutIn(size), size);
        if (Face == null)
            _layout.Draw(canvas, SKRect.Create(size), Align, Tint, Accent);
        else
            DrawFaced(canvas, size, _layout, Face);
    }

    internal TextLayout LayoutIn(SKSize size) =>
        TextLayout.Of(Text, Style, new(size.Width, size.Height) { Lines = Lines, Wraps = Wraps, MinScale = MinScale });

    void DrawFaced(SKCanvas canvas, SKSize size, TextLayout layout, Picture face)
    {
        var (width, height) = (size.Width / FaceTiling.X, size.Height / FaceTiling.Y);
        canvas.SaveLayer();
        layout.Draw(canvas, SKRect.Create(size), Align, Tint);
        canvas.SaveLayer(InsideLetters);
        face.Draw(canvas, SKRect.Create(-FaceOffset.X * width, -FaceOffset.Y * height, width, height), Color.White);
        canvas.Restore();
        canvas.Restore();
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _layout = null;
        Redrawing.Request();
        if (IsRunning)
            Layout.Changed(Rect);
    }
}
