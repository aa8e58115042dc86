using System.Text.RegularExpressions;
using Driver;
using Engine;
using Engine.Assets;
using Engine.Text;
using Newtonsoft.Json;
using SkiaSharp;

namespace GameTests;

public partial class TextTests
{
    /// <summary>
    /// Each language must have the same texts as English, with the same placeholders, icons and highlighted words. Only the addresses of
    /// pages may be missing: all players can visit the English one.
    /// </summary>
    [Fact]
    public void EveryLanguageHasAllTexts()
    {
        using var game = new GameDriver();
        var content = game.App.Content;
        var english = Read(content, "texts/en.json");
        // Without any texts, there would be nothing to compare.
        Assert.Contains("PopUp.Pause.Level", english.Keys);
        var faults = new List<string>();
        foreach (var file in content.List("texts", ".json"))
        {
            var texts = Read(content, file);
            faults.AddRange(english.Keys.Except(texts.Keys).Where(static key => !key.EndsWith(".Address")).Select(key => $"{file} lacks {key}"));
            faults.AddRange(texts.Keys.Except(english.Keys).Select(key => $"{file} has {key}, which English lacks"));
            faults.AddRange(english.Keys.Intersect(texts.Keys)
                .Where(key => texts[key].Trim().Length == 0 || !SignsIn(texts[key]).SequenceEqual(SignsIn(english[key])))
                .Select(key => $"{file}: {key} has other signs than \"{english[key]}\""));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void EveryLanguageHasAFontWithAllItsLetters()
    {
        using var game = new GameDriver();
        var content = game.App.Content;
        var families = Read(content, "fonts/languages.json");
        var faults = new HashSet<string>();
        foreach (var file in content.List("texts", ".json"))
        {
            Writing.Language = Path.GetFileNameWithoutExtension(file);
            var family = families.GetValueOrDefault(Writing.Language, "Jost");
            string[] ours = ["Jost", "Geologica", family];
            var remedy = family is "Jost" or "Geologica" ? "Write it with other letters, or give the language a font of its own" : "Run tools/fonts/make";
            using var log = new LogRecorder();
            foreach (var text in Read(content, file).Values)
                foreach (var weight in Enum.GetValues<FontWeight>())
                    if (!ours.Any(Fonts.For(text, weight).Face.FamilyName.Replace(" ", "").StartsWith))
                        faults.Add($"{file}: {text}");
            faults.UnionWith(log.Lines.Select(line => $"{file}: {line}. {remedy}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Overlapping outlines leave a spot on the smooth edge of a letter. Font editors can merge them.</summary>
    [Fact]
    public void NoLetterOfTheFontsHasOverlappingOutlines()
    {
        using var game = new GameDriver();
        foreach (var file in game.App.Content.List("fonts", ".ttf"))
        {
            using var face = SKTypeface.FromStream(game.App.Content.Open(file));
            using var font = new SKFont(face, face.UnitsPerEm);
            for (ushort glyph = 0; glyph < face.GlyphCount; glyph++)
            {
                using var path = font.GetGlyphPath(glyph) ?? new();
                using var merged = path.Simplify();
                Assert.True(CountOutlines(path) == CountOutlines(merged) || OnlyTouches(path), $"{file}: glyph {glyph} has outlines that overlap");
            }
        }

        static int CountOutlines(SKPath path) => path.ToSvgPathData().Count('M');

        // Whether the outlines only touch: the area inside of two of them is at most some thousandths of a letter wide.
        static bool OnlyTouches(SKPath path)
        {
            // The even-odd rule leaves out what is inside of two outlines.
            using var insideOne = new SKPath(path) { FillType = SKPathFillType.EvenOdd };
            using var insideTwo = path.Op(insideOne, SKPathOp.Difference);
            return insideTwo.TightBounds is { Width: < 5 } or { Height: < 5 };
        }
    }

    static Dictionary<string, string> Read(ContentFolder content, string file)
    {
        try
        {
            return Json.Read<Dictionary<string, string>>(content.ReadText(file))!;
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{file}: {error.Message}");
        }
    }

    /// <summary>Returns the placeholders, icon names and highlighting stars in a text, in alphabetical order.</summary>
    static IEnumerable<string> SignsIn(string text) => Sign.Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal);

    [GeneratedRegex(@"\{.*?\}|\[.*?\]|[{}\[\]*]")]
    static partial Regex Sign { get; }
}
