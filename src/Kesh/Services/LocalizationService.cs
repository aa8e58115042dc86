using System.Globalization;
using Engine.Text;
using Kesh.Extensions;
using PelkoKitWrapper;

namespace Kesh.Services;

/// <summary>Provides texts, dates and durations in the player's language.</summary>
public sealed class LocalizationService : IService
{
    string _shortDatePattern = Languages.EnglishDatePattern;

    public event Action? LocaleChanged;

    /// <summary>Selects the date format of the current language, and raises <see cref="LocaleChanged"/>.</summary>
    public void Init()
    {
        _shortDatePattern = Languages.All.TryGetValue(GlobalService.PelkoKit.GetCurrentLanguage(), out var language)
            ? language.ShortDatePattern
            : Languages.EnglishDatePattern;
        NotifyLocaleChanged();
    }

    /// <summary>
    /// Raises <see cref="LocaleChanged"/>, also on the global service: each scene has its own one, but labels listen to the
    /// global one.
    /// </summary>
    public void NotifyLocaleChanged()
    {
        LocaleChanged?.Invoke();
        if (GlobalServiceContainer.Get<LocalizationService>() is { } global && global != this)
            global.NotifyLocaleChanged();
    }

    /// <summary>
    /// Returns the text with this key, or the key itself if there is none. A written "\n" becomes a line break.
    /// </summary>
    public string GetLocalizedString(string key)
    {
        var text = GlobalService.PelkoKit.HasLocalizedMessage(key) ? GlobalService.PelkoKit.GetLocalizedString(key) : key;
        return text.Replace("\\n", "\n");
    }

    /// <summary>Returns the text with this key, with the values for "{0}", "{1}" and so on.</summary>
    public string GetLocalizedString(string key, params object[] values) =>
        string.Format(GetLocalizedString(key), [.. values.Select(FormatValue)]);

    static object FormatValue(object value) => value switch
    {
        int number => number.Grouped(),
        // Isolates the value from the text around it: otherwise "+20s" in an Arabic sentence would turn into "20s+".
        string text when Writing.IsRightToLeft => $"\u2068{text}\u2069",
        _ => value,
    };

    /// <summary>Formats the month and the day of a date, such as "May, 4".</summary>
    public string GetLocalizedDateMD(DateTime date) =>
        $"{GetLocalizedString($"Month.{date.ToString("MMMM", CultureInfo.InvariantCulture)}")}, {date.Day}";

    /// <summary>Formats a date in the short way of the player's language.</summary>
    public string GetLocalizedDate(DateTime date) => date.ToString(_shortDatePattern, CultureInfo.InvariantCulture);

    /// <summary>Formats the two largest units of a duration, in the same short way in every language.</summary>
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
