using Engine.Assets;
using Engine.Text;

namespace PelkoKitWrapper.StandIn;

/// <summary>The game's texts, with a file for each language. Texts that are missing in a language are shown in English.</summary>
public sealed class LocalTexts
{
    public const string Folder = "texts";

    const AppLanguage Original = AppLanguage.English;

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
            if (Languages.Of(language) is { } known && Choose(known))
                return;
    }

    public AppLanguage Language { get; private set; } = Original;

    /// <summary>The two-letter code of the current language.</summary>
    public string LanguageCode => Languages.All[Language].Code;

    /// <summary>Returns the file with the texts of a language.</summary>
    public static string FileOf(AppLanguage language) => $"{Folder}/{Languages.All[language].Code}.json";

    /// <summary>Changes the language. Returns false and changes nothing if the game has no texts in it.</summary>
    public bool Choose(AppLanguage language)
    {
        if (!Languages.All.ContainsKey(language) || !_content.Has(FileOf(language)))
            return false;
        _texts = language == Original ? _original : Read(language);
        Language = language;
        Writing.Language = LanguageCode;
        return true;
    }

    public bool Has(string key) => _texts.ContainsKey(key) || _original.ContainsKey(key);

    /// <summary>Returns the text with this key; empty if there is none.</summary>
    public string Get(string key) => _texts.GetValueOrDefault(key) ?? _original.GetValueOrDefault(key) ?? "";

    Dictionary<string, string> Read(AppLanguage language) =>
        LenientJson.ReadContent<Dictionary<string, string>>(_content, FileOf(language)) ?? [];
}
