using Driver;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Infrastructure.Loading;

namespace KeshTests.Infrastructure;

public sealed class SceneLoaderTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly Image _progress = new();
    readonly Label _label = new();

    public SceneLoaderTests()
    {
        _game.App.Catalogue.RegisterTemplate("Scenes/Next", () => new Area { Name = "Next" });
        _game.App.Catalogue.RegisterTemplate("SceneLoader", () =>
        {
            var group = new CanvasGroup();
            return new Canvas { With = [group, new SceneLoader(new(), _progress, _label, group)] };
        });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachCompletedTaskAdvancesTheProgressBeforeTheSceneOpens()
    {
        var tasks = new Completion[] { new(), new(), new() };
        var areTasksOver = false;
        const float BarSeconds = 0.1f;
        var loading = SceneLoader.Load("Next", [.. tasks.Select(task => task.Task)], fadeTime: 0.2f, BarSeconds, () => areTasksOver = true);
        Assert.Equal("0%", _label.Text);
        // The scene itself counts as a fourth task, and its share is added first.
        _game.Run(0.4f);
        Assert.Equal((0.25f, "25%"), (_progress.FillAmount, _label.Text));
        tasks[2].SetException(new InvalidDataException("a task that fails is over too"));
        _game.Run(0.2f);
        Assert.Equal(0.5f, _progress.FillAmount);
        Assert.Equal((false, null), (areTasksOver, _game.App.World.Find<Area>()));

        tasks[0].SetResult();
        tasks[1].SetResult();
        _game.Run(0.5f);
        Assert.True(loading.IsCompletedSuccessfully);
        Assert.Equal((true, 1), (areTasksOver, _progress.FillAmount));
        Assert.NotNull(_game.App.World.Find<Area>());

        var loader = _game.App.World.Find<SceneLoader>()!;
        loader.Close();
        _game.Run(0.3f);
        Assert.True(loader.IsGone());
    }
}
