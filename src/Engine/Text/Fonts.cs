using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine.Text;

/// <summary>A typeface, and the share of the wanted size at which it looks as large as the game's own.</summary>
public readonly record struct Font(SKTypeface Face, float Scale = 1);

/// <summary>
/// Chooses the font for a text: the first that has all its letters. A word with letters of two fonts looks broken, so
/// fonts are only mixed where no single one has everything.
/// </summary>
public static class Fonts
{
    /// <summary>For all languages that have none of their own, and for numbers and names in every language.</summary>
    const string Usual = "Jost";

    /// <summary>At this size Chinese characters reach as far above and below the middle of our capitals.</summary>
    const float EastAsianScale = 0.92f;

    /// <summary>The fonts of the other languages, by their codes.</summary>
    const string List = "fonts/languages.json";

    static readonly PerGame<Dictionary<string, string>> Families = new();
    static readonly Dictionary<(string Family, FontWeight), SKTypeface> Faces = [];

    public static Font For(string text, FontWeight weight)
    {
        var letters = text.EnumerateRunes().Where(static letter => !IsInvisible(letter)).Distinct().ToArray();
        var scale = Array.Exists(letters, Alphabets.IsEastAsian) ? EastAsianScale : 1;
        foreach (var family in FamiliesFor(letters))
            if (Own(family, weight) is var face && HasAll(face, letters))
                return new(face, scale);
        var usual = Own(FamiliesFor(letters).First(), weight);
        Log.Warning($"The game's fonts lack {string.Join(' ', letters.Where(letter => !HasAll(usual, [letter])))} of \"{text}\"");
        return new(OfSystem(letters, weight) ?? usual, scale);
    }

    /// <summary>First that of the player's language, so that all of its texts look alike; then any other.</summary>
    static IEnumerable<string> FamiliesFor(Rune[] letters)
    {
        var families = Families.Value ??= Json.Read<Dictionary<string, string>>(App.Current.Content.ReadText(List)) ?? [];
        if (!Array.Exists(letters, static letter => Rune.IsLetter(letter) && !Alphabets.IsLatin(letter)))
            yield return Usual;
        yield return families.GetValueOrDefault(Writing.Language, Usual);
        yield return Usual;
        foreach (var family in families.Values)
            yield return family;
    }

    static SKTypeface Own(string family, FontWeight weight)
    {
        if (Faces.TryGetValue((family, weight), out var face))
            return face;
        var key = $"fonts/{family}_{(int)weight}{weight}.ttf";
        using var file = App.Current.Content.Open(key);
        return Faces[(family, weight)] = SKTypeface.FromStream(file) ?? throw new FormatException($"{key} is no font");
    }

    static SKTypeface? OfSystem(Rune[] letters, FontWeight weight)
    {
        var style = new SKFontStyle((int)weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        foreach (var letter in letters)
        {
            if (SKFontManager.Default.MatchCharacter(null, style, [Writing.Language], letter.Value) is not { } found)
                continue;
            // One object for each family, or else the shaping data of a font would be made anew for each text.
            if (!Faces.TryGetValue((found.FamilyName, weight), out var face))
                Faces[(found.FamilyName, weight)] = face = found;
            if (HasAll(face, letters))
                return face;
        }
        return null;
    }

    static bool HasAll(SKTypeface face, Rune[] letters)
    {
        using var font = new SKFont(face);
        return Array.TrueForAll(letters, letter => font.ContainsGlyph(letter.Value));
    }

    static bool IsInvisible(Rune letter) =>
        Rune.IsWhiteSpace(letter) || Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format
        || letter.Value is >= 0xFE00 and <= 0xFE0F;
}
