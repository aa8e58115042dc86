using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;
using Kesh.Infrastructure.Tools;
using Kesh.Services;

namespace KeshTests.Infrastructure;

public class ToolsTests
{
    [Fact]
    public void ADelayedCallIsCancelledWithItsComponent()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        var lasting = game.App.World.Add(new TimerComponent());
        var ending = game.App.World.Add(new TimerComponent());
        lasting.InvokeDelay(1, () => calls.Add("lasting"));
        ending.InvokeDelay(1, () => calls.Add("ending"));
        game.Step(0.5f);
        ending.DestroySceneObject();
        ending.SafeDestroySceneObject();
        Assert.Throws<ArgumentNullException>("component", ending.DestroySceneObject);       // a destroyed component counts as null
        game.Step(0.6f);
        Assert.Equal(["lasting"], calls);
    }

    [Fact]
    public void ThePointerIsOverTheInterfaceWhereAnElementIs()
    {
        using var game = new GameDriver();
        game.App.World.Add(new Canvas { Children = [new Button { Place = Place.Centre(100, 100) }] });
        game.Click(Display.Size / 2);
        Assert.True(game.App.Pointer.IsPointerOverUI());
        game.Click(new Vector2(5, 5));
        Assert.False(game.App.Pointer.IsPointerOverUI());
    }

    [Fact]
    public void ACancellationSourceCanBeCancelledAndDisposedRepeatedly()
    {
        var source = new CustomCancellationTokenSource();
        var token = source.Token;
        Assert.True(source.IsNotDisposedAndNotCancellationRequested);
        source.CancelAndDispose();
        source.CancelAndDispose();
        Assert.True(token.IsCancellationRequested);
        Assert.True(source.IsDisposedOrCancellationRequested);
        ((CancellationTokenSource?)null).SafeCancelAndDispose();
    }

    [Fact]
    public void AScopeWithAStateIsDisposedOnce()
    {
        var calls = new List<string>();
        var scope = calls.GetScope(list => list.Add("begins"), list => list.Add("ends"));
        scope.Dispose();
        Assert.Throws<ObjectDisposedException>(scope.Dispose);
        Assert.Equal(["begins", "ends"], calls);
    }

    [Fact]
    public async Task CheckingALazyTaskDoesNotStartIt()
    {
        var lazy = new Lazy<Task<int>>(() => Task.FromResult(1));
        Assert.True(lazy.IsNotCompleted());
        Assert.Equal(1, await lazy.Value);
        Assert.True(lazy.IsCompleted());
        Assert.True(((Lazy<Task>?)null).IsCompleted());
    }

    [Fact]
    public void TheResultOfAnEventIsReportedWithItsContextInOrder()
    {
        var backend = new Backend();
        var helper = new EventAnalyticsHelper(backend) { EventType = "quest", EventName = "lava", EventNo = 3, Cohort = new("new", 1, 20) };
        helper.EventResult("won", 60, 2, 7, new Dictionary<string, object?> { ["extra"] = 1 }, new Dictionary<string, int> { ["gold"] = 5 });
        Assert.Equal(
            "event_result: event_type=quest event_name=lava_3 extra=1 cohort_name=new min_levels=1 max_levels=20 "
            + "completion_type=won active_time=60 place=2 lvl_count=7 {\"gold\":5}", backend.Line);
        Assert.Throws<ArgumentException>(() => helper.EventStarted(new Dictionary<string, object?> { ["event_type"] = "mine" }));
    }

    sealed class Backend : IEventAnalyticsBackend
    {
        public string Line { get; private set; } = "";

        public void TrackEvent(string eventName, IReadOnlyDictionary<string, object?> context, string? extra2) =>
            Line = $"{eventName}: {string.Join(" ", context.Select(entry => $"{entry.Key}={entry.Value}"))} {extra2}";
    }
}
