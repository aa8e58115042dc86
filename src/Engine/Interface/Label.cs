using System.Numerics;
using Engine.Text;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// A text on the interface. Parts of it may have colours of their own: <c>&lt;color=#FFC94A&gt;gold&lt;/color&gt;</c>, or that of
/// words that count more: <c>&lt;color&gt;gold&lt;/color&gt;</c>. If it is too wide for its rectangle, it shrinks to three quarters,
/// then goes on in a new line where there is room, and at last is cut off.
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

    /// <summary>Whether its words are Arabic: then what stands beside it in a line does so on the other side.</summary>
    public bool RunsToTheLeft => Text.EnumerateRunes().Any(Alphabets.IsRightToLeft);

    /// <summary>How many lines there may be at most; 0 for as many as the height holds.</summary>
    public int Lines { get; set => Change(ref field, value); }

    /// <summary>Whether it goes on in a new line before it shrinks, as a paragraph does.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    /// <summary>For a paragraph that is as wide as it needs to be: where it goes on in a new line.</summary>
    public float? MostWidth { get; set => Change(ref field, value); }

    public bool Shrinks { get; set => Change(ref field, value); } = true;

    public float FontSize { get => Style.Size; set => Style = Style.Sized(value); }

    /// <inheritdoc cref="TextStyle.RunningDigits"/>
    public bool RunningDigits { get => Style.RunningDigits; set => Style = Style with { RunningDigits = value }; }

    /// <summary>Takes the place of the colour.</summary>
    public TextLook? Look { get; set => Redrawing.Set(ref field, value); }

    /// <summary>What the letters are cut out of, in place of a colour: a glare that moves over them, for one.</summary>
    public Picture? Face { get; set => Redrawing.Set(ref field, value); }

    /// <summary>How often the face would fit into the label, across and down.</summary>
    public Vector2 FaceTiling { get; set => Redrawing.Set(ref field, value); } = Vector2.One;

    /// <summary>The place within the face, in shares of it, that lies at the label's upper left corner.</summary>
    public Vector2 FaceOffset { get; set => Redrawing.Set(ref field, value); }

    /// <summary>What the text takes in full size: a paragraph in the width that it has or may have, any other without new lines.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            var whole = Wraps ? LayoutIn(new(MostWidth ?? Rect.Width, float.PositiveInfinity)) : TextLayout.Of(Text, Style);
            return new(whole.Width, whole.Height);
        }
    }

    /// <inheritdoc cref="TextLayout.IsCutOff"/>
    public bool IsCutOff => LayoutIn(new(Rect.Width, Rect.Height)).IsCutOff;

    /// <summary>The opaque colour of words that count more than others.</summary>
    protected virtual Color Accent => UsualColor;

    /// <inheritdoc cref="TextLayout.Size"/>
    public float DrawnSize => LayoutIn(new(Rect.Width, Rect.Height)).Size;

    protected internal override bool IsOneShape => Look is not { OutlineWidth: > 0 };

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_layout == null || _laidOutFor != size)
            (_layout, _laidOutFor) = (LayoutIn(size), size);
        if (Face == null)
            _layout.Draw(canvas, SKRect.Create(size), Align, Tint, Look, Accent);
        else
            DrawFaced(canvas, size, _layout, Face);
    }

    internal TextLayout LayoutIn(SKSize size) =>
        TextLayout.Of(Text, Style, new(size.Width, size.Height) { Lines = Lines, Wraps = Wraps, Shrinks = Shrinks });

    void DrawFaced(SKCanvas canvas, SKSize size, TextLayout layout, Picture face)
    {
        var (width, height) = (size.Width / FaceTiling.X, size.Height / FaceTiling.Y);
        canvas.SaveLayer();
        layout.Draw(canvas, SKRect.Create(size), Align, Tint, Look);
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
