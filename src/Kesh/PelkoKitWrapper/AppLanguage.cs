namespace PelkoKitWrapper;

/// <summary>The game's languages, with the numbers of <see cref="PelkoKitLanguage"/>, so that either can be cast to the other.</summary>
public enum AppLanguage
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
    Hindi = 43,
}
