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
    /// <summary>At this size Chinese characters reach as far above and below the middle of our capitals.</summary>
    const float EastAsianScale = 0.92f;

    static readonly string[] OwnFamilies = ["Jost", "Geologica"];
    static readonly Dictionary<(string Family, FontWeight), SKTypeface> Faces = [];

    public static Font For(string text, FontWeight weight)
    {
        foreach (var family in OwnFamilies)
            if (Own(family, weight) is var face && HasAll(face, text))
                return new(face);
        return OfSystem(text, weight) ?? new(Own(OwnFamilies[0], weight));
    }

    static SKTypeface Own(string family, FontWeight weight)
    {
        if (Faces.TryGetValue((family, weight), out var face))
            return face;
        var key = $"fonts/{family}_{(int)weight}{weight}.ttf";
        using var file = App.Current.Content.Open(key);
        return Faces[(family, weight)] = SKTypeface.FromStream(file) ?? throw new FormatException($"{key} is no font");
    }

    static Font? OfSystem(string text, FontWeight weight)
    {
        var region = EastAsianRegion.Of(text);
        foreach (var found in SystemCandidates(text, weight, region))
        {
            // One object for each family, or else the shaping data of a font would be made anew for each text.
            if (!Faces.TryGetValue((found.FamilyName, weight), out var face))
                Faces[(found.FamilyName, weight)] = face = found;
            if (HasAll(face, text))
                return new(face, region is null ? 1 : EastAsianScale);
        }
        return null;
    }

    static IEnumerable<SKTypeface> SystemCandidates(string text, FontWeight weight, EastAsianRegion? region)
    {
        var style = new SKFontStyle((int)weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        if (region != null && SKFontManager.Default.MatchFamily(region.Family, style) is { } sans)
            yield return sans;
        using var own = new SKFont(Own(OwnFamilies[0], weight));
        foreach (var letter in text.EnumerateRunes().Distinct())
            if (!Has(own, letter) && SKFontManager.Default.MatchCharacter(null, style, region?.Languages, letter.Value) is { } face)
                yield return face;
    }

    static bool HasAll(SKTypeface face, string text)
    {
        using var font = new SKFont(face);
        foreach (var letter in text.EnumerateRunes())
            if (!Has(font, letter))
                return false;
        return true;
    }

    static bool Has(SKFont font, Rune letter) => font.ContainsGlyph(letter.Value) || IsInvisible(letter);

    static bool IsInvisible(Rune letter) =>
        Rune.IsWhiteSpace(letter) || Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format
        || letter.Value is >= 0xFE00 and <= 0xFE0F;

    /// <summary>Chinese, Japanese and Korean share characters, but each draws them in its own way.</summary>
    sealed record EastAsianRegion(string Family, string[] Languages)
    {
        static readonly EastAsianRegion Japan = new("Noto Sans CJK JP", ["ja"]);
        static readonly EastAsianRegion Korea = new("Noto Sans CJK KR", ["ko"]);
        static readonly EastAsianRegion China = new("Noto Sans CJK SC", ["zh-Hans"]);

        /// <summary>None for a text without such characters.</summary>
        public static EastAsianRegion? Of(string text)
        {
            EastAsianRegion? region = null;
            foreach (var letter in text)
                switch (letter)
                {
                    case >= '\u3041' and <= '\u30FF':
                        return Japan;
                    case >= '\uAC00' and <= '\uD7AF' or >= '\u1100' and <= '\u11FF':
                        return Korea;
                    case >= '\u3000' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF':
                        region = China;
                        break;
                }
            return region;
        }
    }
}
