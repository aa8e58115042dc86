using Engine;

namespace Kesh.Services;

/// <summary>Calls back every frame, after a delay, or at intervals.</summary>
public class TimerService : IService
{
    public TimerUpdate Update { get; } = new();
    public TimerUpdate LateUpdate { get; } = new();
    public TimerDelay Delay { get; } = new();
    public TimerInterval Interval { get; } = new();
    public TimerRunOnMainThread RunOnMainThread { get; } = new();

    public bool IsApplicationPaused { get; private set; }

    /// <summary>Raised with true when the game is paused or loses the focus, and with false when it continues.</summary>
    public event Action<bool>? ApplicationPaused;

    public virtual string TimerName => "Timer";

    public virtual void Init()
    {
        var timer = new SceneObject(TimerName) { SurvivesScenes = true };
        timer.Add(new TimerComponent()).Init(this);
        App.Current.World.Add(timer);
    }

    public virtual void DeInit() { }

    public virtual void OnUpdate()
    {
        Update.Invoke();
        Delay.Invoke();
        Interval.Invoke();
        RunOnMainThread.Invoke();
    }

    public virtual void OnLateUpdate() => LateUpdate.Invoke();

    public virtual void SetPause(bool paused)
    {
        if (IsApplicationPaused == paused)
            return;
        IsApplicationPaused = paused;
        ApplicationPaused?.Invoke(paused);
    }

    /// <summary>
    /// Returns the number of callbacks, except those of <see cref="RunOnMainThread"/>, which never wait longer than a frame. If
    /// the number rises from level to level, there is a listener that isn't removed.
    /// </summary>
    public int LogListenersCount() =>
        Update.GetListenersCount() + LateUpdate.GetListenersCount() + Delay.GetListenersCount() + Interval.GetListenersCount();
}

/// <summary>A timer service for levels. It stops while there is no game scene, and while the level is paused.</summary>
public sealed class GameTimerService : TimerService
{
    public override string TimerName => "GameTimer";

    static bool IsRunning => LocalServiceContainer.Get<PauseService>() is { IsPaused: false };

    public override void OnUpdate()
    {
        if (IsRunning)
            base.OnUpdate();
    }

    public override void OnLateUpdate()
    {
        if (IsRunning)
            base.OnLateUpdate();
    }
}

/// <summary>Forwards the engine's calls to a timer service.</summary>
public sealed class TimerComponent : Component
{
    TimerService? _timerService;
    bool _focused = true, _paused;

    public void Init(TimerService service) => _timerService = service;

    protected override void OnFrame() => _timerService?.OnUpdate();
    protected override void OnLateFrame() => _timerService?.OnLateUpdate();

    protected override void OnApplicationPause(bool paused)
    {
        _paused = paused;
        UpdatePause();
    }

    protected override void OnApplicationFocus(bool focused)
    {
        _focused = focused;
        UpdatePause();
    }

    void UpdatePause() => _timerService?.SetPause(_paused || !_focused);
}
