using System.Numerics;
using Engine.Text;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// A text on the interface. Parts of it may have colours of their own: <c>&lt;color=#FFC94A&gt;gold&lt;/color&gt;</c>. If it is too wide for
/// its rectangle, it shrinks to three quarters, then goes on in a new line where there is room, and at last is cut off.
/// </summary>
public sealed class Label : Graphic
{
    TextLayout? _layout;
    SKSize _laidOutFor;

    public Label() { }
    public Label(string text) => Text = text;

    public string Text { get; set => Change(ref field, value); } = "";
    public TextStyle Style { get; set => Change(ref field, value); } = TextStyle.Default;
    public Align Align { get; set => Change(ref field, value); } = Align.Centre;

    /// <summary>How many lines there may be at most; 0 for as many as the height holds.</summary>
    public int Lines { get; set => Change(ref field, value); }

    /// <summary>Whether it goes on in a new line before it shrinks, as a paragraph does.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    public bool Shrinks { get; set => Change(ref field, value); } = true;

    public float FontSize { get => Style.Size; set => Style = Style.Sized(value); }
    public FontWeight Weight { get => Style.Weight; set => Style = Style with { Weight = value }; }

    /// <summary>What the whole text takes in full size, without line breaks but its own.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            var whole = TextLayout.Of(Text, Style);
            return new(whole.Width, whole.Height);
        }
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_layout == null || _laidOutFor != size)
        {
            _layout = TextLayout.Of(Text, Style, new(size.Width, size.Height) { Lines = Lines, Wraps = Wraps, Shrinks = Shrinks });
            _laidOutFor = size;
        }
        _layout.Draw(canvas, SKRect.Create(size), Align, Color);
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
