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

    public TimePill()
    {
        var text = new Heading { FontSize = TextSize };
        _timeLeft = new(text, static time => GlobalService.Localization.GetLocalizedTimeInterval(time));
        Add(new Icon("clock", ClockSize), text);
    }

    public void Show(TimeSpan timeLeft) => _timeLeft.Show(timeLeft);
}
