using SkiaSharp;

namespace Engine.Text;

/// <summary>
/// A text whose letters are in place, ready to be drawn anywhere. In the middle of a line's height stand its capitals, not
/// the whole letters with their accents and tails: so a text looks centred on a button.
/// </summary>
public sealed class TextLayout
{
    /// <summary>The height of a capital, as a share of the size.</summary>
    const float CapHeight = 0.70f;

    /// <summary>What a text may shrink to, down to the least.</summary>
    static readonly float[] Scales = [1, 0.95f, 0.9f, 0.85f, 0.8f, 0.75f];

    static readonly Recent<(string Text, TextStyle Style, TextRoom? Room, string Language), TextLayout> Kept = new(most: 512);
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

    /// <summary>The size in which its letters are drawn.</summary>
    public float Size => _style.Size * _scale;

    public float Height => _lines.Length * _style.LineHeight * _scale;

    /// <summary>There was no room for all of it.</summary>
    public bool IsCutOff { get; private init; }

    /// <summary>The text in full size, broken into lines only where it says so itself.</summary>
    public static TextLayout Of(string text, TextStyle style) =>
        Kept.Get((text, style, null, Writing.Language), static key => new(Typesetter.Set(key.Text, key.Style), key.Style));

    /// <summary>The text as it fits into a room.</summary>
    public static TextLayout Of(string text, TextStyle style, TextRoom room)
    {
        var whole = Of(text, style);
        return whole.FitsInto(room) ? whole : Kept.Get((text, style, room, Writing.Language), key => whole.Fit(key.Text, room));
    }

    /// <summary>Parts of the text with a colour of their own keep it, whatever the look.</summary>
    /// <param name="accent">Of the parts that count more.</param>
    public void Draw(SKCanvas canvas, SKRect room, Align align, Color color, TextLook? look = null, Color? accent = null)
    {
        var share = align.Shares();
        var letters = look?.Color.Faded(color.A) ?? color;
        var outlined = look is { OutlineWidth: > 0 } ? look : null;
        if (outlined != null)
            (Pen.Color, Pen.StrokeWidth) = (outlined.Outline.Faded(color.A), 2 * outlined.OutlineWidth / _scale);
        canvas.Save();
        canvas.Translate(room.Left, room.Top + (room.Height - Height) * share.Y);
        canvas.Scale(_scale);
        var baseLine = (_style.LineHeight + CapHeight * _style.Size) / 2;
        foreach (var line in _lines)
        {
            var left = (room.Width / _scale - line.Width) * share.X;
            foreach (var run in line.Runs)
            {
                if (outlined != null)
                    canvas.DrawText(run.Glyphs, left, baseLine, Pen);
                Ink.Into(Paint, (run.Color is { } own ? own.Value ?? accent : null)?.Faded(color.A) ?? letters);
                canvas.DrawText(run.Glyphs, left, baseLine, Paint);
            }
            baseLine += _style.LineHeight;
        }
        canvas.Restore();
    }

    TextLayout Fit(string text, TextRoom room)
    {
        var least = room.Shrinks ? Scales[^1] : 1;
        if (!room.Wraps && Scaled(Math.Clamp(room.Width / Width, least, 1)) is var shrunk && shrunk.FitsInto(room))
            return shrunk;
        foreach (var scale in Scales.Where(scale => room.Wraps ? scale >= least : scale == least))
            if (Wrapped(text, room.Width, scale) is var wrapped && wrapped.FitsInto(room))
                return wrapped.Evened(text);
        return new(Typesetter.Set(text, _style, room.Width / least, room.MostLines(_style, least)), _style, least) { IsCutOff = true };
    }

    TextLayout Scaled(float scale) => new(_lines, _style, scale);

    TextLayout Wrapped(string text, float width, float scale) => new(Typesetter.Set(text, _style, width / scale), _style, scale);

    /// <summary>The narrowest layout with as many lines: lines of one length look calmer than full ones and a short rest.</summary>
    TextLayout Evened(string text)
    {
        var best = this;
        for (var (least, most) = (Width / _lines.Length, Width); most - least > _style.Size / 4;)
        {
            var width = (least + most) / 2;
            var narrower = Wrapped(text, width, _scale);
            if (narrower._lines.Length > _lines.Length || narrower.SplitsWord)
                least = width;
            else
                (best, most) = (narrower, width);
        }
        return best;
    }

    bool SplitsWord => Array.Exists(_lines, static line => line.SplitsWord);

    // A room that was measured by the text itself must hold it, in spite of rounding.
    bool FitsInto(TextRoom room) => Width <= room.Width + _style.Size / 400 && _lines.Length <= room.MostLines(_style, _scale) && !SplitsWord;
}
