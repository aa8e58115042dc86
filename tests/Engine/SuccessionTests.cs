using Driver;
using Engine;

namespace EngineTests;

public class SuccessionTests
{
    [Fact]
    public void AGameThatReplacesAnotherContinuesItsProgress()
    {
        using var game = new GameDriver();
        var first = game.App;
        first.World.Add(new LastWord());
        first.ReplaceWith(() =>
        {
            var next = new App(first.Platform);
            Assert.Equal("written at the end", next.Store.GetString("word"));
            // The first game must not write the word again.
            next.Store.DeleteAll();
            return next;
        });
        Assert.Same(first, App.Current);

        game.Run(1);
        Assert.NotSame(first, game.App);
        Assert.Same(game.App, App.Current);
        Assert.False(App.Current.Store.Has("word"));
        first.Dispose();        // does nothing the second time
        Assert.Same(game.App, App.Current);
    }

    sealed class LastWord : Component
    {
        protected override void OnDestroyed() => App.Current.Store.SetString("word", "written at the end");
    }
}
