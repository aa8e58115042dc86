using Driver;
using Engine.Tasks;
using Kesh.Services;
using Kesh.Services.Ui;
using UI;
using UI.Screens;

namespace GameTests.UI.Screens;

public sealed class LoadingScreenTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();
    readonly List<string> _calls = [];

    public LoadingScreenTests()
    {
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new UiService());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheLoadingScreenClosesAfterItsTime()
    {
        var waiting = Service.UI.ShowLoadingScreenAsync(timeLife: 2);
        Watch();
        _game.Run(1.8f);
        Assert.False(waiting.IsCompleted);
        _game.Run(1);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.Equal(["closed", "completed"], _calls);
    }

    [Fact]
    public void TheLoadingScreenClosesWhenTheTaskIsComplete()
    {
        var task = new Completion();
        var waiting = Service.UI.ShowLoadingScreenAsync(task.Task);
        Watch();
        _game.Run(5);
        Assert.False(waiting.IsCompleted);
        task.SetResult();
        _game.Run(1);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.Equal(["closed", "completed"], _calls);
    }

    [Theory]
    [InlineData("the wait is cancelled")]
    [InlineData("the task fails")]
    [InlineData("the screen is disabled")]
    public void TheLoadingScreenStaysIf(string reason)
    {
        using var cancellation = new CancellationTokenSource();
        var task = new Completion();
        Service.UI.Show(ScreenNames.LoadingScreen);
        var screen = Watch();
        if (reason == "the wait is cancelled")
            screen.SetTimeLife(seconds: 2, cancellation.Token);
        else
            screen.SetWaitTask(task.Task);
        _game.Run(1);
        cancellation.Cancel();
        if (reason == "the screen is disabled")
        {
            screen.Active = false;
            task.SetResult();
        }
        // Fails the task in the second case. In the third one it has already succeeded, and the first one doesn't use it.
        task.TrySetException(new InvalidOperationException());
        _game.Run(3);
        Assert.True(Service.UI.IsShown(ScreenNames.LoadingScreen));
        Assert.Empty(_calls);

        screen.Active = true;
        screen.SetTimeLife(seconds: 0);
        _game.Run(1);
        Assert.Equal(["closed", "completed"], _calls);
    }

    LoadingScreen Watch()
    {
        var screen = Service.UI.TryGet<LoadingScreen>(ScreenNames.LoadingScreen)!;
        screen.OnClose += () => _calls.Add("closed");
        screen.OnLoadingCompleted += () => _calls.Add("completed");
        return screen;
    }
}
