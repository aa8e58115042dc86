using System.Text.RegularExpressions;
using DataStorage;
using Engine;

namespace Services.Profile;

/// <summary>Checks the names that players choose for their profile.</summary>
public static class ProfileNameLogic
{
    const string RefusedWordsFile = "texts/refused-names.txt";

    static readonly PerGame<string[]> RefusedWords = new();

    /// <param name="errorMessage">The reason why the name is refused, in the player's language; empty if it is valid.</param>
    public static bool ValidateName(string name, out string errorMessage)
    {
        var fault = FindFault(name);
        errorMessage = fault == null ? "" : ServiceLocator.Localization.GetLocalizedString(fault);
        return fault == null;
    }

    /// <summary>
    /// Removes the spaces around a name, and replaces the wide letters, digits and signs of Japanese and Chinese input methods with the
    /// usual ones.
    /// </summary>
    public static string Clean(string name) => string.Concat(name.Trim().Select(static character => character switch
    {
        '\u2212' => '-',        // the minus sign, which some of them write instead of a hyphen
        >= '！' and <= '～' => (char)(character - '！' + '!'),
        _ => character,
    }));

    static string? FindFault(string name)
    {
        foreach (var character in name)
        {
            if (char.IsLetter(character) && !char.IsAsciiLetter(character))
                return "Profile.Wrong.NameLang";
            if (!char.IsLetter(character) && !char.IsDigit(character) && character is not ('-' or '_'))
                return "Profile.Wrong.NameSymbols";
        }
        if (name.Length < Data.Configs.Profile.NameMinLength || name.Length > Data.Configs.Profile.NameMaxLength)
            return "Profile.Wrong.Namelength";
        return ContainsProfanity(name) ? "Profile.Wrong.Namebad" : null;
    }

    /// <summary>
    /// Returns whether the name contains a refused word, even if letters are replaced by similar digits or symbols. Words that begin with
    /// '=' in refused-names.txt are also part of harmless names, such as Yamashita, and are found only where no other letter is next to
    /// them.
    /// </summary>
    static bool ContainsProfanity(string name)
    {
        RefusedWords.Value ??= App.Current.Content.ReadText(RefusedWordsFile).Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var plain = NormalizeInput(name);
        return Array.Exists(RefusedWords.Value, word => word.StartsWith('=')
            ? Regex.Matches(plain, Regex.Escape(word[1..]), RegexOptions.IgnoreCase).Any(IsAlone)
            : plain.Contains(word, StringComparison.OrdinalIgnoreCase));

        // In the name itself, digits aren't letters: "Shit100" is refused.
        bool IsAlone(Match found) => !IsLetter(found.Index - 1) && !IsLetter(found.Index + found.Length);
        bool IsLetter(int index) => char.IsAsciiLetter(name.ElementAtOrDefault(index));
    }

    /// <summary>Replaces digits and symbols that look like letters. Valid names can only contain the digits.</summary>
    static string NormalizeInput(string input) => input.Replace('@', 'a').Replace('$', 's').Replace('1', 'i').Replace('0', 'o');
}
