using Engine;
using Kesh.Services;
using Look;

namespace LavaQuestEventUI.Components;

/// <summary>
/// Shows the time until a moment in the text on the same object. The game itself doesn't use the events.
/// </summary>
public sealed class TickableTimerComponent : Component
{
    const string Over = "00:00";

    TimerService? _timersService;
    DateTime _endTime;
    string _shown = "";

    /// <summary>
    /// Raised with the end time when the countdown starts. Hides <see cref="Component.OnStarted"/>, which isn't needed here.
    /// </summary>
    public new event Action<DateTime>? OnStarted;

    /// <summary>Raised at each update of the timer service with the time that is left.</summary>
    public event Action<TimeSpan>? OnSecondUpdated;

    public event Action? OnFinished;

    /// <summary>Whether the end is given in UTC instead of local time.</summary>
    public bool UseUTC { get; init; }

    /// <summary>The key of a text with a placeholder for the time; empty to show only the time.</summary>
    public string Key { get; init; } = "";

    TimeSpan Left => _endTime - (UseUTC ? App.UtcNow : App.Now);

    public void Setup(TimerService timerService, DateTime endTime, bool startUpdate)
    {
        _timersService = timerService;
        Setup(endTime, startUpdate);
    }

    public void Setup(DateTime endTime, bool startUpdate)
    {
        _endTime = endTime;
        if (startUpdate)
            StartUpdate();
    }

    public void StartUpdate()
    {
        if (_timersService == null)
        {
            Log.Warning($"TimerService is null! (TickableTimerComponent on {Object.Name})");
            return;
        }
        OnStarted?.Invoke(_endTime);
        _timersService.Update.AddListener(Tick);
        // The label may show another text by now, so the time is set again even if it hasn't changed.
        _shown = "";
        Show(Left);
    }

    public void StopUpdate() => _timersService?.Update.RemoveListener(Tick);

    protected override void OnDestroyed() => StopUpdate();

    void Tick()
    {
        var left = Left;
        Show(left);
        if (left > TimeSpan.Zero)
        {
            OnSecondUpdated?.Invoke(left);
            return;
        }
        StopUpdate();
        OnFinished?.Invoke();
    }

    /// <summary>Shows the time that is left. Sets the text only when it has changed, as that redraws the screen.</summary>
    void Show(TimeSpan left)
    {
        var text = Write(left);
        if (text == _shown || Get<Text>() is not { } label)
            return;
        _shown = text;
        if (Key.Length > 0)
            label.Say(Key, text);
        else
            label.Text = text;
    }

    static string Write(TimeSpan left) => left switch
    {
        { Ticks: <= 0 } => Over,
        { TotalDays: >= 1 } => $"{left.Days}d {left.Hours:00}h",
        { TotalHours: >= 1 } => $"{left.Hours:00}h {left.Minutes:00}m",
        _ => $"{left.Minutes:00}m {left.Seconds:00}s",
    };
}
