using DataStorage;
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
    const string Page = "https://store.example/game?id=fletch";

    readonly EditedContent _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData(8, false, false)]
    [InlineData(10, false, true)]
    [InlineData(10, false, false, "")]
    [InlineData(11, true, false)]
    public void ThePlayerIsAskedOnceIfThereIsAStorePage(int level, bool wasAsked, bool isAsked, string page = Page)
    {
        _content.SetText(PelkoKit.StorePageKey, page);
        using var game = new PlayedGame(change: _content.ApplyTo);
        (Data.Meta.CurrentLevel.Value, Data.Meta.RateUsShown.Value) = (level, wasAsked);
        game.SetLevels(extraMoves: 10, "aA");
        game.Begin();
        game.RunUntilShown(ScreenNames.HomeScreen);
        ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
        Assert.Equal(isAsked ? ScreenNames.RateUsPopUp : ScreenNames.GameScreen, game.RunUntilShown(ScreenNames.RateUsPopUp, ScreenNames.GameScreen));
        ServiceLocator.UI.Hide(ScreenNames.RateUsPopUp);
        game.GoToBoard();
        // Without a store page, the question counts as asked too: the banner is only shown after it.
        Assert.Equal(level >= 10, Data.Meta.RateUsShown.Value);
    }

    [Theory]
    // The last star that the player touches counts. Without one, the popup can only be closed.
    [InlineData(new[] { 3 }, 3, "")]
    [InlineData(new[] { 4 }, 4, Page)]
    [InlineData(new[] { 5, 2 }, 2, "")]
    [InlineData(new int[0], 0, "")]
    public async Task AGoodRatingOpensTheStorePage(int[] touched, int rating, string page)
    {
        _content.SetText(PelkoKit.StorePageKey, Page);
        using var game = new GameDriver(change: _content.ApplyTo).WithScreens();
        var (reports, pages) = (new List<string>(), "");
        LocalPublisher.Current.Events.Written += reports.Add;
        game.App.PageOpened += opened => pages += opened;
        var popup = await ServiceLocator.UI.Show<RateUsPopUp>(ScreenNames.RateUsPopUp);
        game.Run(1);
        var stars = popup.Object.FindAll<StarToggle>();
        Assert.DoesNotContain(stars, static star => star.Value);

        foreach (var star in touched)
            game.Click(stars[star - 1]);
        game.Click(popup.Object.Find<PillButton>()!);
        Assert.Equal(touched.Length == 0, ServiceLocator.UI.IsShown(ScreenNames.RateUsPopUp));
        game.Run(0.5f);
        if (touched.Length == 0)
            game.Click(popup.Object.Find<CloseButton>()!);
        else
            Assert.Equal(rating, stars.Count(static star => star.Value));
        Assert.Equal((page, false), (pages, ServiceLocator.UI.IsShown(ScreenNames.RateUsPopUp)));
        Assert.Contains($"\"rating\":{rating}", Assert.Single(reports, static report => report.Contains("rate_app")));
    }
}
