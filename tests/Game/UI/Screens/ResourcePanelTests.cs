using Driver;
using Services;
using UI.Components;
using UI.Screens;

namespace GameTests.UI.Screens;

public class ResourcePanelTests
{
    /// <summary>
    /// Tests a screen with two counters and two popups with one each. A closing popup is still visible when the next one opens.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyTheNewestHeaderIsVisible(bool isNewestClosedFirst)
    {
        using var game = new GameDriver().WithScreens();
        var canvas = ServiceLocator.UI.Canvas;
        canvas.Add(new HeaderPanelComponent());
        Assert.Equal(2, CountersSeen());
        ResourcePanel below = new() { ShowCoins = true }, above = new() { ShowHearts = true };
        foreach (var panel in new[] { below, above })
        {
            canvas.Add(panel);
            game.Step();
            Assert.Equal(1, CountersSeen());
        }
        var (first, last) = isNewestClosedFirst ? (above, below) : (below, above);
        first.Object.Destroy();
        game.Step();
        Assert.Equal(1, CountersSeen());
        last.Object.Destroy();
        game.Step();
        Assert.Equal(2, CountersSeen());

        int CountersSeen() => canvas.Object.FindAll<BaseCounterComponent>().Count;
    }
}
