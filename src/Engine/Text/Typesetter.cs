using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Engine.Tasks;
using SkiaSharp;
using Topten.RichTextKit;

namespace Engine.Text;

/// <summary>
/// One line of a text. The width excludes the spaces at its end. <c>SplitsWord</c> is true if
/// the last word continues in the next line.
/// </summary>
readonly record struct Line(GlyphRun[] Runs, float Width, bool SplitsWord);

/// <summary>Letters of one font and colour, positioned relative to the left end of the line and its baseline.</summary>
readonly record struct GlyphRun(SKTextBlob Glyphs, PartColor? Color);

/// <summary>Breaks texts into lines and puts their letters in place.</summary>
static partial class Typesetter
{
    /// <summary>The width of each digit with <see cref="TextStyle.EqualWidthDigits"/>, as a share of the font size.</summary>
    const float DigitCell = 0.70f;

    const char WordJoiner = '\u2060';

    /// <summary>The regex replacement that puts a word joiner after the match, so that the line can't break there.</summary>
    const string KeptWithNext = "$0\u2060";

    static readonly ChosenFace Mapper = new();
    static readonly Lock Gate = new();

    /// <summary>
    /// Lays out a first text on another thread, as that takes as long as thousands of
    /// later ones. Calls made meanwhile wait for it.
    /// </summary>
    public static void WarmUp() => Task.Run(static () => LayOut("Aa 1", TextStyle.Default)).Forget();

    /// <summary>
    /// Lays out a text in lines. Without a width, only the line breaks that it contains count. A text that exceeds the maximum
    /// number of lines ends in an ellipsis.
    /// </summary>
    public static Line[] LayOut(string text, TextStyle style, float? width = null, int? maxLines = null)
    {
        using var alone = Gate.EnterScope();
        var parts = ColorTags.Split(text.TrimEnd());
        var letters = string.Concat(parts.Select(part => part.Text));
        var block = new TextBlock
        {
            FontMapper = Mapper, MaxWidth = width, MaxLines = maxLines, Alignment = TextAlignment.Left,
            BaseDirection = letters.EnumerateRunes().Any(Alphabets.IsRightToLeft) ? TextDirection.RTL : TextDirection.LTR,
        };
        foreach (var part in parts)
        {
            var font = Fonts.For(letters, part.Color == null ? style.Weight : style.ColoredWeight ?? style.Weight);
            block.AddText(KoreanSyllable.Replace(part.Text, KeptWithNext), new PartStyle(font.Face, part.Color) { FontSize = style.Size * font.Scale, LetterSpacing = style.Spacing });
        }
        return [.. block.Lines.Select(line => Finish(line, style))];
    }

    /// <summary>
    /// Matches a Korean syllable. Lines could break after any of them, but Korean texts only break between words.
    /// </summary>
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
            if (style.EqualWidthDigits)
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
        && CanBeInWord(last.CodePoints[last.Length - 1]) && CanBeInWord(next.CodePoints[0]);

    /// <summary>
    /// Whether the character can be part of a word. This includes Chinese and Japanese characters: their texts have no spaces, so
    /// every line break that isn't in the text itself may split a word.
    /// </summary>
    static bool CanBeInWord(int code)
    {
        var letter = new Rune(code);
        return Rune.IsLetterOrDigit(letter) || code == WordJoiner
            || Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;
    }

    /// <summary>
    /// Centres each digit in a cell of equal width and moves the letters behind it. Returns the width that this adds.
    /// </summary>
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
            var advance = end - run.GlyphPositions[i].X;
            var offsetInCell = (cell - widths[i]) / 2;
            places[i].X += offsetInCell;
            moved += cell - advance;
        }
        return moved;
    }

    sealed class PartStyle(SKTypeface face, PartColor? color) : Style
    {
        public SKTypeface Face { get; } = face;
        public PartColor? Color { get; } = color;
    }

    /// <summary>Uses the typeface that was chosen for each part, instead of looking for one by name.</summary>
    sealed class ChosenFace : FontMapper
    {
        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => ((PartStyle)style).Face;
    }
}
