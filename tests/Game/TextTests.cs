using System.Text.RegularExpressions;
using Driver;
using Engine;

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

    static HashSet<string> PlacesIn(string text) => [.. Place.Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{.*?\}|[{}]")]
    static partial Regex Place { get; }
}
