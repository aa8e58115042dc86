using DataStorage;
using Engine;

namespace Services.Profile;

/// <summary>Checks the names that players choose for their profile.</summary>
public static class ProfileNameLogic
{
    const string RefusedNamesFile = "texts/refused-names.txt";

    static readonly PerGame<string[]> RefusedNames = new();

    /// <param name="errorMessage">The reason why the name is refused, in the player's language; empty if it is valid.</param>
    public static bool ValidateName(string name, out string errorMessage)
    {
        var fault = FindFault(name);
        errorMessage = fault == null ? "" : ServiceLocator.Localization.GetLocalizedString(fault);
        return fault == null;
    }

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

    /// <summary>Finds refused words anywhere in the name, even if letters are replaced by similar digits or symbols.</summary>
    static bool ContainsProfanity(string name)
    {
        RefusedNames.Value ??= App.Current.Content.ReadText(RefusedNamesFile).Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var plain = NormalizeInput(name);
        return Array.Exists(RefusedNames.Value, word => plain.Contains(word, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Replaces digits and symbols that look like letters. Valid names can only contain the digits.</summary>
    static string NormalizeInput(string input) => input.Replace('@', 'a').Replace('$', 's').Replace('1', 'i').Replace('0', 'o');
}
