using Driver;
using Engine;
using Kesh.Services;

namespace KeshTests.Services;

public sealed class TimerTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly TimerService _timer;
    readonly GameTimerService _gameTimer;
    readonly List<string> _calls = [];

    public TimerTests()
    {
        GlobalServiceContainer.Create();
        _timer = GlobalServiceContainer.Register(new TimerService());
        _gameTimer = GlobalServiceContainer.Register(new GameTimerService());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void DelaysFireOnceAndIntervalsCatchUpOneCallAFrame()
    {
        _timer.Delay.AddListener(() => _calls.Add("delay"), 0.5f);
        _timer.Interval.AddListener(() => _calls.Add("interval"), 1);
        float[] frames = [0.2f, 0.2f, 0.2f, 2.9f, 0, 0, 0, 0.5f];
        var callsByFrame = frames.Select(seconds =>
        {
            _calls.Clear();
            _game.Step(seconds);
            return string.Join(" ", _calls);
        });
        Assert.Equal(["", "", "delay", "interval", "interval", "interval", "", "interval"], callsByFrame);
        Assert.Equal(1, _timer.LogListenersCount());
    }

    [Fact]
    public void AListenerListCanChangeDuringItsCalls()
    {
        _timer.Update.AddListener(First);
        _timer.Update.AddListener(Second);
        _timer.Update.AddListener(Second);
        _game.Step();
        Assert.Equal(["first"], _calls);
        _game.Step();
        Assert.Equal(["first", "third"], _calls);

        void First()
        {
            _calls.Add("first");
            _timer.Update.RemoveListener(Second);       // removes it both times
            _timer.Update.RemoveListener(First);
            _timer.Update.AddListener(Third);
        }

        void Second() => _calls.Add("second");
        void Third() => _calls.Add("third");
    }

    [Fact]
    public void AListenerListCanBeClearedByACallback()
    {
        _timer.Update.AddListener(_timer.Update.Clear);
        _timer.Update.AddListener(() => _calls.Add("cleared"));
        _timer.Delay.AddListener(StartOver, 0);
        _timer.Delay.AddListener(() => _calls.Add("cleared too"), 0);
        _game.Step();
        _game.Step();
        Assert.Equal(["delay"], _calls);

        void StartOver()
        {
            _timer.Delay.Clear();
            _timer.Delay.AddListener(() => _calls.Add("delay"), 0);
        }
    }

    [Fact]
    public void ADelayedCallbackCanScheduleItselfAndOthers()
    {
        _timer.Delay.AddListener(Again, 0);
        _game.Step(0.1f);
        _game.Step(0.9f);
        Assert.Equal(["again"], _calls);
        _game.Step(0.2f);
        Assert.Equal(["again", "again", "other"], _calls);

        void Again()
        {
            _calls.Add("again");
            _timer.Delay.RemoveListener(Again);
            _timer.Delay.AddListener(Again, 1);
            _timer.Delay.AddListener(Other, 1);
        }

        void Other() => _calls.Add("other");
    }

    [Fact]
    public void AFailingCallbackDelaysOthersByOneFrameAtMost()
    {
        _timer.Delay.AddListener(Fail, 0);
        _timer.Delay.AddListener(() => _calls.Add("delay"), 0);
        _timer.RunOnMainThread.AddListener(Fail);
        _timer.RunOnMainThread.AddListener(() => _calls.Add("main thread"));
        for (var i = 0; i < 3; i++)
            _game.Step();
        Assert.Equal(["delay", "main thread"], _calls);

        static void Fail() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void CallbacksAddedByOtherThreadsRunOnTheMainThread()
    {
        var ranOn = 0;
        var other = new Thread(() => _timer.RunOnMainThread.AddListener(() => ranOn = Environment.CurrentManagedThreadId));
        other.Start();
        other.Join();
        _game.Step();
        Assert.Equal(Environment.CurrentManagedThreadId, ranOn);
    }

    [Fact]
    public void TheGameTimerRunsOnlyInAGameSceneWithoutPause()
    {
        _gameTimer.Update.AddListener(() => _calls.Add("frame"));
        _gameTimer.LateUpdate.AddListener(() => _calls.Add("late"));
        _gameTimer.Delay.AddListener(() => _calls.Add("delay"), 0.3f);
        _game.Step(0.2f);
        Assert.Empty(_calls);

        LocalServiceContainer.Create();
        var pause = LocalServiceContainer.Register(new PauseService());
        _game.Step(0.2f);
        pause.PauseRequest();
        _game.Step(0.2f);
        Assert.Equal(["frame", "late"], _calls);
        pause.UnpauseRequest();
        _game.Step(0.2f);
        Assert.Equal(["frame", "late", "frame", "delay", "late"], _calls);
    }

    [Fact]
    public void ThePlayersAbsenceIsRaisedOnce()
    {
        _timer.ApplicationPaused += paused => _calls.Add(paused ? "away" : "back");
        _game.App.SetFocused(false);
        _game.App.SetPaused(true);
        _game.App.SetFocused(true);
        Assert.Equal(["away"], _calls);
        _game.App.SetPaused(false);
        Assert.Equal(["away", "back"], _calls);
    }

    [Fact]
    public void TheRequestWithTheHighestPrioritySetsTheTimeScale()
    {
        LocalServiceContainer.Create();
        var scale = LocalServiceContainer.Register(new TimeScale());
        var slow = scale.AddRequest(0.5f);
        var fast = scale.AddRequest(2);
        Assert.Equal(1, Time.Scale);
        // Both have the same priority, so the first one counts.
        Expect(0.5f, 0.01f);
        var pause = scale.AddRequest(0, TimeScale.Priority.GamePause);
        Expect(0, 0.002f);      // the shortest step there is
        scale.UpdateRequest(slow, 0.25f);
        scale.RemoveRequest(pause);
        Expect(0.25f, 0.005f);
        scale.RemoveRequest(slow);
        Expect(2, 0.04f);
        scale.AddRequest(3, TimeScale.Priority.None);       // only counts if there is no other request when it is added
        scale.RemoveRequest(fast);
        Assert.Equal(1, Time.Scale);
        Expect(1, 0.02f);

        var quick = scale.AddRequest(4);
        Expect(4, 0.08f);
        scale.RemoveRequest(quick);
        scale.AddRequest(4);
        Expect(4, 0.08f);
        LocalServiceContainer.Release();
        Expect(1, 0.02f);

        // Checks the speed of game time in the next frame, and the length of a physics step, which is 0.02 seconds at normal speed.
        void Expect(float speed, float step)
        {
            _game.Step();
            Assert.Equal((speed, step), (Time.Scale, Time.FixedStep));
        }
    }

    [Fact]
    public void EveryPauseRequestIsRaisedAndCounted()
    {
        var pause = new PauseService();
        pause.OnPause += () => _calls.Add("pause");
        pause.OnResume += () => _calls.Add("resume");
        pause.PauseRequest();
        pause.PauseRequest();
        pause.UnpauseRequest();
        Assert.True(pause.IsPaused);
        pause.ResetPause();
        pause.UnpauseRequest();     // raises nothing, as no request is left
        Assert.False(pause.IsPaused);
        Assert.Equal(["pause", "pause", "resume", "resume"], _calls);
    }
}
