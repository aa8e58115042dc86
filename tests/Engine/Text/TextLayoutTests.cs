using Driver;
using Engine;
using Engine.Text;
using SkiaSharp;

namespace EngineTests.Text;

public class TextLayoutTests
{
    static readonly TextStyle Heading = new(52, 60, FontWeight.Bold);

    /// <summary>
    /// Latin letters and numbers are written in Jost, others in the font of the player's language, which is also Jost unless
    /// another one is configured. If that lacks a letter, the first font that has them all is used.
    /// </summary>
    [Theory]
    [InlineData("en", "Play 47!", "Jost")]
    [InlineData("pl", "Zażółć gęślą jaźń", "Jost")]
    [InlineData("ru", "Стрелы", "Jost")]
    [InlineData("en", "№ 5", "Geologica")]
    [InlineData("uk", "Звуки", "Geologica")]
    [InlineData("uk", "2d 5h", "Jost")]
    [InlineData("ja", "設定 5", "Noto Sans JP")]
    [InlineData("zh", "设置 Fletch", "Noto Sans SC")]
    [InlineData("ko", "설정", "Noto Sans KR")]
    [InlineData("ar", "المستوى 5", "Noto Sans Arabic")]
    [InlineData("hi", "लेवल 5", "Noto Sans Devanagari")]
    [InlineData("en", "設定", "Noto Sans JP")]
    public void OneFontIsUsedForTheWholeText(string language, string text, string family)
    {
        using var game = new GameDriver();
        Writing.Language = language;
        Assert.Equal(family, Fonts.For(text, FontWeight.Bold).Face.FamilyName);
    }

    [Fact]
    public void ALetterMissingInTheGamesFontsComesFromTheSystemWithOneWarning()
    {
        using var game = new GameDriver();
        using var log = new LogRecorder();
        Fonts.For("Aj Ⴀ ሀ", FontWeight.Bold);
        // The developers' console shows the warning itself, below newer lines.
        Fonts.For($"ሀ\n{log.Lines[0]}", FontWeight.Bold);
        Assert.Contains("lack Ⴀ ሀ of", Assert.Single(log.Lines));
        // Not every system has it.
        using var font = new SKFont(Fonts.For("Ⴀ", FontWeight.Bold).Face);
        Assert.Equal(SKFontManager.Default.MatchCharacter('Ⴀ') != null, font.ContainsGlyph('Ⴀ'));
    }

    /// <summary>The digits of a number keep their order, and a sentence can begin with a name in Latin letters.</summary>
    [Theory]
    [InlineData("المستوى 47")]
    [InlineData("Fletch لعبة 47")]
    public void ArabicRunsFromRightToLeft(string text)
    {
        using var game = new GameDriver();
        using var whole = Draw(TextLayout.Of(text, Heading), 500, 70);
        using var digits = Draw(TextLayout.Of($"<color=#FF0000>{text[..^2]}</color>47", Heading), 500, 70);
        // The text ends with the digits, so they must be at its left end.
        var columnsOfDigits = Enumerable.Range(0, 500).Where(x => Enumerable.Range(0, 70).Any(y => digits.GetPixel(x, y) == SKColors.White)).ToArray();
        Assert.Equal(whole.Ink().Left, columnsOfDigits[0], 2f);
    }

    [Theory]
    [InlineData("H", 116)]
    [InlineData("Hg", 52)]
    [InlineData("HЇ", 68)]
    public void CapitalsAreCentredVertically(string text, float size)
    {
        using var game = new GameDriver();
        var layout = TextLayout.Of(text, Heading.Sized(size));
        using var picture = Draw(layout, 400, 301);
        // Only the stem of the H at the left counts, not the descenders and dots of other letters.
        var left = picture.Ink().Left;
        var rows = Enumerable.Range(0, picture.Height).Where(y => picture.At(left + 3, y).Alpha > 127).ToArray();
        Assert.Equal(150, (rows[0] + rows[^1]) / 2f, 0.5f);
        Assert.Equal(0.7f * size, rows.Length, 1f);     // the height of capitals in this font
    }

    /// <param name="wraps">Whether the text wraps before it shrinks, instead of after.</param>
    /// <param name="lines">The expected number of lines.</param>
    /// <param name="scale">The expected scale of the text.</param>
    [Theory]
    [InlineData("Keep playing", 400, 60, false, 1, 1)]
    [InlineData("Keep playing", 288, 60, false, 1, 0.9)]
    [InlineData("Keep playing", 200, 120, false, 2, 0.75)]
    [InlineData("Keep playing", 200, 60, false, 1, 0.75)]
    [InlineData("Keep playing", 270, 120, true, 2, 1)]
    [InlineData("Keep playing and win all the stars", 480, 120, true, 2, 1)]
    [InlineData("Keep playing and win all the stars", 400, 120, true, 2, 0.9)]
    [InlineData("Keep\nplaying", 400, 120, false, 2, 1)]
    [InlineData("레벨 다시 시작 레벨", 300, 120, true, 2, 1)]
    public void ATextThatIsTooWideShrinksThenWrapsThenIsCut(string text, float width, float height, bool wraps, int lines, float scale)
    {
        using var game = new GameDriver();
        var layout = TextLayout.Of(text, Heading, new TextRoom(width, height) { Wraps = wraps });
        Assert.True(layout.Width <= width + 0.1f, $"{layout.Width} wide");
        Assert.Equal(lines * scale * Heading.LineHeight, layout.Height, 1f);
    }

    [Fact]
    public void ColorTagsAreAppliedAndOtherTagsStayText()
    {
        using var game = new GameDriver();
        Assert.Equal(WidthOf("win 5 coins"), WidthOf("win <color=#FF0000>5</color> coins"), 0.1f);
        Assert.Equal(WidthOf("win 5 coins"), WidthOf("win <color=#FF0000FF>5 <color=#00FF00>coins</color></color>"), 0.1f);
        Assert.All(["<", "< b", "<b>", "<color=red>", "<color=#FF0000"], text => Assert.True(WidthOf($"{text}1") > WidthOf("1") + 10, text));

        using var picture = Draw(TextLayout.Of("I<color=#FF000080>I</color>I", Heading), 100, 60);
        var colors = picture.Pixels.Where(pixel => pixel.Alpha is 128 or 255).Distinct().ToArray();
        Assert.Equal([SKColors.White, SKColors.Red.WithAlpha(128)], colors.OrderByDescending(color => color.Alpha));
    }

    [Fact]
    public void ChangingDigitsKeepTheirPositions()
    {
        using var game = new GameDriver();
        var running = Heading with { EqualWidthDigits = true };
        Assert.NotEqual(TextLayout.Of("11:11", Heading).Width, TextLayout.Of("08:48", Heading).Width, 1f);
        Assert.Equal(TextLayout.Of("11:11", running).Width, TextLayout.Of("08:48", running).Width, 0.01f);
        // Each digit gets the same width, 0.7 of the font size.
        Assert.Equal(3 * 0.7f * Heading.Size, TextLayout.Of("123", running).Width, 0.01f);
    }

    [Fact]
    public void DarkLettersAreAsBoldAsLightOnes()
    {
        using var game = new GameDriver();
        var layout = TextLayout.Of("The level goes on", Heading.Sized(14));
        using var light = Draw(layout, 200, 30, Color.White);
        using var dark = Draw(layout, 200, 30, Color.Black);
        Assert.Equal(light.Pixels.Sum(pixel => pixel.Alpha), dark.Pixels.Sum(pixel => pixel.Alpha));
    }

    static float WidthOf(string text) => TextLayout.Of(text, Heading).Width;

    static SKBitmap Draw(TextLayout layout, int width, int height, Color? color = null)
    {
        var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        layout.Draw(canvas, SKRect.Create(width, height), Align.Centre, color ?? Color.White);
        return bitmap;
    }
}
