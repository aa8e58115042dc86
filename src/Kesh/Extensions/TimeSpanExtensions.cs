using System.Globalization;
using System.Text.RegularExpressions;

namespace Kesh.Extensions;

/// <summary>
/// Formats and parses durations, dates and times of day as in configurations: "1d 2h 3m 4s", "31/12/2026 23:59", "07:05".
/// </summary>
public static partial class TimeSpanExtensions
{
    const string DayFormat = "dd/MM/yyyy";
    const string MinuteFormat = "dd/MM/yyyy HH:mm";

    static readonly string[] DateFormats = [MinuteFormat, DayFormat];

    /// <summary>Formats the parts of a duration that aren't 0, as in "1d 4s". Omits fractions of a second.</summary>
    public static string ToConfigString(this TimeSpan value)
    {
        var text = value < TimeSpan.Zero ? "-" : "";
        var length = value.Duration();
        AppendPart(ref text, 'd', length.Days);
        AppendPart(ref text, 'h', length.Hours);
        AppendPart(ref text, 'm', length.Minutes);
        AppendPart(ref text, 's', length.Seconds);
        return text.Length == 0 ? "0s" : text;
    }

    /// <summary>
    /// Parses a duration: adds up the first number directly before each of the letters d, h, m and s, and ignores the rest of the
    /// text. A minus sign anywhere makes the result negative.
    /// </summary>
    /// <exception cref="OverflowException">The duration is too long for a time span.</exception>
    public static TimeSpan FromConfigString(this string? s)
    {
        if (string.IsNullOrEmpty(s))
            return TimeSpan.Zero;
        var value = new TimeSpan(checked(
            ParsePart(s, 'd') * TimeSpan.TicksPerDay + ParsePart(s, 'h') * TimeSpan.TicksPerHour
            + ParsePart(s, 'm') * TimeSpan.TicksPerMinute + ParsePart(s, 's') * TimeSpan.TicksPerSecond));
        return s.Contains('-') ? -value : value;
    }

    /// <summary>Whether <see cref="FromConfigString"/> uses the whole text, and not only a part of it.</summary>
    public static bool IsConfigString(this string text) => Duration.IsMatch(text);

    /// <summary>Formats the date in UTC, and the time in hours and minutes unless it is midnight.</summary>
    public static string ToConfigString(this DateTime value)
    {
        var time = value.ToUniversalTime();
        return time.ToString(time.TimeOfDay == TimeSpan.Zero ? DayFormat : MinuteFormat, CultureInfo.InvariantCulture);
    }

    /// <summary>Parses a date in UTC. Returns <see cref="DateTime.MinValue"/> if the text isn't a date.</summary>
    public static DateTime FromDateTimeString(this string? s) =>
        DateTime.TryParseExact(s, DateFormats, CultureInfo.InvariantCulture,
            DateTimeStyles.AllowWhiteSpaces | DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? time
            : DateTime.MinValue;

    /// <summary>
    /// Formats a time of day as in "07:05", with the seconds only if there are any. More than 24 hours wrap around.
    /// </summary>
    public static string ToTimeOfDayString(this TimeSpan value)
    {
        var time = value.Ticks > TimeSpan.TicksPerDay ? new TimeSpan(value.Ticks % TimeSpan.TicksPerDay) : value;
        var text = string.Create(CultureInfo.InvariantCulture, $"{time.Hours:00}:{time.Minutes:00}");
        return time.Seconds > 0 ? string.Create(CultureInfo.InvariantCulture, $"{text}:{time.Seconds:00}") : text;
    }

    /// <summary>
    /// Parses a time of day and returns the time since midnight. Numbers out of range are clamped, and anything else counts as 0.
    /// </summary>
    public static TimeSpan FromTimeOfDayString(this string? s)
    {
        var parts = s?.Split(':') ?? [];
        return parts.Length < 2
            ? TimeSpan.Zero
            : new(Number(parts[0], 23), Number(parts[1], 59), parts.Length > 2 ? Number(parts[2], 59) : 0);

        static int Number(string part, int max) =>
            int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? Math.Clamp(number, 0, max) : 0;
    }

    /// <summary>Returns midnight at the beginning of the week, which starts on Sunday.</summary>
    public static DateTime StartOfWeek(this DateTime time) => time.Date.AddDays(-(int)time.DayOfWeek);

    /// <summary>Returns the same as the property <see cref="DateTime.TimeOfDay"/>.</summary>
    public static TimeSpan TimeOfDay(this DateTime time) => time - time.Date;

    // No unit may follow twice, as only its first number would count.
    [GeneratedRegex(@"^\s*-?\s*([0-9]+([dhms])(?!.*\2)\s*)*\z")]
    private static partial Regex Duration { get; }

    static void AppendPart(ref string timeString, char postfix, int value)
    {
        if (value != 0)
            timeString += string.Create(CultureInfo.InvariantCulture, $"{(timeString.Length == 0 ? "" : " ")}{value}{postfix}");
    }

    static int ParsePart(string value, char postfix)
    {
        var start = 0;
        for (var i = 0; i < value.Length; i++)
        {
            if (char.IsAsciiDigit(value[i]))
                continue;
            if (value[i] == postfix && i > start)
                return int.Parse(value.AsSpan(start, i - start), CultureInfo.InvariantCulture);
            start = i + 1;
        }
        return 0;
    }
}
