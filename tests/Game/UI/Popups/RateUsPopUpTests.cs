using Driver;
using Look;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;
using UI.Popups;

namespace GameTests.UI.Popups;

public sealed class RateUsPopUpTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public RateUsPopUpTests() => PelkoKitApp.STORE_PAGE = "https://store.example/game";

    public void Dispose()
    {
        PelkoKitApp.STORE_PAGE = "";
        _game.Dispose();
    }

    [Theory]
    // The last star that the player touches counts. Without one, the popup can only be closed.
    [InlineData(new[] { 3 }, 3, "")]
    [InlineData(new[] { 4 }, 4, "https://store.example/game?id=fletch")]
    [InlineData(new[] { 5, 2 }, 2, "")]
    [InlineData(new int[0], 0, "")]
    public async Task AGoodRatingOpensTheStorePage(int[] touched, int rating, string page)
    {
        var (reports, pages) = (new List<string>(), "");
        LocalPublisher.Current.Events.Written += reports.Add;
        _game.App.PageOpened += opened => pages += opened;
        var popup = await ServiceLocator.UI.Show<RateUsPopUp>(ScreenNames.RateUsPopUp);
        _game.Run(1);
        var stars = popup.Object.FindAll<StarToggle>();
        Assert.DoesNotContain(stars, static star => star.Value);

        foreach (var star in touched)
            _game.Click(stars[star - 1]);
        _game.Click(popup.Object.Find<PillButton>()!);
        Assert.Equal(touched.Length == 0, ServiceLocator.UI.IsShown(ScreenNames.RateUsPopUp));
        _game.Run(0.5f);
        if (touched.Length == 0)
            _game.Click(popup.Object.Find<CloseButton>()!);
        else
            Assert.Equal(rating, stars.Count(static star => star.Value));
        Assert.Equal((page, false), (pages, ServiceLocator.UI.IsShown(ScreenNames.RateUsPopUp)));
        Assert.Contains($"\"rating\":{rating}", Assert.Single(reports, static report => report.Contains("rate_app")));
    }
}
