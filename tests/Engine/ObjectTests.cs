using Driver;
using Engine;
using Engine.Tasks;

namespace EngineTests;

public class ObjectTests
{
    [Fact]
    public void CallbacksRunInTreeOrderOnceTheTreeIsInTheScene()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        var root = new SceneObject("root");
        root.Add(new Recorder("a", calls));
        root.Add(new SceneObject("child")).Add(new Recorder("b", calls));
        Assert.Empty(calls);

        game.App.World.Add(root);
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], calls);

        calls.Clear();
        game.Step();
        Assert.Equal(["a started", "b started", "a frame", "b frame", "a late", "b late"], calls);

        calls.Clear();
        root.Destroy();
        Assert.Equal(["a disabled", "b disabled", "a destroyed", "b destroyed"], calls);
        game.Step();
        Assert.Equal(4, calls.Count);
        Assert.True(root.IsGone());
    }

    [Fact]
    public void AnObjectCanDeactivateItselfInItsFirstCallbacks()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        var scene = new SceneObject("shy");
        var shy = scene.Add(new Recorder("shy", calls) { DeactivatesWhenEnabled = true });
        game.App.World.Add(scene);
        game.Step();
        Assert.Equal(["shy created", "shy enabled", "shy disabled"], calls);
        Assert.False(shy.IsRunning);
    }

    [Fact]
    public void AnExceptionInOneCallbackDoesNotStopOthers()
    {
        using var game = new GameDriver();
        using var log = new LogRecorder();
        var calls = new List<string>();
        var root = new SceneObject("root");
        root.Add(new Failing());
        root.Add(new Recorder("next", calls));
        game.App.World.Add(root);
        game.Step();
        Assert.Contains("next frame", calls);
        Assert.Contains(log.Lines, line => line.Contains("root") && line.Contains("Failing"));
    }

    [Fact]
    public void WaitsEndInTheTaskStepEvenWhenCancelled()
    {
        using var game = new GameDriver();
        var log = new List<string>();
        var source = new CancellationTokenSource();
        Work().Forget();
        Assert.Equal(["begun"], log);
        game.Step();
        Assert.Equal(["begun", "next frame"], log);
        source.Cancel();
        Assert.Equal(2, log.Count);
        game.Step();
        Assert.Equal(["begun", "next frame", "cancelled"], log);

        async Task Work()
        {
            log.Add("begun");
            await Wait.Frame();
            log.Add("next frame");
            if (await Wait.Seconds(100, source.Token).Quietly())
                log.Add("cancelled");
        }
    }

    [Fact]
    public void AwaitingAnotherThreadContinuesOnTheMainThread()
    {
        using var game = new GameDriver();
        var main = Environment.CurrentManagedThreadId;
        var (worker, after) = (main, 0);
        var work = Work();
        Assert.True(SpinWait.SpinUntil(StepUntilOver, TimeSpan.FromSeconds(30)));
        Assert.NotEqual(main, worker);
        Assert.Equal(main, after);

        bool StepUntilOver()
        {
            game.Step();
            return work.IsCompleted;
        }

        async Task Work()
        {
            worker = await Task.Run(static () => Environment.CurrentManagedThreadId);
            after = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void AnExceptionInAConditionEndsOnlyItsOwnWait()
    {
        using var game = new GameDriver();
        var (fails, ended) = (false, 0);
        End(Wait.Frame()).Forget();
        var failing = End(Wait.Until(() => fails ? throw new InvalidOperationException("broken") : false));
        End(Wait.Seconds(0.05f)).Forget();
        fails = true;       // only now, as the condition is also checked when the wait begins
        game.Run(0.2f);
        Assert.Equal(2, ended);
        Assert.IsType<InvalidOperationException>(failing.Exception?.InnerException);

        async Task End(FrameWait wait)
        {
            await wait;
            ended++;
        }
    }

    [Fact]
    public void EachEnablingCreatesANewToken()
    {
        using var game = new GameDriver();
        var component = game.App.World.Add(new Recorder("", []));
        Assert.False(component.DisableToken.IsCancellationRequested);
        component.Enabled = false;
        Assert.True(component.DisableToken.IsCancellationRequested);
        component.Enabled = true;
        var token = component.DisableToken;
        Assert.False(token.IsCancellationRequested);

        // An exception in a callback of the token must not keep the object from being destroyed.
        token.Register(() => throw new InvalidOperationException("broken"));
        component.DestroyToken.Register(() => throw new InvalidOperationException("broken"));
        component.Object.Destroy();
        Assert.True(token.IsCancellationRequested);
        Assert.True(component.Object.IsGone());
    }

    [Fact]
    public void AnExceptionInOneQuitHandlerDoesNotSkipTheOthers()
    {
        using var game = new GameDriver();
        game.App.WantsToQuit += () => throw new InvalidOperationException("broken");
        Assert.True(game.App.MayQuit());
        game.App.WantsToQuit += () => false;
        Assert.False(game.App.MayQuit());
    }

    sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("broken");
    }

    sealed class Recorder(string name, List<string> calls) : Component
    {
        public bool DeactivatesWhenEnabled { get; init; }

        protected override void OnCreated() => calls.Add($"{name} created");

        protected override void OnEnabled()
        {
            calls.Add($"{name} enabled");
            if (DeactivatesWhenEnabled)
                Object.Active = false;
        }

        protected override void OnStarted() => calls.Add($"{name} started");
        protected override void OnFrame() => calls.Add($"{name} frame");
        protected override void OnLateFrame() => calls.Add($"{name} late");
        protected override void OnDisabled() => calls.Add($"{name} disabled");
        protected override void OnDestroyed() => calls.Add($"{name} destroyed");
    }
}
