using DataStorage;
using Driver;
using Engine.Interface;
using Look;
using Services;
using UI;
using UI.Components;
using UI.RoadMap;

namespace GameTests.UI.RoadMap;

public sealed class ReplayLevelPopupTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    static ReplayLevelPopup? Popup => ServiceLocator.UI.TryGet<ReplayLevelPopup>(ScreenNames.ReplayLevelPopup);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Heart", true, typeof(GoldButton), typeof(HeartButton))]
    [InlineData("Heart", false, typeof(GoldButton))]
    [InlineData("Ads", true, typeof(GoldButton), typeof(AdRewardButton))]
    public void ThePopupShowsTheLevelItsStarsAndThePrices(string priceType, bool hasHearts, params Type[] buttons)
    {
        Data.Configs.RoadMap.InitWithRemote($$"""{"ReplayLevelPriceType": "{{priceType}}"}""");
        Data.Configs.Heart.InitWithRemote($$"""{"EnableHearts": {{(hasHearts ? "true" : "false")}}}""");
        AskForLevel(7, stars: 2);
        Assert.Contains(Say("PopUp.Pause.Level", 7), Popup!.Object.FindAll<Label>().Select(static label => label.Text));
        Assert.Equal([true, true, false], Popup.Object.FindAll<StarToggle>().Select(static star => star.Value));
        Assert.Equal(buttons, Popup.Object.FindAll<Button>().Where(static button => button is BaseCurrencyButton or AdRewardButton).Select(static button => button.GetType()));
    }

    [Theory]
    // A replay costs 300 gold or a heart. The popup also closes if the player can't pay.
    [InlineData(typeof(GoldButton), 300, 0, true)]
    [InlineData(typeof(GoldButton), 299, 1, false)]
    [InlineData(typeof(HeartButton), 0, 1, true)]
    [InlineData(typeof(HeartButton), 300, 0, false)]
    [InlineData(typeof(CloseButton), 300, 1, false)]
    // The popup is closed from elsewhere.
    [InlineData(null, 300, 1, false)]
    public async Task EveryChoiceClosesThePopup(Type? button, int gold, int hearts, bool isPaid)
    {
        Data.Configs.RoadMap.InitWithRemote("{}");
        (Data.Meta.GoldAmount.Value, Data.Meta.HeartsAmount.Value) = (gold, hearts);
        var answer = AskForLevel(7, stars: 2);
        if (button == null)
            ServiceLocator.UI.DestroyAllScreens();
        else
            _game.Click(Popup!.Object.FindAll<Button>().Single(found => found.GetType() == button));
        _game.Run(0.1f);
        Assert.True(answer.IsCompleted);
        Assert.Equal((isPaid, null), (await answer, Popup));
    }

    /// <summary>The infinite hearts may also end or begin while the popup is open.</summary>
    [Theory]
    [InlineData(9, 0, "0")]
    [InlineData(1, 0, "0")]
    [InlineData(0, 9, "1")]
    public async Task AReplayTakesNoHeartWhileHeartsAreInfinite(int minutesBefore, int minutesAfter, string price)
    {
        Data.Configs.RoadMap.InitWithRemote("{}");
        Data.Meta.HeartsAmount.Value = Data.Configs.Heart.MaxHeartsCount;
        ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(minutesBefore));
        var answer = AskForLevel(7, stars: 2);
        _game.Clock.Now += TimeSpan.FromMinutes(2);
        ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(minutesAfter));
        var button = Popup!.Object.Find<HeartButton>()!;
        Assert.Equal(price, button.Label.Text);
        _game.Click(button);
        Assert.Equal((true, true), (await answer, ServiceLocator.Hearts.IsMaxHearts()));
    }

    Task<bool> AskForLevel(int level, int stars)
    {
        Data.Meta.RoadMapData.TryUpdateCountStars(level, stars, out _);
        Data.Meta.RoadMapData.SetCurrentLevel(level);
        var answer = ServiceLocator.RoadMapService.CanStartReplayLevel();
        _game.Run(1);
        return answer;
    }
}
