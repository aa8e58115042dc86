using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Engine.Tasks;
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine.Text;

/// <summary>
/// One line of a text. The width leaves out the blanks at its end. A word that is wider than the room goes on in the next line.
/// </summary>
readonly record struct Line(GlyphRun[] Runs, float Width, bool SplitsWord);

/// <summary>Letters of one font and colour, placed from the line's left end and its base line.</summary>
readonly record struct GlyphRun(SKTextBlob Glyphs, PartColor? Color);

/// <summary>Breaks texts into lines and puts their letters in place.</summary>
static partial class Typesetter
{
    /// <summary>The width of a running digit's cell, as a share of the size.</summary>
    const float DigitCell = 0.70f;

    const char WordJoiner = '\u2060';

    /// <summary>What has been found, and a sign that keeps a line from ending there.</summary>
    const string KeptWithNext = "$0\u2060";

    static readonly GivenFont Mapper = new();
    static readonly Lock Gate = new();

    /// <summary>
    /// Sets a first text on another thread: that takes as long as thousands of later ones. Whoever sets one meanwhile waits.
    /// </summary>
    public static void WarmUp() => Task.Run(static () => Set("Aa 1", TextStyle.Default)).Forget();

    /// <summary>Without a width only the text's own line breaks count. What is beyond the last line ends in an ellipsis.</summary>
    public static Line[] Set(string text, TextStyle style, float? width = null, int? mostLines = null)
    {
        using var alone = Gate.EnterScope();
        var parts = ColorTags.Split(text.TrimEnd());
        var letters = string.Concat(parts.Select(part => part.Text));
        var block = new TextBlock
        {
            FontMapper = Mapper, MaxWidth = width, MaxLines = mostLines, Alignment = TextAlignment.Left,
            BaseDirection = letters.EnumerateRunes().Any(Alphabets.IsRightToLeft) ? TextDirection.RTL : TextDirection.LTR,
        };
        foreach (var part in parts)
        {
            var font = Fonts.For(letters, part.Color == null ? style.Weight : style.ColoredWeight ?? style.Weight);
            block.AddText(KoreanSyllable.Replace(part.Text, KeptWithNext), new PartStyle(font.Face, part.Color) { FontSize = style.Size * font.Scale, LetterSpacing = style.Spacing });
        }
        return [.. block.Lines.Select(line => Finish(line, style))];
    }

    /// <summary>Lines may break between any two of them, but nobody writes so.</summary>
    [GeneratedRegex(@"[\u1100-\u11FF\uAC00-\uD7AF]")]
    private static partial Regex KoreanSyllable { get; }

    static Line Finish(TextLine line, TextStyle style)
    {
        var runs = new List<GlyphRun>();
        var baseLine = line.YCoord + line.BaseLine;
        var moved = 0f;
        foreach (var run in line.Runs.Where(run => run.RunKind != FontRunKind.TrailingWhitespace).OrderBy(run => run.XCoord))
        {
            using var font = new SKFont(run.Typeface, run.Style.FontSize)
            {
                Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias,
            };
            var places = run.GlyphPositions.AsSpan().ToArray();
            for (var i = 0; i < places.Length; i++)
                places[i].Offset(moved, -baseLine);
            if (style.RunningDigits)
                moved += SpreadDigits(run, font, places, DigitCell * style.Size);
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(run.Glyphs.AsSpan(), font, places);
            if (builder.Build() is { } glyphs)
                runs.Add(new(glyphs, ((PartStyle)run.Style).Color));
        }
        return new([.. runs], line.Width + moved, SplitsWord(line));
    }

    static bool SplitsWord(TextLine line) =>
        line.NextLine is { Runs: [var next, ..] } && line.Runs is [.., var last]
        && IsSpelled(last.CodePoints[last.Length - 1]) && IsSpelled(next.CodePoints[0]);

    /// <summary>Whether it may be a part of a word. Chinese and Japanese characters are too: without blanks only their writer knows where a word ends, and begins the new line there.</summary>
    static bool IsSpelled(int code)
    {
        var letter = new Rune(code);
        return Rune.IsLetterOrDigit(letter) || code == WordJoiner
            || Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
    }

    /// <summary>Puts each digit into the middle of a cell and moves what follows it; gives the width that was added.</summary>
    static float SpreadDigits(FontRun run, SKFont font, SKPoint[] places, float cell)
    {
        var widths = font.GetGlyphWidths(run.Glyphs.AsSpan());
        var moved = 0f;
        for (var i = 0; i < places.Length; i++)
        {
            places[i].X += moved;
            if (run.RunKind != FontRunKind.Normal || !Rune.IsDigit(new(run.CodePoints[run.Clusters[i] - run.Start])))
                continue;
            var end = i + 1 < places.Length ? run.GlyphPositions[i + 1].X : run.XCoord + run.Width;
            places[i].X += (cell - widths[i]) / 2;
            moved += cell - (end - run.GlyphPositions[i].X);
        }
        return moved;
    }

    sealed class PartStyle(SKTypeface face, PartColor? color) : Style
    {
        public SKTypeface Face { get; } = face;
        public PartColor? Color { get; } = color;
    }

    sealed class GivenFont : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => ((PartStyle)style).Face;
    }
}
