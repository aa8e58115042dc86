using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine.Text;

/// <summary>A typeface, and the factor for its size that makes it look as large as the game's main font.</summary>
public readonly record struct Font(SKTypeface Face, float Scale = 1);

/// <summary>
/// Chooses the font for a text: the first that has all of its letters. A word with letters from two fonts looks broken, so fonts
/// are only mixed if no single one has everything.
/// </summary>
public static class Fonts
{
    /// <summary>
    /// The main font, for numbers and names in every language, and for all languages that have no font of their own.
    /// </summary>
    const string MainFamily = "Jost";

    /// <summary>
    /// The size factor at which Chinese characters extend equally far above and below the middle of Latin capitals.
    /// </summary>
    const float EastAsianScale = 0.92f;

    /// <summary>The file with the font families of the other languages, by language code.</summary>
    const string FamiliesFile = "fonts/languages.json";

    static readonly PerGame<Dictionary<string, string>> Families = new();
    static readonly Dictionary<(string Family, FontWeight), SKTypeface> Faces = [];

    /// <summary>
    /// The missing letters that were already logged. The developers' console shows that warning, letters included, and would otherwise
    /// cause another one in each frame.
    /// </summary>
    static readonly PerGame<HashSet<Rune>> Missing = new();

    public static Font For(string text, FontWeight weight)
    {
        var letters = text.EnumerateRunes().Where(static letter => !IsInvisible(letter)).Distinct().ToArray();
        var scale = Array.Exists(letters, Alphabets.IsEastAsian) ? EastAsianScale : 1;
        foreach (var family in FamiliesFor(letters))
        {
            var face = LoadFace(family, weight);
            if (HasAll(face, letters))
                return new(face, scale);
        }
        var preferred = LoadFace(FamiliesFor(letters).First(), weight);
        var logged = Missing.Value ??= [];
        var missing = string.Join(' ', letters.Where(letter => !HasAll(preferred, [letter]) && logged.Add(letter)));
        if (missing.Length > 0)
            Log.Warning($"The game's fonts lack {missing} of \"{text}\"");
        return new(FindSystemFace(letters, weight) ?? preferred, scale);
    }

    /// <summary>
    /// Returns the font families to try, in order: for Latin text the main font, then the font of the player's language, so that
    /// all of its texts look alike, then all others.
    /// </summary>
    static IEnumerable<string> FamiliesFor(Rune[] letters)
    {
        var families = Families.Value ??= Json.Read<Dictionary<string, string>>(App.Current.Content.ReadText(FamiliesFile)) ?? [];
        if (!Array.Exists(letters, static letter => Rune.IsLetter(letter) && !Alphabets.IsLatin(letter)))
            yield return MainFamily;
        yield return families.GetValueOrDefault(Writing.Language, MainFamily);
        yield return MainFamily;
        foreach (var family in families.Values)
            yield return family;
    }

    static SKTypeface LoadFace(string family, FontWeight weight)
    {
        if (Faces.TryGetValue((family, weight), out var face))
            return face;
        var key = $"fonts/{family}_{(int)weight}{weight}.ttf";
        using var file = App.Current.Content.Open(key);
        return Faces[(family, weight)] = SKTypeface.FromStream(file) ?? throw new FormatException($"{key} is no font");
    }

    static SKTypeface? FindSystemFace(Rune[] letters, FontWeight weight)
    {
        var style = new SKFontStyle((int)weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        foreach (var letter in letters)
        {
            if (SKFontManager.Default.MatchCharacter(null, style, [Writing.Language], letter.Value) is not { } found)
                continue;
            // Reuses one typeface for each family. Otherwise the shaping data of a font would be created again for each text.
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
        || letter.Value is >= 0xFE00 and <= 0xFE0F; // variation selectors
}
