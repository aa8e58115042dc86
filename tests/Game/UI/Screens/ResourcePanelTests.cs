using Driver;
using Services;
using UI.Components;
using UI.Screens;

namespace GameTests.UI.Screens;

public class ResourcePanelTests
{
    [Fact]
    public void OnlyTheNewestHeaderIsSeen()
    {
        using var game = new GameDriver().WithScreens();
        var canvas = ServiceLocator.UI.Canvas;
        ResourcePanel below = new() { ShowCoins = true }, above = new() { ShowCoins = true, ShowHearts = true };
        canvas.Add(below);
        game.Step();
        Assert.Equal(1, CountersSeen());
        canvas.Add(above);
        game.Step();
        Assert.Equal(2, CountersSeen());
        above.Object.Destroy();
        game.Step();
        Assert.Equal(1, CountersSeen());

        int CountersSeen() => canvas.Object.FindAll<BaseCounterComponent>().Count;
    }
}
