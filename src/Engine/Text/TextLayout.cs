using SkiaSharp;

namespace Engine.Text;

/// <summary>
/// A text laid out in lines, ready to be drawn anywhere. Each line is centred by the height of its capitals, without accents and
/// descenders, so that a text looks centred on a button.
/// </summary>
public sealed class TextLayout
{
    /// <summary>The height of a capital, as a share of the size.</summary>
    const float CapHeight = 0.70f;

    /// <summary>The factors to which a paragraph is scaled until it fits, before <see cref="TextRoom.MinScale"/>.</summary>
    static readonly float[] Scales = [1, 0.95f, 0.9f, 0.85f, 0.8f, 0.75f, 0.7f, 0.65f, 0.6f, 0.55f];

    static readonly Recent<(string Text, TextStyle Style, TextRoom? Room, string Language), TextLayout> Kept = new(max: 512);
    static readonly SKPaint Paint = new() { IsAntialias = true };
    static readonly SKPaint Pen = new() { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };

    readonly Line[] _lines;
    readonly TextStyle _style;
    readonly float _scale;

    TextLayout(Line[] lines, TextStyle style, float scale = 1)
    {
        _lines = lines;
        _style = style;
        _scale = scale;
        Width = lines.Select(line => line.Width).DefaultIfEmpty().Max() * scale;
    }

    public float Width { get; }

    /// <summary>The font size after scaling to fit.</summary>
    public float Size => _style.Size * _scale;

    public float Height => _lines.Length * _style.LineHeight * _scale;

    /// <summary>Whether the end of the text is cut off because it didn't fit.</summary>
    public bool IsCutOff { get; private init; }

    /// <summary>Lays out a text in full size, with only the line breaks that it contains.</summary>
    public static TextLayout Of(string text, TextStyle style) =>
        Kept.Get((text, style, null, Writing.Language), static key => new(Typesetter.LayOut(key.Text, key.Style), key.Style));

    /// <summary>Lays out a text so that it fits the available space.</summary>
    public static TextLayout Of(string text, TextStyle style, TextRoom room)
    {
        var whole = Of(text, style);
        return whole.FitsInto(room) ? whole : Kept.Get((text, style, room, Writing.Language), key => whole.Fit(key.Text, room));
    }

    /// <summary>Draws the text into a rectangle. Coloured parts keep their own colour.</summary>
    /// <param name="accent">The colour of the parts that are emphasised without a colour of their own.</param>
    /// <param name="outline">The colour of the line around each letter.</param>
    /// <param name="outlineWidth">The width of the line around each letter; 0 for none.</param>
    public void Draw(SKCanvas canvas, SKRect room, Align align, Color color, Color? accent = null, Color outline = default, float outlineWidth = 0)
    {
        var share = align.Shares();
        // Letters are drawn over the inner half of their outline, so the pen is twice as wide.
        if (outlineWidth > 0)
            (Pen.Color, Pen.StrokeWidth) = (outline.Faded(color.A), 2 * outlineWidth / _scale);
        canvas.Save();
        canvas.Translate(room.Left, room.Top + (room.Height - Height) * share.Y);
        canvas.Scale(_scale);
        var baseLine = (_style.LineHeight + CapHeight * _style.Size) / 2;
        foreach (var line in _lines)
        {
            var left = (room.Width / _scale - line.Width) * share.X;
            foreach (var run in line.Runs)
            {
                if (outlineWidth > 0)
                    canvas.DrawText(run.Glyphs, left, baseLine, Pen);
                // The tag <color=#FFC94A> gives a part its own colour, and <color> the accent colour. Other parts have no tag.
                var tagColor = run.Color is { } tag ? tag.Value ?? accent : null;
                Ink.SetColor(Paint, tagColor?.Faded(color.A) ?? color);
                canvas.DrawText(run.Glyphs, left, baseLine, Paint);
            }
            baseLine += _style.LineHeight;
        }
        canvas.Restore();
    }

    TextLayout Fit(string text, TextRoom room)
    {
        var minScale = room.MinScale;
        float[] scales = [.. Scales.TakeWhile(scale => scale > minScale), minScale];
        if (!room.Wraps)
        {
            var shrunk = Scaled(Math.Clamp(room.Width / Width, minScale, 1));
            if (shrunk.FitsInto(room))
                return shrunk;
            // The text isn't a paragraph, so it is only broken into lines at the smallest scale.
            scales = [minScale];
        }
        foreach (var scale in scales)
        {
            var wrapped = Wrapped(text, room.Width, scale);
            if (wrapped.FitsInto(room))
                return wrapped.Evened(text);
        }
        return new(Typesetter.LayOut(text, _style, room.Width / minScale, room.MaxLines(_style, minScale)), _style, minScale) { IsCutOff = true };
    }

    TextLayout Scaled(float scale) => new(_lines, _style, scale);

    TextLayout Wrapped(string text, float width, float scale) => new(Typesetter.LayOut(text, _style, width / scale), _style, scale);

    /// <summary>
    /// Returns the narrowest layout with the same number of lines, so that the last line isn't much shorter than the others.
    /// </summary>
    TextLayout Evened(string text)
    {
        var best = this;
        var (minWidth, maxWidth) = (Width / _lines.Length, Width);
        // A difference of less than a quarter of the font size can hardly be seen.
        while (maxWidth - minWidth > _style.Size / 4)
        {
            var width = (minWidth + maxWidth) / 2;
            var narrower = Wrapped(text, width, _scale);
            if (narrower._lines.Length > _lines.Length || narrower.SplitsWord)
                minWidth = width;
            else
                (best, maxWidth) = (narrower, width);
        }
        return best;
    }

    bool SplitsWord => Array.Exists(_lines, static line => line.SplitsWord);

    // With some tolerance, as space that was measured from the text itself must hold it despite rounding errors.
    bool FitsInto(TextRoom room) => Width <= room.Width + _style.Size / 400 && _lines.Length <= room.MaxLines(_style, _scale) && !SplitsWord;
}
