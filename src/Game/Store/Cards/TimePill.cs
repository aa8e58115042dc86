using Kesh.Services;
using Look;
using UI.Components;

namespace UI.Store;

/// <summary>Shows how much time is left.</summary>
public sealed class TimePill : Pill
{
    public const float Height = 64;

    const float TextSize = 32, ClockSize = 36;

    readonly TimeLeftText _timeLeft;

    /// <summary>Creates a pill that shows the time in its two largest units, such as hours and minutes.</summary>
    public TimePill() : this(static time => GlobalService.Localization.GetLocalizedTimeInterval(time)) { }

    public TimePill(Func<TimeSpan, string> format)
    {
        var text = new Heading { FontSize = TextSize };
        _timeLeft = new(text, format);
        Add(new Icon("clock", ClockSize), text);
    }

    public void Show(TimeSpan timeLeft) => _timeLeft.Show(timeLeft);
}
