namespace PelkoKitWrapper;

/// <summary>
/// The languages in which the game has texts, in the order of the developers' menu. Each has the code that names its files, and
/// its short date format.
/// </summary>
public static class Languages
{
    public const string EnglishDatePattern = "M/d/yyyy";

    public static readonly OrderedDictionary<AppLanguage, (string Code, string ShortDatePattern)> All = new()
    {
        [AppLanguage.English] = ("en", EnglishDatePattern),
        [AppLanguage.Russian] = ("ru", "dd.MM.yyyy"),
        [AppLanguage.German] = ("de", "dd.MM.yyyy"),
        [AppLanguage.French] = ("fr", "dd/MM/yyyy"),
        [AppLanguage.Spanish] = ("es", "d/M/yyyy"),
        [AppLanguage.Italian] = ("it", "dd/MM/yyyy"),
        [AppLanguage.Portuguese] = ("pt", "dd/MM/yyyy"),
        [AppLanguage.Japanese] = ("ja", "yyyy/MM/dd"),
        [AppLanguage.Chinese] = ("zh", "yyyy/M/d"),
        [AppLanguage.Korean] = ("ko", "yyyy. M. d."),
        [AppLanguage.Arabic] = ("ar", EnglishDatePattern),
        [AppLanguage.Hindi] = ("hi", EnglishDatePattern),
        [AppLanguage.Ukrainian] = ("uk", "dd.MM.yyyy"),
    };

    /// <summary>Returns the language of a code such as "de", "de-AT" or "de_AT.UTF-8", which are all German; null if there is none.</summary>
    public static AppLanguage? Of(string code)
    {
        var language = code.Split('-', '_', '.')[0];
        foreach (var (known, (itsCode, _)) in All)
            if (itsCode.Equals(language, StringComparison.OrdinalIgnoreCase))
                return known;
        return null;
    }
}
