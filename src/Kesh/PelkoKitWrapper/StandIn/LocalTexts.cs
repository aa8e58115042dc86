using Engine.Assets;
using Engine.Text;

namespace PelkoKitWrapper.StandIn;

/// <summary>The game's texts, with a file for each language. Texts that are missing in a language are shown in English.</summary>
public sealed class LocalTexts
{
    const string Folder = "texts";
    const PelkoKitLanguage Original = PelkoKitLanguage.English;

    static readonly Dictionary<PelkoKitLanguage, string> Codes = new()
    {
        [PelkoKitLanguage.English] = "en",
        [PelkoKitLanguage.Afrikaans] = "af",
        [PelkoKitLanguage.Arabic] = "ar",
        [PelkoKitLanguage.Chinese] = "zh",
        [PelkoKitLanguage.French] = "fr",
        [PelkoKitLanguage.German] = "de",
        [PelkoKitLanguage.Italian] = "it",
        [PelkoKitLanguage.Japanese] = "ja",
        [PelkoKitLanguage.Korean] = "ko",
        [PelkoKitLanguage.Portuguese] = "pt",
        [PelkoKitLanguage.Russian] = "ru",
        [PelkoKitLanguage.Spanish] = "es",
        [PelkoKitLanguage.Ukrainian] = "uk",
        [PelkoKitLanguage.Hindi] = "hi",
    };

    readonly ContentFolder _content;
    readonly Dictionary<string, string> _original;
    Dictionary<string, string> _texts;

    /// <summary>
    /// Loads the texts of the first of these languages that the game supports. This also works before a game runs.
    /// </summary>
    public LocalTexts(ContentFolder content, IReadOnlyList<string> languages)
    {
        _content = content;
        _texts = _original = Read(Original);
        foreach (var language in languages)
            if (Choose(LanguageOf(language)))
                return;
    }

    public PelkoKitLanguage Language { get; private set; } = Original;

    /// <summary>The two-letter code of the current language.</summary>
    public string LanguageCode => Codes[Language];

    /// <summary>Returns the language of a code such as "de", "de-AT" or "de_AT.UTF-8", which are all German.</summary>
    public static PelkoKitLanguage LanguageOf(string code)
    {
        var language = code.Split('-', '_', '.')[0];
        foreach (var (known, itsCode) in Codes)
            if (itsCode.Equals(language, StringComparison.OrdinalIgnoreCase))
                return known;
        return PelkoKitLanguage.Unknown;
    }

    /// <summary>Changes the language. Returns false and changes nothing if the game has no texts in it.</summary>
    public bool Choose(PelkoKitLanguage language)
    {
        if (!Codes.TryGetValue(language, out var code) || !_content.Has(KeyOf(code)))
            return false;
        _texts = language == Original ? _original : Read(language);
        Language = language;
        Writing.Language = code;
        return true;
    }

    public bool Has(string key) => _texts.ContainsKey(key) || _original.ContainsKey(key);

    /// <summary>Returns the text with this key; empty if there is none.</summary>
    public string Get(string key) => _texts.GetValueOrDefault(key) ?? _original.GetValueOrDefault(key) ?? "";

    static string KeyOf(string code) => $"{Folder}/{code}.json";

    Dictionary<string, string> Read(PelkoKitLanguage language) =>
        LenientJson.ReadContent<Dictionary<string, string>>(_content, KeyOf(Codes[language])) ?? [];
}
