using Driver;
using Engine.Interface;
using Engine.Tasks;
using UI.Components;
using UI.Components.BaseUIComponent;

namespace GameTests.UI.Components;

public sealed class LoadingComponentTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithData();
    readonly UIElement _background = FadingElement(), _view = FadingElement();
    readonly LoadingComponent _loading;
    int _completed;

    public LoadingComponentTests()
    {
        _loading = _game.Show(new LoadingComponent(_background, _view));
        _loading.OnLoadingCompleted += () => _completed++;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheLoadingViewIsShownFullyEvenForShortTasks()
    {
        var wait = _loading.StartWaitAsync(Task.CompletedTask);
        // The background fades in first, for a quarter of a second, and then the view.
        _game.Run(0.2f);
        Assert.Equal((true, false), (_background.IsShown, _view.IsShown));
        Assert.True(_game.RunUntil(() => _view.IsShown && _view.Object.Get<CanvasGroup>()!.Alpha == 1, atMostSeconds: 0.4f));
        Assert.True(_game.RunUntil(() => wait.IsCompletedSuccessfully, atMostSeconds: 1));
        Assert.Equal((1, false, false), (_completed, _background.IsShown, _view.IsShown));
    }

    [Fact]
    public void OnlyOneTaskIsAwaitedAtATimeAndItsFailureIsReported()
    {
        using var log = new LogRecorder();
        var task = new Completion();
        var wait = _loading.StartWaitAsync(task.Task);
        Assert.True(_loading.StartWaitAsync(Task.CompletedTask).IsCompletedSuccessfully);
        Assert.Equal(["LoadingComponent(LoadingComponent) is already loading!"], log.Lines);

        task.SetException(new InvalidOperationException());
        Assert.True(_game.RunUntil(() => wait.IsCompleted, atMostSeconds: 2));
        Assert.IsType<InvalidOperationException>(wait.Exception?.InnerException);
        Assert.Equal((1, false), (_completed, _view.IsShown));
    }

    [Fact]
    public void ADisabledLoadingViewStopsWaiting()
    {
        var wait = _loading.StartWaitAsync(new Completion().Task);
        _game.Run(1);
        _loading.Active = false;
        _game.Step();
        Assert.Equal((true, 0), (wait.IsCompletedSuccessfully, _completed));
        _loading.Active = true;
        wait = _loading.StartWaitAsync(Task.CompletedTask);
        Assert.True(_game.RunUntil(() => wait.IsCompletedSuccessfully, atMostSeconds: 2));
        Assert.Equal(1, _completed);
    }

    static UIElement FadingElement() => new() { With = [new CanvasGroup()], Animation = new FadeShowHideAnimation(), ShowOnStart = false };
}
