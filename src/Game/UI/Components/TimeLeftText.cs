using Engine.Interface;

namespace UI.Components;

/// <summary>
/// Shows in a label how long something still takes, in digits that all have the same width: so nothing twitches. A text is made
/// only when another second has begun.
/// </summary>
public sealed class TimeLeftText
{
    readonly Label _label;
    readonly Func<TimeSpan, string> _format;
    long? _shownSeconds;

    public TimeLeftText(Label label, Func<TimeSpan, string> format)
    {
        (_label, _format) = (label, format);
        label.RunningDigits = true;
    }

    /// <summary>Minutes and seconds, "04:59"; hours are left out.</summary>
    public static string ToMinutesAndSeconds(TimeSpan time) => $"{time.Minutes:00}:{time.Seconds:00}";

    public void Show(TimeSpan timeLeft)
    {
        var seconds = (long)timeLeft.TotalSeconds;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        _label.Text = _format(timeLeft);
    }
}
