using Engine.Interface;

namespace UI.Components;

/// <summary>Shows in a label how long something still takes. A text is made only when another second has begun.</summary>
public sealed class TimeLeftText(Label label, Func<TimeSpan, string> format)
{
    long? _shownSeconds;

    /// <summary>Minutes and seconds, "04:59"; hours are left out.</summary>
    public static string ToMinutesAndSeconds(TimeSpan time) => $"{time.Minutes:00}:{time.Seconds:00}";

    public void Show(TimeSpan timeLeft)
    {
        var seconds = (long)timeLeft.TotalSeconds;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        label.Text = format(timeLeft);
    }
}
