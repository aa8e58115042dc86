using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Services;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;
using UI.Components.LoseLevel;
using UI.Popups;

namespace GameTests.UI.Components.LoseLevel;

public sealed class LoseLevelTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, in which each arrow is a letter, with a capital for its head.</summary>
    const string Board = """
        aA.bB
        cC.dD
        """;

    readonly BoardGame _game = new();
    readonly List<string> _events = [];

    public LoseLevelTests()
    {
        LocalPublisher.Current.Events.Written += _events.Add;
        _game.Play(Board);
        Data.Meta.GoldAmount.Value = 500;
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(LoseScreenActionType.CloseScreenClicked, 7, false, 0, false)]
    // Only after a revive for gold can all stars be won again.
    [InlineData(LoseScreenActionType.BuyReviveClicked, 7, true, 5, true)]
    [InlineData(LoseScreenActionType.WatchAdsClicked, 7, true, 3, false)]
    [InlineData(LoseScreenActionType.BuyOfferClicked, 7, true, 7, false)]
    // An offer without an amount of its own gives as much as a revive for gold.
    [InlineData(LoseScreenActionType.BuyOfferClicked, -1, true, 5, false)]
    public void EachKindOfReviveGivesItsOwnAmount(LoseScreenActionType interaction, int inOffer, bool success, int value, bool refreshScore)
    {
        var data = Lost(LoseConditionType.Steps);
        data.OfferExtraValue = inOffer;
        Assert.Equal(new(success, value, refreshScore), new LoseScreenInteractionData(null!, data, interaction).GetReviveArgs(success));
    }

    [Fact]
    public async Task GivingUpRequiresAConfirmation()
    {
        // Giving up would cost a heart.
        var answer = Ask(LoseConditionType.Steps);
        Assert.Contains(_events, line => line.Contains("revive_popup_shown") && line.Contains("level-001") && line.Contains("riruvu_remaining"));
        _game.Driver.Press(Key.Escape);
        Answer(Say("Confirm.KeepPlaying"));
        Assert.Equal((false, ScreenNames.LoseLevelStepsScreen), (answer.IsCompleted, ServiceLocator.UI.TopPanelName));
        _game.Driver.Press(Key.Escape);
        Answer(Say("Confirm.GiveUp"));
        Assert.Equal((LoseScreenActionType.CloseScreenClicked, ""), ((await answer).Interaction, ServiceLocator.UI.TopPanelName));
    }

    [Fact]
    public async Task WithNothingAtStakeNoConfirmationIsNeeded()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": false}""");
        var answer = Ask(LoseConditionType.Time);
        _game.Driver.Press(Key.Escape);
        _game.Driver.Run(0.5f);
        Assert.Equal(LoseScreenActionType.CloseScreenClicked, (await answer).Interaction);
    }

    /// <summary>Only the replay, which is paid for, can start over without a heart.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void GivingUpWithoutAHeartIsFreeOnlyInAReplay(bool isReplay)
    {
        (Data.Meta.HeartsAmount.Value, Data.Meta.LastHeartsAddTime.Value) = (0, App.UtcNow);
        Data.Meta.CurrentLevel.Value = 7;
        Data.Meta.RoadMapData.SetCurrentLevel(isReplay ? 4 : 7);
        if (isReplay)
            ServiceLocator.RoadMapService.MarkReplayAsPaid();
        Ask(LoseConditionType.Steps);
        var texts = ServiceLocator.UI.Canvas.Object.FindAll<Label>().Select(static label => label.Text);
        Assert.Equal([Say(isReplay ? "Lose.Cost" : "Hearts.Next")], texts.Intersect([Say("Lose.Cost"), Say("Hearts.Next")]));
    }

    [Fact]
    public async Task GoldIsPaidBeforeTheRevive()
    {
        var answer = Ask(LoseConditionType.Steps, price: 501);
        Click<GoldButton>();
        Assert.Equal(ScreenNames.StoreScreen, ServiceLocator.UI.TopPanelName);
        ServiceLocator.UI.Hide(ScreenNames.StoreScreen);
        Data.Meta.GoldAmount.Value = 600;
        Click<GoldButton>();
        Assert.Equal((LoseScreenActionType.BuyReviveClicked, 99), ((await answer).Interaction, Data.Meta.GoldAmount.Value));
    }

    [Theory]
    [InlineData(Conduct.Cancelled, false)]
    [InlineData(Conduct.AtOnce, true)]
    public void AVideoCountsOnlyIfWatchedToItsEnd(Conduct videos, bool isRevived)
    {
        LocalPublisher.Current.Advertisements.Conduct = videos;
        var answer = Ask(LoseConditionType.Time);
        Click<AdRewardButton>();
        Assert.Equal((isRevived, !isRevived), (answer.IsCompleted, ServiceLocator.UI.IsShown(ScreenNames.LoseLevelTimeScreen)));
    }

    [Theory]
    [InlineData(LoseConditionType.Steps, false, true)]
    [InlineData(LoseConditionType.Steps, false, false)]
    [InlineData(LoseConditionType.Stars, false, false)]
    [InlineData(LoseConditionType.Steps, true, false)]
    public void AVideoIsOfferedAndReportedOnlyIfItMayRevive(LoseConditionType condition, bool isUniversal, bool isEnabled)
    {
        Data.Configs.RoadMap.InitWithRemote($$"""{"Enable": {{(isUniversal ? "false" : "true")}}}""");
        Data.Meta.Ads.RewardedState.ReviveForRewardEnabled.Value = isEnabled;
        // Without a video, there is always a way to continue for gold.
        Ask(condition, variants: isEnabled ? ViewVariants.All : ViewVariants.OnlyAd, isUniversal: isUniversal);
        var screen = ServiceLocator.UI.Canvas.Object;
        Assert.NotNull(screen.Find<GoldButton>());
        Assert.Equal((isEnabled, isEnabled), (screen.Find<AdRewardButton>() != null, _events.Exists(static line => line.Contains("rewarded_offer"))));
    }

    [Theory]
    [InlineData(ViewVariants.OnlyGold, true, true, false)]
    [InlineData(ViewVariants.OnlyAd, true, false, true)]
    [InlineData(ViewVariants.All, true, true, true)]
    [InlineData(ViewVariants.All, false, true, false)]
    public void ALevelLostByStarsHasItsOwnOfferAndConfirmation(ViewVariants variants, bool hasVideos, bool sellsForGold, bool sellsForVideo)
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": false}""");
        Data.Meta.Ads.RewardedState.AdBoostersEnabled.Value = hasVideos;
        var answer = Ask(LoseConditionType.Stars, variants: variants);
        var screen = ServiceLocator.UI.Canvas.Object;
        Assert.Equal((sellsForGold, sellsForVideo), (screen.Find<GoldButton>() != null, screen.Find<AdRewardButton>() != null));
        // The first press of Escape only shows what the player would lose. The second one gives up.
        _game.Driver.Press(Key.Escape);
        _game.Driver.Run(0.3f);
        Assert.Equal((false, 1), (answer.IsCompleted, screen.Find<LoseProgressContent>()!.Object.FindAbove<CanvasGroup>()!.Alpha));
        _game.Driver.Press(Key.Escape);
        _game.Driver.Run(0.3f);
        Assert.True(answer.IsCompleted);
    }

    [Fact]
    public void TheUnitAgreesWithTheNumber()
    {
        Ask(LoseConditionType.Stars, forVideo: 1);
        var texts = ServiceLocator.UI.Canvas.Object.FindAll<Label>().Select(static label => label.Text).ToArray();
        var (stars, star) = (Say("Lose.Stars.Unit"), Say("Lose.Stars.Unit.One"));
        Assert.Equal(["x5", stars, "x1", star], texts.Where(text => text.StartsWith('x') || text == stars || text == star));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 3)]
    public void TheOfferForGoldShowsTheStarsThatItBringsBack(int lost, int shown)
    {
        LocalServiceContainer.Register<IScore>(new StarsScore()).Change(-lost);
        Ask(LoseConditionType.Steps);
        Assert.Equal(shown, ServiceLocator.UI.Canvas.Object.FindAll<Star>().Count);
    }

    [Theory]
    [InlineData(LoseConditionType.Steps, "+5")]
    [InlineData(LoseConditionType.Time, "+5s")]
    [InlineData(LoseConditionType.Stars, "+5")]
    public void OneLoseScreenCanServeAllLoseConditions(LoseConditionType condition, string offer)
    {
        _game.Play(Board, condition);
        Ask(condition, isUniversal: true);
        Assert.Equal(ScreenNames.LoseLevelUniversalScreen, ServiceLocator.UI.TopPanelName);
        var texts = ServiceLocator.UI.Canvas.Object.FindAll<Label>().Select(static label => label.Text).ToArray();
        Assert.Contains(offer, texts);
        Assert.DoesNotContain(texts, static text => text.StartsWith("Lose."));
    }

    Task<LoseScreenInteractionData> Ask(LoseConditionType condition, int price = 100, ViewVariants variants = ViewVariants.All, bool isUniversal = false, int forVideo = 3)
    {
        var presenter = new LoseLevelPresenter(new(ServiceLocator.UI, isUniversal), ServiceLocator.UI, ServiceLocator.PelkoKit);
        var answer = presenter.ShowView(Lost(condition, price, variants, forVideo));
        _game.Driver.Run(1);
        return answer;
    }

    /// <summary>
    /// Creates the data of a lost level in which a revive for gold adds 5 moves, seconds or stars. The records for the conditions
    /// differ only in their names, so one of them serves for all.
    /// </summary>
    static LoseLevelData Lost(LoseConditionType condition, int price = 100, ViewVariants variants = ViewVariants.All, int forVideo = 3) =>
        new LoseLevelStepsData(RiruvuLeft: 4, "ad_rewarded_not_enough_moves_pop_up", price, variants, condition, new(GoldValue: 5, AdsValue: forVideo));

    void Click<T>() where T : Component
    {
        _game.Driver.Click(ServiceLocator.UI.Canvas.Object.Find<T>()!);
        _game.Driver.Run(3);
    }

    void Answer(string text)
    {
        _game.Driver.Run(0.5f);
        _game.Driver.Click(text);
        _game.Driver.Run(0.5f);
    }
}
