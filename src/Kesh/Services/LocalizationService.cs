using System.Globalization;
using Engine.Text;
using Kesh.Extensions;
using PelkoKitWrapper;

namespace Kesh.Services;

/// <summary>Texts and dates as the player reads them.</summary>
public sealed class LocalizationService : IService
{
    const string EnglishDatePattern = "M/d/yyyy";

    /// <summary>How each language writes a date in short; all others write it as English does.</summary>
    static readonly Dictionary<AppLanguage, string> ShortDatePatterns = new()
    {
        [AppLanguage.Russian] = "dd.MM.yyyy",
        [AppLanguage.German] = "dd.MM.yyyy",
        [AppLanguage.French] = "dd/MM/yyyy",
        [AppLanguage.Spanish] = "d/M/yyyy",
        [AppLanguage.Italian] = "dd/MM/yyyy",
        [AppLanguage.Portuguese] = "dd/MM/yyyy",
        [AppLanguage.Japanese] = "yyyy/MM/dd",
        [AppLanguage.Chinese] = "yyyy/M/d",
        [AppLanguage.Korean] = "yyyy. M. d.",
        [AppLanguage.Ukrainian] = "dd.MM.yyyy",
    };

    string _shortDatePattern = EnglishDatePattern;

    public event Action? LocaleChanged;

    /// <summary>Chooses how dates are written.</summary>
    public void Init()
    {
        _shortDatePattern = ShortDatePatterns.GetValueOrDefault(GlobalService.PelkoKit.GetCurrentLanguage(), EnglishDatePattern);
        NotifyLocaleChanged();
    }

    /// <summary>Each scene has a service of its own, but labels listen to the global one: it is told too.</summary>
    public void NotifyLocaleChanged()
    {
        LocaleChanged?.Invoke();
        if (GlobalServiceContainer.Get<LocalizationService>() is { } global && global != this)
            global.NotifyLocaleChanged();
    }

    /// <summary>The key's text, or the key itself where there is none. A written "\n" begins a new line.</summary>
    public string GetLocalizedString(string key)
    {
        var text = GlobalService.PelkoKit.HasLocalizedMessage(key) ? GlobalService.PelkoKit.GetLocalizedString(key) : key;
        return text.Replace("\\n", "\n");
    }

    /// <summary>The same with values for "{0}", "{1}" and so on.</summary>
    public string GetLocalizedString(string key, params object[] values) =>
        string.Format(GetLocalizedString(key), [.. values.Select(Written)]);

    static object Written(object value) => value switch
    {
        int number => number.Grouped(),
        // Else "+20s" within an Arabic sentence would turn into "20s+".
        string text when Writing.IsRightToLeft => $"\u2068{text}\u2069",
        _ => value,
    };

    /// <summary>Month and day.</summary>
    public string GetLocalizedDateMD(DateTime date) =>
        $"{GetLocalizedString($"Month.{date.ToString("MMMM", CultureInfo.InvariantCulture)}")}, {date.Day}";

    public string GetLocalizedDate(DateTime date) => date.ToString(_shortDatePattern, CultureInfo.InvariantCulture);

    /// <summary>The two largest units of a duration, short and the same in every language.</summary>
    public string GetLocalizedTimeInterval(TimeSpan span) => span switch
    {
        { Days: > 0, Hours: not 0 } => $"{span.Days}d {span.Hours}h",
        { Days: > 0 } => $"{span.Days}d",
        { Hours: > 0, Minutes: not 0 } => $"{span.Hours}h {span.Minutes}m",
        { Hours: > 0 } => $"{span.Hours}h",
        { Minutes: > 0, Seconds: not 0 } => $"{span.Minutes}m {span.Seconds}s",
        { Minutes: > 0 } => $"{span.Minutes}m",
        _ => $"{span.Seconds}s",
    };
}
