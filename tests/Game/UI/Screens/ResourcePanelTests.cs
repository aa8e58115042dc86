using Driver;
using Services;
using UI.Components;
using UI.Screens;

namespace GameTests.UI.Screens;

public class ResourcePanelTests
{
    /// <summary>Longer than a header takes to fade in or out.</summary>
    const float FadeSeconds = 0.3f;

    /// <summary>
    /// Tests a screen with two counters and two popups with one each. The second popup opens while the header of the screen is still
    /// fading out.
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
        canvas.Add(below);
        game.Step();
        canvas.Add(above);
        Assert.Equal(1, CountersSeen());
        var (first, last) = isNewestClosedFirst ? (above, below) : (below, above);
        first.Object.Destroy();
        Assert.Equal(1, CountersSeen());
        last.Object.Destroy();
        Assert.Equal(2, CountersSeen());

        int CountersSeen()
        {
            game.Run(FadeSeconds);
            return canvas.Object.FindAll<BaseCounterComponent>().Count;
        }
    }

    [Fact]
    public void TheCoinsStayInPlaceWhenAPopupOpens()
    {
        using var game = new GameDriver().WithScreens();
        var canvas = ServiceLocator.UI.Canvas;
        var header = new HeaderPanelComponent();
        canvas.Add(header);
        canvas.Add(new ResourcePanel { ShowCoins = true });
        game.Step();
        var coins = canvas.Object.FindAll<CoinsCounterComponent>();
        Assert.Equal(2, coins.Count);
        Assert.Equal(GameDriver.MiddleOf(coins[0]), GameDriver.MiddleOf(coins[1]));
    }
}
