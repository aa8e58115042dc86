using System.Text.RegularExpressions;
using Kesh.Services;

namespace GameTests;

/// <summary>Gives tests the game's texts by their keys, so that they don't depend on the wording.</summary>
static partial class Texts
{
    /// <summary>Returns the text with this key and these values, as a label has it.</summary>
    public static string Say(string key, params object[] values) => LocaleComponent.Mark(GlobalService.Localization.GetLocalizedString(key, values));

    /// <summary>
    /// Replaces all keys between braces with their texts, as in "{Hearts.Next}, 19:59". A value can follow: "{Lose.Left.Few 3}".
    /// </summary>
    public static string Fill(string text) => Key.Replace(text, static found => Say(found.Groups[1].Value, found.Groups[2].Value));

    [GeneratedRegex(@"\{([\w.]+)(?: (\w+))?\}")]
    static partial Regex Key { get; }
}
