using Engine;
using Kesh.Services;
using Look;

namespace LavaQuestEventUI.Components;

/// <summary>Counts down to a moment, in the text on the same object.</summary>
public sealed class TickableTimerComponent : Component
{
    const string Over = "00:00";

    TimerService? _timersService;
    DateTime _endTime;
    string _shown = "";

    public new event Action<DateTime>? OnStarted;

    /// <summary>Raised every frame with what is left.</summary>
    public event Action<TimeSpan>? OnSecondUpdated;

    public event Action? OnFinished;

    /// <summary>The end is given in universal time.</summary>
    public bool UseUTC { get; init; }

    /// <summary>The key of the text that the time stands in; without one it stands alone.</summary>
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
        // Another text may stand there by now, so the time is written even if it hasn't changed.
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

    /// <summary>Sets the text only when it changes: each time, the screen is drawn anew.</summary>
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
