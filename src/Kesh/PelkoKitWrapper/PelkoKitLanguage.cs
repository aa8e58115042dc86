namespace PelkoKitWrapper;

/// <summary>The publisher's languages that the game knows. It has texts in all of them but Afrikaans.</summary>
public enum PelkoKitLanguage
{
    Afrikaans = 0,
    Arabic = 1,
    Chinese = 6,
    English = 10,
    French = 14,
    German = 15,
    Italian = 21,
    Japanese = 22,
    Korean = 23,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Ukrainian = 38,
    Unknown = 42,
    Hindi = 43,
}
