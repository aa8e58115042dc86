namespace PelkoKitWrapper;

/// <summary>
/// The languages that the game knows, with the numbers of <see cref="PelkoKitLanguage"/>, so that either can be cast to the other.
/// </summary>
public enum AppLanguage
{
    Afrikaans = (int)PelkoKitLanguage.Afrikaans,
    Arabic = (int)PelkoKitLanguage.Arabic,
    Chinese = (int)PelkoKitLanguage.Chinese,
    English = (int)PelkoKitLanguage.English,
    French = (int)PelkoKitLanguage.French,
    German = (int)PelkoKitLanguage.German,
    Italian = (int)PelkoKitLanguage.Italian,
    Japanese = (int)PelkoKitLanguage.Japanese,
    Korean = (int)PelkoKitLanguage.Korean,
    Portuguese = (int)PelkoKitLanguage.Portuguese,
    Russian = (int)PelkoKitLanguage.Russian,
    Spanish = (int)PelkoKitLanguage.Spanish,
    Ukrainian = (int)PelkoKitLanguage.Ukrainian,
    Hindi = (int)PelkoKitLanguage.Hindi,
}
