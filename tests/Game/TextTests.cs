using System.Text.RegularExpressions;
using Driver;
using Engine;
using SkiaSharp;

namespace GameTests;

public partial class TextTests
{
    /// <summary>Translations may lack texts, but say nothing that the game doesn't ask for, with the same places to fill.</summary>
    [Fact]
    public void EveryLanguageFitsTheEnglishTexts()
    {
        using var game = new GameDriver();
        var content = game.App.Content;
        var english = Read("texts/en.json");
        Assert.Equal("Level {0}", english["PopUp.Pause.Level"]);
        foreach (var file in content.List("texts", ".json"))
            foreach (var (key, text) in Read(file))
            {
                Assert.True(english.TryGetValue(key, out var original), $"{file}: nobody asks for {key}");
                Assert.True(text.Trim().Length > 0 && PlacesIn(text).SetEquals(PlacesIn(original)), $"{file}: {key} doesn't fit \"{original}\"");
            }

        Dictionary<string, string> Read(string file) => Json.Read<Dictionary<string, string>>(content.ReadText(file))!;
    }

    /// <summary>Where outlines overlap, the smooth edge of a letter has a spot. Tools that edit fonts can merge them.</summary>
    [Fact]
    public void EveryLetterOfOurFontsHasOutlinesThatDoNotOverlap()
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
                Assert.True(CountOutlines(path) == CountOutlines(merged), $"{file}: glyph {glyph} has outlines that overlap");
            }
        }

        static int CountOutlines(SKPath path) => path.ToSvgPathData().Count('M');
    }

    static HashSet<string> PlacesIn(string text) => [.. Place.Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{.*?\}|[{}]")]
    static partial Regex Place { get; }
}
