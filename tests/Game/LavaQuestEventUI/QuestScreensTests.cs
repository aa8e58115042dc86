using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using GameTests.LavaQuestEvent;
using LavaQuestEventUI;
using LavaQuestEventUI.Components;
using Look;
using Services;
using UI;
using UI.Components;

namespace GameTests.LavaQuestEventUI;

public sealed class QuestScreensTests : IDisposable
{
    const int Level = 47;

    readonly PlayedGame _game = new();

    public QuestScreensTests()
    {
        Data.Meta.CurrentLevel.Value = Level;
        Data.Meta.HeartsAmount.Value = 5;
        // B blocks A, and there is one move for each arrow.
        _game.SetLevels(extraMoves: 0, "aAbB");
        LavaQuest.Helper.OnUserSeenTutorial();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AWinShowsTheNextStepOfTheQuestBeforeTheNextLevel()
    {
        LavaQuest.Begin();
        _game.Play();
        WinLevel();
        Assert.Equal(ScreenNames.LavaEventProgressScreen, _game.RunUntilShown(ScreenNames.LavaEventProgressScreen, ScreenNames.GameScreen));
        _game.Press(Say("Lava.Play", Level + 1));
        _game.RunUntilShown(ScreenNames.GameScreen);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.HomeScreen) || ServiceLocator.UI.IsShown(ScreenNames.LavaEventProgressScreen));
        Assert.DoesNotContain("crane", Data.Meta.Profile.UnlockedIcons.Value);
        Assert.Equal((1, Level + 1), (LavaQuest.Service.LatestSeenStepProgressIndex, Data.Meta.CurrentLevel.Value));

        // The last step gives a bird that can't be obtained otherwise.
        LavaQuest.Win(6);
        Assert.Contains("crane", Data.Meta.Profile.UnlockedIcons.Value);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void WithoutAHeartThePlayerIsOfferedOneAtHome()
    {
        LavaQuest.Begin();
        LavaQuest.Win();
        _game.Begin();
        _game.RunUntilShown(ScreenNames.LavaEventProgressScreen);
        Data.Meta.HeartsAmount.Value = 0;
        _game.Press<PlayLevelButtonComponent>();
        _game.Driver.Run(1);
        Assert.Equal((true, ScreenNames.BuyHeartPopup), (ServiceLocator.UI.IsShown(ScreenNames.HomeScreen), ServiceLocator.UI.TopPanelName));
        _game.Press<CloseButton>();
        _game.Press<PlayLevelButtonComponent>();
        Assert.Equal(ScreenNames.BuyHeartPopup, ServiceLocator.UI.TopPanelName);
        Assert.Empty(_game.Errors);
    }

    [Theory]
    [InlineData(44, false)]
    [InlineData(44, true)]
    [InlineData(Level, false)]
    [InlineData(Level, true)]
    public void TheQuestContinuesTheLevelInProgressWithoutAHeart(int level, bool isShownBeforeHome)
    {
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        if (level == Level)
            _game.GoToBoard();
        else
            _game.Replay(level);
        PlayedGame.Tap("B");
        _game.Press<PauseButton>();
        _game.Press(Say("Pause.Home"));
        _game.Press(Say("Confirm.Leave"));
        _game.RunUntilShown(ScreenNames.HomeScreen);
        LavaQuest.Begin();
        Data.Meta.HeartsAmount.Value = 0;
        if (isShownBeforeHome)
        {
            LavaQuest.Win();
            _game.Begin();
        }
        else
        {
            // The player looks at another level on the map.
            Data.Meta.RoadMapData.SetCurrentLevel(Level - 1);
            LavaQuest.Helper.OnUserClickLobbyButton();
        }
        _game.Driver.Run(5);
        // Another level would cost a heart, and the quest itself.
        _game.Press<PlayLevelButtonComponent>();
        _game.RunUntilShown(ScreenNames.GameScreen);
        Assert.Equal((true, level), (LavaQuest.Service.IsHasInProgressRun, Data.Meta.LevelInProgress.Value));
    }

    [Fact]
    public void TheQuestLeadsHomeIfAGateOpens()
    {
        // Levels that aren't stored count as won with all stars, which is enough for the gate after this one.
        const int LastOfStage = 40;
        Data.Meta.CurrentLevel.Value = LastOfStage;
        Data.Meta.RoadMapData.LastUnlockLevel.Value = Data.Configs.RoadMap.GetLevelStart(LastOfStage);
        LavaQuest.Begin();
        _game.Play();
        WinLevel();
        _game.RunUntilShown(ScreenNames.LavaEventProgressScreen);
        _game.Press(Say("Win.Continue"));
        Assert.Equal(ScreenNames.HomeScreen, _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen));
    }

    /// <summary>
    /// The last step must lead to the prize, no matter how many of the earlier ones the player has watched, and even if the quest has
    /// fewer or more steps after an update of the game.
    /// </summary>
    [Theory]
    [InlineData(6, 7)]
    [InlineData(0, 7)]
    [InlineData(6, 3)]
    [InlineData(6, 9)]
    public void TheQuestsPrizeIsPaidOnce(int watched, int stepsNow)
    {
        LavaQuest.Begin();
        LavaQuest.Win(7);
        LavaQuest.Service.OnUserSeenStepProgress(watched);
        LavaQuest.Configure(99, string.Join(", ", Enumerable.Repeat("{}", stepsNow)));
        _game.Begin();
        _game.RunUntilShown(ScreenNames.LavaEventProgressScreen);
        // The bank of the lava counts as a step.
        Assert.Equal(8, App.Current.World.FindAll<StepViewComponent>().Count);
        _game.RunUntilShown(ScreenNames.LavaEventWinScreen);
        var gold = Data.Meta.GoldAmount.Value;
        var share = LavaQuest.Service.GetFinishRewardForCurrentRun().Rewards[0].Amount;
        _game.Press(Say("Lava.Take"));
        // The screen stays until the coins have landed.
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.LavaEventWinScreen));
        _game.GoToBoard();
        Assert.Equal(gold + share, Data.Meta.GoldAmount.Value);
        Assert.Null(LavaQuest.Service.RunModel);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void ALossShowsTheOtherBirdsAndRestartsTheLevel()
    {
        LavaQuest.Begin();
        LavaQuest.Win(2);
        LavaQuest.Service.OnUserSeenStepProgress(2);
        _game.Play();
        // The first tap is wasted, so no move is left for A.
        PlayedGame.Tap("AB");
        _game.RunUntilShown(ScreenNames.LavaEventLoseScreen);
        // A key that was meant for the road mustn't skip the result.
        _game.Driver.Press(Key.Enter);
        Assert.Equal(ScreenNames.LavaEventLoseScreen, ServiceLocator.UI.TopPanelName);
        Assert.NotEmpty(OtherBirdsOnLoseScreen());
        _game.Press(Say("Win.Continue"));
        _game.RunUntilShown(ScreenNames.GameScreen);
        Assert.Null(LavaQuest.Service.RunModel);
        Assert.Empty(_game.Errors);
    }

    [Theory]
    [InlineData(1, "{Lava.Lost.One} 100")]
    [InlineData(2, "{Lava.Lost.Birds 2} 50 {Lava.Lost.Each}")]
    public void TheRemainingBirdsShareThePrize(int birds, string expected)
    {
        LavaQuest.Configure(birds, $$"""{"BotsMinPass": {{birds}}, "BotsMaxPass": {{birds}}}""");
        LavaQuest.Begin();
        LavaQuest.Lose();
        _game.Begin();
        _game.RunUntilShown(ScreenNames.LavaEventLoseScreen);
        var row = App.Current.World.Find<LavaEventLoseScreen>()!.Object.FindAll<Row>().Single(static row => row.Object.Find<Icon>() != null);
        var texts = row.Object.Children.Where(static child => child.Active).SelectMany(static child => child.FindAll<Text>());
        Assert.Equal(Fill(expected), string.Join(' ', texts.Select(static text => text.Text)));
    }

    [Fact]
    public void TheQuestNamesTheLevelThatItStartsWhileTheRoadMapMoves()
    {
        LavaQuest.Begin();
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        LavaQuest.Helper.OnUserClickLobbyButton();
        _game.Driver.Run(3);
        ServiceLocator.RoadMapService.MoveTo(Level - 2, time: 2);
        _game.Press(Say("Lava.Play", Level));
        _game.RunUntilShown(ScreenNames.GameScreen);
        Assert.Equal(Level, Data.Meta.LevelInProgress.Value);
    }

    /// <summary>The player has paid for a replay of the level before last, and left it before the first move.</summary>
    [Theory]
    [InlineData(Level, Level)]
    [InlineData(Level - 2, Level - 2)]
    [InlineData(Level - 1, Level)]
    public void TheQuestStartsTheChosenLevelUnlessThatHasAPrice(int chosen, int expected)
    {
        LavaQuest.Begin();
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Replay(Level - 2);
        _game.Press<PauseButton>();
        _game.Press(Say("Pause.Home"));
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Driver.Run(1);
        ServiceLocator.RoadMapService.MoveTo(chosen, time: 0);
        _game.Driver.Run(1);
        LavaQuest.Helper.OnUserClickLobbyButton();
        _game.Press(Say("Lava.Play", expected));
        _game.RunUntilShown(ScreenNames.GameScreen);
        Assert.Equal(expected, Data.Meta.LevelInProgress.Value);
    }

    [Fact]
    public void NoOtherBirdsAreShownWhenTheTimeIsUp()
    {
        LavaQuest.Begin(days: 1);
        _game.Driver.Clock.Now += TimeSpan.FromDays(1.1);
        _game.Begin();
        _game.RunUntilShown(ScreenNames.LavaEventLoseScreen);
        Assert.Empty(OtherBirdsOnLoseScreen());
    }

    [Fact]
    public void HomeLeadsHomeAfterAnInvitationDuringARestart()
    {
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Replay(4);
        PlayedGame.Tap("B");
        LavaQuest.Invite();
        _game.Press<RestartButton>();
        _game.Press(Say("Confirm.Restart"));
        _game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen);
        ServiceLocator.UI.Hide(ScreenNames.LavaEventSuggestStartScreen);
        LavaQuest.Service.StartRun();
        LavaQuest.Helper.OnUserClickLobbyButton();
        _game.Driver.Run(5);
        _game.Press<PlayLevelButtonComponent>();
        _game.RunUntilShown(ScreenNames.GameScreen);
        // The restarted replay is paid for.
        Assert.Equal(4, Data.Meta.LevelInProgress.Value);
        _game.Press<PauseButton>();
        _game.Press(Say("Pause.Home"));
        Assert.Equal(ScreenNames.HomeScreen, _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen));
    }

    [Fact]
    public void AnInvitationThatExpiresWhileOpenClosesItself()
    {
        LavaQuest.Invite(days: 1);
        _game.Begin();
        _game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen);
        _game.Driver.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(ScreenNames.HomeScreen, _game.RunUntilShown(ScreenNames.HomeScreen));
        _game.Driver.Run(1);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.LavaEventSuggestStartScreen));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void TheClockOfAnInvitationRunsUntilItCloses()
    {
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        LavaQuest.Invite();
        var clock = App.Current.World.Find<LavaEventLobbyButtonComponent>()!.Object.Find<Text>()!;
        var lastShown = "";
        while (LavaQuest.Service.SuggestedRunModel != null)
        {
            lastShown = clock.Text;
            _game.Driver.Clock.Now += TimeSpan.FromMinutes(30);
            _game.Driver.Run(0.1f);
        }
        // Seconds are shown in the last hour.
        Assert.EndsWith("s", lastShown);
    }

    [Fact]
    public void AnInvitationWaitsWhileALevelStarts()
    {
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        // The invitation comes while the player is asked for the price of a replay.
        Data.Meta.RoadMapData.SetCurrentLevel(4);
        _game.Press<PlayLevelButtonComponent>();
        LavaQuest.Invite();
        _game.Press<HeartButton>();
        _game.RunUntilShown(ScreenNames.GameScreen);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.LavaEventSuggestStartScreen));
    }

    /// <param name="button">A button of the home screen that is in the place of one that accepts or closes the invitation.</param>
    [Theory]
    [InlineData(typeof(PlayLevelButtonComponent))]
    [InlineData(typeof(Portrait))]
    public void AClickMeantForTheHomeScreenDoesNotAnswerAnInvitation(Type button)
    {
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Driver.Run(1);
        var place = App.Current.World.FindAll<Button>().First(found => found.GetType() == button).Rect.Middle;
        LavaQuest.Invite();
        _game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen);
        _game.Driver.Run(0.2f);
        _game.Driver.Press(place);
        _game.Driver.Run(1);
        _game.Driver.Release();
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.LavaEventSuggestStartScreen));
        _game.Driver.Click(place);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.LavaEventSuggestStartScreen));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void TheInvitationShowsAStoneForEachStep(int steps)
    {
        ref var run = ref Data.Configs.LavaEventConfig.Data.EventsList[0].RunConfigs[0];
        run = run with { Steps = run.Steps[..steps] };
        LavaQuest.Invite();
        _game.Begin();
        _game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen);
        Assert.Equal(steps, App.Current.World.FindAll<Stone>().Count);
    }

    [Fact]
    public void AFailedQuestScreenDoesNotBlockTheNextLevel()
    {
        LavaQuest.Begin();
        LavaQuest.Win();
        // The quest's screen fails without the configuration of the run.
        Data.Configs.LavaEventConfig.Data.EventsList[0].RunConfigs[0] = null!;
        _game.Play();
        Assert.NotEmpty(_game.Errors);
    }

    [Fact]
    public void TheRoadShowsTheResultIfTheTimeRunsOutWhileItIsOpen()
    {
        LavaQuest.Begin(days: 1);
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        LavaQuest.Helper.OnUserClickLobbyButton();
        _game.Driver.Run(3);
        ServiceLocator.UI.Show(ScreenNames.LavaEventInfoScreen);
        _game.Driver.Clock.Now += TimeSpan.FromDays(1);
        _game.RunUntilShown(ScreenNames.LavaEventLoseScreen);
        _game.Press(Say("Win.Continue"));
        Assert.Equal((null, ScreenNames.HomeScreen), (LavaQuest.Service.RunModel, ServiceLocator.UI.TopPanelName));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void WithoutBirdsThePlayerCanContinue()
    {
        _game.Play();
        // This screen shows the birds of the quest, but none was started.
        ServiceLocator.UI.Show(ScreenNames.LavaEventMatchmakingScreen);
        _game.Driver.Run(1);
        Assert.Equal(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
        Assert.NotEmpty(_game.Errors);
    }

    void WinLevel()
    {
        PlayedGame.Tap("BA");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        _game.Press(Say("Win.Continue"));
    }

    /// <summary>Returns the visible birds except for the player's, which drowns.</summary>
    static IEnumerable<PlayerViewComponent> OtherBirdsOnLoseScreen() =>
        App.Current.World.Find<LavaEventLoseScreen>()!.Object.FindAll<PlayerViewComponent>().Where(static bird => bird.Object.FindAbove<DrownPlayerViewComponent>() == null);
}
