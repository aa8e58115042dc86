using Engine.Interface;

namespace UI.Components;

/// <summary>
/// Shows the time left in a label. All digits have the same width, so that the text doesn't jitter, and the text is updated only
/// once per second.
/// </summary>
public sealed class TimeLeftText
{
    readonly Label _label;
    readonly Func<TimeSpan, string> _format;
    long? _shownSeconds;

    public TimeLeftText(Label label, Func<TimeSpan, string> format)
    {
        (_label, _format) = (label, format);
        label.EqualWidthDigits = true;
    }

    /// <summary>Returns the time's minutes and seconds, as in "04:59", without its hours.</summary>
    public static string ToMinutesAndSeconds(TimeSpan time) => $"{time.Minutes:00}:{time.Seconds:00}";

    /// <summary>Returns a time as a clock shows it: "29:59", or "1:29:59" from an hour on.</summary>
    public static string ToClock(TimeSpan time) => time.TotalHours < 1 ? ToMinutesAndSeconds(time) : $"{(int)time.TotalHours}:{ToMinutesAndSeconds(time)}";

    /// <param name="timeLeft">Shown as zero if negative: what is due can take up to a second to arrive.</param>
    public void Show(TimeSpan timeLeft)
    {
        timeLeft = TimeSpan.FromTicks(Math.Max(timeLeft.Ticks, 0));
        var seconds = (long)timeLeft.TotalSeconds;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        _label.Text = _format(timeLeft);
    }
}
