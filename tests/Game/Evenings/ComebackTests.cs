using DataStorage;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Engine.Windowing;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Sequence.EndElement;
using GameTests.LavaQuestEvent;
using Kesh.Infrastructure.Loading;
using Kesh.Services;
using Look;
using PelkoWinStreak;
using Services;
using Tools.Common;
using UI;
using UI.Components;
using UI.Components.Boosters;

namespace GameTests.Evenings;

public sealed class ComebackTests : IDisposable
{
    const int Level = 7, Hearts = 4;

    // Capitals are the heads of arrows. Only F is free at first. Each arrow frees the one before it in the alphabet.
    const string Board = "aAbBcCdDeEfF";

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");

    static Meta Meta => Data.Meta;
    static WinStreak Streak => GlobalServiceContainer.Get<WinStreak>()!;

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    [InlineData("Steps", 2)]
    [InlineData("Time", 60)]
    public void ClosingTheGameKeepsTheLevelAsItWas(string condition, int value)
    {
        string before;
        using (var game = Begin("game", condition, value))
        {
            game.Play();
            PlayedGame.Tap("AFE");
            ServiceLocator.BoosterGuideLines.Switch();
            ServiceLocator.BoosterHint.ShowNext();
            game.Driver.Run(10);
            before = Describe();
        }
        using (var game = Begin("game", condition, value))
        {
            game.Play();
            Assert.Equal(before, Describe());
            // The guide lines, which cost a booster, are visible again.
            Assert.NotEmpty(game.Driver.App.World.FindAll<GuideLine>());
            // So is the light around the head of D, the arrow of the hint.
            Assert.Contains(game.Driver.App.World.FindAll<SpriteRenderer>(), static sprite => sprite.Picture is Halo);
            // Asking for another hint lets that arrow fly.
            ServiceLocator.BoosterHint.ShowNext();
            Assert.True(PlayedGame.Board.Revedo[3].Collected);
        }
    }

    /// <summary>The level had eight moves, and one of them was spent, before makers changed its limit.</summary>
    [Theory]
    [InlineData("Time", 60, 60)]
    [InlineData("Steps", 9, 7)]
    public void OnlyALimitOfAnotherKindStartsAnew(string condition, int value, int left)
    {
        using (var game = Begin("game", "Steps", 2))
        {
            game.Play();
            PlayedGame.Tap("F");
        }
        using var next = Begin("game", condition, value);
        next.Play();
        Assert.Equal(left, ServiceLocator.LoseConditionsController.GetValue());
    }

    /// <summary>A game without a road map has already loaded the level when the home screen opens.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("F", true)]
    [InlineData("", false)]
    public void ALevelInProgressContinuesWithoutAHeart(string taps, bool hasRoadMap)
    {
        string before;
        using (var game = Begin("game", "Steps", 2, hasRoadMap))
        {
            game.Play();
            PlayedGame.Tap(taps);
            (Meta.HeartsAmount.Value, Meta.LastHeartsAddTime.Value) = (0, App.UtcNow);
            before = Describe();
            game.Press<PauseButton>();
            game.Press(Say("Pause.Home"));
            if (taps.Length > 0)
                game.Press(Say("Confirm.Leave"));
            Continue(game);
        }
        using (var game = Begin("game", "Steps", 2, hasRoadMap))
        {
            game.Begin();
            Continue(game);
        }

        void Continue(PlayedGame game)
        {
            game.RunUntilShown(ScreenNames.HomeScreen);
            game.Press<PlayLevelButtonComponent>();
            game.RunUntilShown(ScreenNames.GameScreen);
            Assert.Equal(before, Describe());
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALostLevelNeedsAHeartEvenIfTheGameWasClosedMeanwhile(bool hasRoadMap)
    {
        using (var game = Begin("game", "Steps", 0))
        {
            game.Play();
            (Meta.HeartsAmount.Value, Meta.LastHeartsAddTime.Value) = (0, App.UtcNow);
            RunOutOfMoves(game, "ABCDEF");
        }
        using var next = Begin("game", "Steps", 0, hasRoadMap);
        next.Begin();
        next.RunUntilShown(ScreenNames.BuyHeartPopup);
        next.Press<CloseButton>();
        next.Press<PlayLevelButtonComponent>();
        Assert.Equal(ScreenNames.BuyHeartPopup, ServiceLocator.UI.TopPanelName);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("tap", false)]
    [InlineData("hint", false)]
    public void GoingHomeIsFreeUntilSomethingHasCounted(string done, bool isFree)
    {
        using var game = Begin("game", "Steps", 2);
        game.Play();
        Streak.AddOneWinStreak();
        Meta.ProfileStatistics.AddOneWinStreak();
        LavaQuest.Begin();
        var before = Describe();
        if (done == "tap")
            PlayedGame.Tap("A");
        else if (done == "hint")
            game.Press<BoosterSlot>();
        else
        {
            // There is nothing to start over either.
            game.Press<RestartButton>();
            game.Press<PauseButton>();
            game.Press(Say("Pause.Restart"));
            Assert.Equal((ScreenNames.GameScreen, before), (ServiceLocator.UI.TopPanelName, Describe()));
        }

        game.Press<PauseButton>();
        game.Press(Say("Pause.Home"));
        if (!isFree)
            game.Press(Say("Confirm.Leave"));
        Assert.Equal(isFree ? (5, 1, true) : (4, 0, false), (Meta.HeartsAmount.Value, Streak.Model.CurrentValue, LavaQuest.Service.IsHasInProgressRun));
        if (!isFree)
            return;
        game.RunUntilShown(ScreenNames.HomeScreen);
        game.GoToBoard();
        Assert.Equal(before, Describe());
    }

    [Fact]
    public void AReplayIsPaidForOnceAndEndsOnlyAfterConfirmation()
    {
        using (var game = BeginAtHome())
        {
            Meta.RoadMapData.SetCurrentLevel(4);
            game.Press<PlayLevelButtonComponent>();
            game.Press<GoldButton>();
            game.RunUntilShown(ScreenNames.GameScreen);
            PlayedGame.Tap("B");
            (Meta.HeartsAmount.Value, Meta.LastHeartsAddTime.Value) = (0, App.UtcNow);
            game.Driver.Run(1);
        }
        using (var game = BeginAtHome())
        {
            // The replay needs no heart. The newest level does, so nobody is asked to give up the replay for it.
            Assert.Equal(ScreenNames.HomeScreen, ServiceLocator.UI.TopPanelName);
            Meta.RoadMapData.SetCurrentLevel(Level);
            game.Press<PlayLevelButtonComponent>();
            Assert.Equal(ScreenNames.BuyHeartPopup, ServiceLocator.UI.TopPanelName);
            ServiceLocator.UI.Hide(ScreenNames.BuyHeartPopup);
            Meta.RoadMapData.SetCurrentLevel(4);
            game.Press<PlayLevelButtonComponent>();
            game.RunUntilShown(ScreenNames.GameScreen);
            // Level 4 has the arrows A and B, and its replay costs 100 gold.
            Assert.Equal("level 7, arrows A, moves 3, stars 3, gold 200, hearts 0, streak 0, losses 0", Describe());
            Meta.HeartsAmount.Value = 5;
        }
        using (var game = BeginAtHome())
        {
            Meta.RoadMapData.SetCurrentLevel(Level);
            game.Press<PlayLevelButtonComponent>();
            game.Press(Say("Confirm.OtherLevel.Keep"));
            Assert.True(ServiceLocator.UI.IsShown(ScreenNames.HomeScreen));
            game.Press<PlayLevelButtonComponent>();
            game.Press(Say("Confirm.GiveUp"));
            game.RunUntilShown(ScreenNames.GameScreen);
            Assert.Equal("level 7, arrows ABCDEF, moves 8, stars 3, gold 200, hearts 4, streak 0, losses 1", Describe());
        }

        PlayedGame BeginAtHome()
        {
            var game = Begin("game", "Steps", 2);
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            return game;
        }
    }

    [Fact]
    public void APaidReplayWaitsUntilItIsWon()
    {
        using (var game = Begin("game", "Steps", 2))
        {
            game.Play();
            GoHome(game);
            Choose(game, 4);
            game.Driver.Run(1);
            // The player pays, and also clicks the coins, while a frame takes long. The store must not cover the board.
            foreach (var clicked in (Component[])[App.Current.World.Find<GoldButton>()!, App.Current.World.Find<CoinsCounterComponent>()!])
                foreach (var kind in (InputKind[])[InputKind.Press, InputKind.Release])
                    App.Current.Input.Add(new(kind, GameDriver.MiddleOf(clicked)));
            game.RunUntilShown(ScreenNames.GameScreen);
            Assert.False(ServiceLocator.UI.IsShown(ScreenNames.StoreScreen));
            GoHome(game);
            Choose(game, Level);
            game.RunUntilShown(ScreenNames.GameScreen);
            game.Driver.Run(1);
        }
        using (var game = Begin("game", "Steps", 2))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            Choose(game, 4);
            game.RunUntilShown(ScreenNames.GameScreen);
            Assert.Equal("level 7, arrows AB, moves 4, stars 3, gold 200, hearts 5, streak 0, losses 0", Describe());
            PlayedGame.Tap("BA");
            game.Driver.Run(3);
            game.Press(Say("Win.Continue"));
            game.RunUntilShown(ScreenNames.GameScreen);
        }
        using (var game = Begin("game", "Steps", 2))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            // Each payment is for one win, also after a restart.
            Choose(game, 4);
            Assert.True(ServiceLocator.UI.IsShown(ScreenNames.ReplayLevelPopup));
        }

        static void GoHome(PlayedGame game)
        {
            game.Press<PauseButton>();
            game.Press(Say("Pause.Home"));
            game.RunUntilShown(ScreenNames.HomeScreen);
        }

        static void Choose(PlayedGame game, int level)
        {
            Meta.RoadMapData.SetCurrentLevel(level);
            game.Press<PlayLevelButtonComponent>();
        }
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void TheReplayThatIsPaidForBeginsEvenIfTheMapWasStillMoving(bool isDragged, bool usesKey)
    {
        using var game = Begin("game", "Steps", 2);
        game.Begin();
        game.RunUntilShown(ScreenNames.HomeScreen);
        game.Driver.Run(2);
        // After such a quick drag, the map keeps moving for a second or two. After a click on a level, it moves there within half a second.
        if (isDragged)
            game.Driver.Drag(BlockOf(Level), by: new(0, 130), steps: 4);
        else
            game.Driver.Click(BlockOf(Level - 1));
        game.Driver.Run(0.1f);
        var shown = Meta.RoadMapData.ViewLevel;
        if (usesKey)
            game.Driver.Press(Key.Enter);
        else
            game.Driver.Click(App.Current.World.Find<PlayLevelButtonComponent>()!);
        var offered = Meta.RoadMapData.ViewLevel;
        Assert.True(isDragged ? offered == shown && offered < Level : offered == Level - 1);
        game.Press<GoldButton>();
        Assert.Equal(offered, Meta.LevelInProgress.Value);

        static LevelBlock BlockOf(int level) => App.Current.World.FindAll<LevelBlock>().Single(block => block.Number.Text == $"{level}");
    }

    [Fact]
    public void APaidReplayIsKeptIfTheGameIsClosedWhileTheQuestEnds()
    {
        using (var game = Begin("game", "Steps", 2))
        {
            LavaQuest.Begin();
            game.Play();
            PlayedGame.Tap("F");
        }
        using (var game = Begin("game", "Steps", 2))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            Meta.RoadMapData.SetCurrentLevel(4);
            game.Press<PlayLevelButtonComponent>();
            // The quest ends with the level that the player gives up, and its screen opens before the replay.
            game.Press(Say("Confirm.GiveUp"));
            game.Press<GoldButton>();
            game.RunUntilShown(ScreenNames.LavaEventProgressScreen);
        }
        using var next = Begin("game", "Steps", 2);
        next.Begin();
        Meta.RoadMapData.SetCurrentLevel(4);
        Assert.Equal((200, true), (Meta.GoldAmount.Value, ServiceLocator.RoadMapService.IsReplayPaid()));
    }

    [Fact]
    public void ALostReplayIsStillPaidForIfTheGameIsClosedWhileTheQuestEnds()
    {
        using (var game = Begin("game", "Steps", 0))
        {
            LavaQuest.Begin();
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            game.Replay(4);
            RunOutOfMoves(game, "AB");
        }
        using (var game = Begin("game", "Steps", 0))
        {
            game.Begin();
            game.Press<PlayLevelButtonComponent>();
            game.RunUntilShown(ScreenNames.LavaEventProgressScreen);
        }
        using var next = Begin("game", "Steps", 0);
        next.Begin();
        Meta.RoadMapData.SetCurrentLevel(4);
        Assert.True(ServiceLocator.RoadMapService.IsReplayPaid());
    }

    /// <summary>The game is closed before the level starts again, or before the player without a heart is back home.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(1)]
    public void ARestartedReplayIsStillPaidFor(int hearts)
    {
        using (var game = Begin("game", "Steps", 2))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            game.Replay(4);
            PlayedGame.Tap("B");
            Meta.HeartsAmount.Value = hearts;
            LavaQuest.Invite();
            game.Press<RestartButton>();
            game.Press(Say("Confirm.Restart"));
            game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen);
        }
        using var next = Begin("game", "Steps", 2);
        next.Begin();
        Meta.RoadMapData.SetCurrentLevel(4);
        Assert.True(ServiceLocator.RoadMapService.IsReplayPaid());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void AReplayStartsOverWithTheLastHeartAndWithoutOne(int hearts)
    {
        using var game = Begin("game", "Steps", 2);
        game.Begin();
        game.RunUntilShown(ScreenNames.HomeScreen);
        game.Replay(4);
        PlayedGame.Tap("B");
        (Meta.HeartsAmount.Value, Meta.LastHeartsAddTime.Value) = (hearts, App.UtcNow);
        game.Press<RestartButton>();
        game.Press(Say("Confirm.Restart"));
        game.RunUntilShown(ScreenNames.GameScreen, ScreenNames.HomeScreen);
        Assert.Equal("level 7, arrows AB, moves 4, stars 3, gold 300, hearts 0, streak 0, losses 1", Describe());
    }

    /// <summary>
    /// Since the replay began, the road map was switched off, or the level is now in an earlier stage than the newest one, or its file is
    /// missing.
    /// </summary>
    [Theory]
    [InlineData("""{"Enable": false}""", "drawn-1")]
    [InlineData("""{"RoadMapStageData": [{"CountLevels": 6}, {"CountLevels": 6}]}""", "drawn-1")]
    [InlineData("{}", "missing")]
    public void AReplayThatCannotContinueCostsNothing(string roadMap, string evenLevels)
    {
        using (var game = Begin("game", "Steps", 2))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            Streak.AddOneWinStreak();
            Meta.ProfileStatistics.AddOneWinStreak();
            game.Replay(4);
            PlayedGame.Tap("B");
        }
        using var next = Begin("game", "Steps", 2);
        Data.Configs.RoadMap.Change(roadMap);
        Data.Configs.Levels.InitWithRemote($$"""{"RepeatLevelsFrom": 0, "Levels": [{"LevelName": "drawn-0", "Value": 2}, {"LevelName": "{{evenLevels}}"}]}""");
        next.Play();
        Assert.Equal((Level, 5, 1), (Meta.LevelInProgress.Value, Meta.HeartsAmount.Value, Streak.Model.CurrentValue));
    }

    [Fact]
    public void ALevelWonWithoutTheRoadMapHasNoMoreStarsThanOthers()
    {
        using var game = Begin("game", "Steps", 9, hasRoadMap: false);
        game.Play();
        PlayedGame.Tap("FEDCBA");
        game.RunUntilShown(WinScreenElement.ScreenName);
        Assert.Equal(3, Meta.RoadMapData.GetCountStars(Level));
    }

    [Fact]
    public void AReplayThatAnEarlierVersionBeganIsPaidFor()
    {
        using (var game = Begin("game", "Steps", 2))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            // Only the level in progress was stored then.
            Meta.RoadMapData.SetCurrentLevel(4);
            game.GoToBoard();
        }
        using var next = Begin("game", "Steps", 2);
        next.Begin();
        Assert.True(ServiceLocator.RoadMapService.IsReplayPaid());
    }

    [Fact]
    public void AReplayThatIsLeftRightAfterTheLastMoveIsStillPaidFor()
    {
        using var game = Begin("game", "Steps", 0);
        game.Begin();
        game.RunUntilShown(ScreenNames.HomeScreen);
        game.Replay(4);
        PlayedGame.Tap("AB");
        game.Driver.Click(App.Current.World.Find<PauseButton>()!);
        game.Press(Say("Pause.Home"));
        game.Press(Say("Confirm.Leave"));
        game.RunUntilShown(ScreenNames.HomeScreen);
        Meta.RoadMapData.SetCurrentLevel(4);
        Assert.True(ServiceLocator.RoadMapService.IsReplayPaid());
    }

    /// <summary>
    /// The stored values must all be from the same moment, whenever the game is killed. The expected states are those that a killed
    /// game can return to, in the order of play. A "!" marks an arrow that was tapped while it was blocked.
    /// </summary>
    [Theory]
    [InlineData("won", "FEDCB", "A",
        "level 7, arrows A, moves 1, stars 3, gold 300, hearts 4, streak 1, losses 0",              // before the last move
        "level 8, arrows AB, moves 2, stars 3, gold 320, hearts 4, streak 2, losses 0")]            // on the next level
    // A to D are blocked at first, so tapping them wastes moves that the level needs.
    [InlineData("lost", "ABCDF", "E",
        "level 7, arrows A!B!C!D!E, moves 1, stars 1, gold 300, hearts 4, streak 1, losses 0",      // before the last move; blocked taps cost stars
        "level 7, arrows ABCDEF, moves 6, stars 3, gold 300, hearts 3, streak 0, losses 1")]        // at the next attempt
    [InlineData("revived", "ABCDF", "E",
        "level 7, arrows A!B!C!D!E, moves 1, stars 1, gold 300, hearts 4, streak 1, losses 0",      // before the last move
        "level 7, arrows ABCDEF, moves 6, stars 3, gold 300, hearts 3, streak 0, losses 1",         // lost, while a revive is offered
        "level 7, arrows A!B!C!D!, moves 2, stars 3, gold 200, hearts 4, streak 1, losses 0")]      // revived for 100 gold
    public void AKilledGameLeavesConsistentData(string end, string taps, string lastTap, params string[] expected)
    {
        var found = new List<string>();
        foreach (var store in PlayTo(end, taps, lastTap))
        {
            CopyStore(store);
            using var game = Begin("copy", "Steps", 0);
            game.Play();
            found.Add(Describe());
            Assert.Empty(game.Errors);
        }
        Assert.Equal(expected, found.Distinct());
    }

    /// <summary>
    /// After the game is killed at any moment, the quest's last step must be saved together with the level, and its prize paid
    /// once.
    /// </summary>
    [Fact]
    public void AKilledGameNeitherLosesTheQuestNorPaysItTwice()
    {
        var stores = new List<byte[]>();
        int share, stepsBefore;
        using (var game = Begin("game", "Steps", 0))
        {
            LavaQuest.Begin();
            // The quest ends with the next win.
            stepsBefore = Data.Configs.LavaEventConfig.Data.Events[LavaQuest.Id].RunConfigs[0].Steps.Length - 1;
            LavaQuest.Win(stepsBefore);
            LavaQuest.Service.OnUserSeenStepProgress(stepsBefore);
            game.Play();
            PlayedGame.Tap("FEDCB");
            game.Driver.App.World.Add(new Recorder(Path.Combine(game.Driver.SaveFolder, "store"), stores));
            game.Driver.Step();
            PlayedGame.Tap("A");
            game.Driver.Run(3);
            game.Press(Say("Win.Continue"));
            share = TakePrize(game);
        }
        var found = new HashSet<string>();
        foreach (var store in stores)
        {
            CopyStore(store);
            using var game = Begin("copy", "Steps", 0);
            game.Begin();
            if (Meta.CurrentLevel.Value > Level && LavaQuest.Service.RunModel != null)
                TakePrize(game);
            game.GoToBoard();
            found.Add($"{Meta.CurrentLevel.Value}, {LavaQuest.Service.RunModel?.CurrentStepIndex ?? 0} steps, {Meta.GoldAmount.Value + Meta.GoldNotCollected.Value} gold");
            Assert.Empty(game.Errors);
        }
        Assert.Equal([$"{Level}, {stepsBefore} steps, 300 gold", $"{Level + 1}, 0 steps, {320 + share} gold"], found);

        static int TakePrize(PlayedGame game)
        {
            game.RunUntilShown(ScreenNames.LavaEventWinScreen);
            var share = LavaQuest.Service.GetFinishRewardForCurrentRun().Rewards[0].Amount;
            game.Press(Say("Lava.Take"));
            game.GoToBoard();
            return share;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALostLevelEndsOnlyAQuestThatHadBegun(bool hadBegun)
    {
        using (var game = Begin("game", "Steps", 0))
        {
            if (hadBegun)
                LavaQuest.Begin();
            game.Play();
            RunOutOfMoves(game, "AFEDCB");
        }
        using (var game = Begin("game", "Steps", 0))
        {
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            if (!hadBegun)
                LavaQuest.Begin();
            game.Press<PlayLevelButtonComponent>();
            // A quest that began after the loss continues, and the next loss would end it.
            Assert.Equal((4, !hadBegun), (Meta.HeartsAmount.Value, LavaQuest.Service.IsRunAtStake));
        }
    }

    /// <summary>The game counts the lost level while it loads the first board, if there is no road map.</summary>
    [Fact]
    public void TheLoadingScreenDoesNotHideTheEndOfAQuest()
    {
        using (var game = Begin("game", "Steps", 0))
        {
            LavaQuest.Begin();
            game.Play();
            RunOutOfMoves(game, "AFEDCB");
        }
        using var next = Begin("game", "Steps", 0, hasRoadMap: false);
        SceneLoader.Load(Scenes.Game, [], fadeTime: 0, dump: 0).Forget();
        next.Driver.Run(1);
        next.RunUntilShown(ScreenNames.LavaEventLoseScreen);
        next.Press(Say("Win.Continue"));
        next.RunUntilShown(ScreenNames.HomeScreen);
    }

    /// <summary>The game was closed while the player's first quest began.</summary>
    [Theory]
    [InlineData(false, ScreenNames.LavaEventInfoScreen)]
    [InlineData(true, ScreenNames.LavaEventLoseScreen)]
    public void TheRulesOfAQuestAreExplainedUnlessItIsOver(bool isOver, string expected)
    {
        using var game = Begin("game", "Steps", 0);
        LavaQuest.Invite();
        LavaQuest.Service.StartRun();
        if (isOver)
            LavaQuest.Lose();
        game.Begin();
        Assert.Equal(expected, game.RunUntilShown(ScreenNames.LavaEventInfoScreen, ScreenNames.LavaEventLoseScreen));
        // The rules close when the time of the quest is up.
        game.Driver.Clock.Now += TimeSpan.FromDays(2);
        game.RunUntilShown(ScreenNames.LavaEventLoseScreen);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.LavaEventInfoScreen));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALostLevelIsNotSaidToBeKept(bool hasStreak)
    {
        using (var game = Begin("game", "Steps", 0))
        {
            if (hasStreak)
                Streak.AddOneWinStreak();
            else
                ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromDays(1));
            game.Play();
            RunOutOfMoves(game, "AFEDCB");
        }
        using var next = Begin("game", "Steps", 0);
        next.Begin();
        next.RunUntilShown(ScreenNames.HomeScreen);
        Meta.RoadMapData.SetCurrentLevel(4);
        next.Press<PlayLevelButtonComponent>();
        Assert.Equal(ScreenNames.ConfirmOtherLevelPopup, ServiceLocator.UI.TopPanelName);
        string[] texts = [.. App.Current.World.FindAll<Label>().Select(static label => label.Text)];
        Assert.Empty(texts.Intersect([Say("Lose.More.Description"), Say("Lose.Nothing.Description"), Say("Confirm.OtherLevel.Keep")]));
    }

    [Theory]
    [InlineData("Steps", 0, true)]
    [InlineData("Steps", 0, false)]
    [InlineData("Time", 3, true)]
    public void ClosingTheGameBeforeTheGiftIsTakenDoesNotLoseTheLevel(string condition, int value, bool isOffered)
    {
        using (var game = Begin("game", condition, value))
        {
            Meta.UseFirstInfiniteBooster.Value = false;
            game.Play();
            // A is blocked at first, so there is no move left for it.
            PlayedGame.Tap("AFEDCB"[..(condition == "Steps" ? 6 : 2)]);
            if (isOffered)
                game.RunUntilShown(ScreenNames.GiftInfiniteMovesScreen);
        }
        using (var game = Begin("game", condition, value))
        {
            Meta.UseFirstInfiniteBooster.Value = false;
            game.Play();
            Assert.Equal((5, 1), (Meta.HeartsAmount.Value, Meta.RemainingLevelValue.Value));
        }
    }

    /// <summary>A is blocked at first, so tapping A and B leaves no move for it.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("AB", true)]
    [InlineData("", false)]
    public void LeavingWhileAMagnetTakesTheLastArrowsWinsTheLevel(string taps, bool closesGame)
    {
        using (var game = Begin("game", "Steps", 0))
        {
            // By this level, the player has magnets. It has the arrows A and B.
            game.Driver.AtLevel(12);
            game.Play();
            PlayedGame.Tap(taps);
            game.Driver.Click(App.Current.World.FindAll<BoosterButton>().Single(static button => button.BoosterType == BoosterType.Magnet));
            if (closesGame)
                App.Current.MayQuit();
            else
                Data.Gameplay.Core.ExitGame(restart: false);
        }
        using var next = Begin("game", "Steps", 0);
        next.Play();
        Assert.Equal("level 13, arrows ABCDEF, moves 6, stars 3, gold 320, hearts 5, streak 1, losses 0", Describe());
    }

    [Fact]
    public void AWinIsSavedAtOnce()
    {
        using (var game = Begin("game", "Steps", 0))
        {
            game.Play();
            PlayedGame.Tap("FEDCBA");
            Assert.True(game.Driver.RunUntil(static () => Meta.CurrentLevel.Value > Level));
            CopyStore(ReadStore(game));
        }
        using var next = Begin("copy", "Steps", 0);
        next.Play();
        Assert.StartsWith($"level {Level + 1},", Describe());
    }

    /// <summary>Loses the level by tapping its arrows in this order, and waits until the game offers a revive.</summary>
    /// <param name="taps">Begins with A, which is blocked at first, so that no move is left for it.</param>
    static void RunOutOfMoves(PlayedGame game, string taps)
    {
        PlayedGame.Tap(taps);
        game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
    }

    /// <summary>Waits until pending writes are complete, and returns the file on the disk.</summary>
    static byte[] ReadStore(PlayedGame game)
    {
        App.Current.Store.Saved.Wait();
        return File.ReadAllBytes(Path.Combine(game.Driver.SaveFolder, "store"));
    }

    void CopyStore(byte[] store)
    {
        Directory.CreateDirectory(Path.Combine(_folder.FullName, "copy"));
        File.WriteAllBytes(Path.Combine(_folder.FullName, "copy", "store"), store);
    }

    /// <summary>
    /// Plays a level until the next one starts. Returns each version of the file that was on the disk from before the last tap on.
    /// </summary>
    List<byte[]> PlayTo(string end, string taps, string lastTap)
    {
        var stores = new List<byte[]>();
        using var game = Begin("game", "Steps", 0);
        game.Play();
        Meta.HeartsAmount.Value = Hearts;
        Streak.AddOneWinStreak();
        Meta.ProfileStatistics.AddOneWinStreak();
        PlayedGame.Tap(taps);
        game.Driver.App.World.Add(new Recorder(Path.Combine(game.Driver.SaveFolder, "store"), stores));
        game.Driver.Step();
        PlayedGame.Tap(lastTap);
        game.Driver.Run(3);
        switch (end)
        {
            case "won":
                game.Press(Say("Win.Continue"));
                break;
            case "lost":
                game.Press<CloseButton>();
                game.Press(Say("Confirm.GiveUp"));
                break;
            case "revived":
                game.Press<GoldButton>();
                break;
        }
        game.Driver.Run(2);
        return stores;
    }

    /// <param name="value">How many moves the level has in addition to one for each arrow, or its seconds.</param>
    PlayedGame Begin(string folder, string condition, int value, bool hasRoadMap = true)
    {
        var game = new PlayedGame(Path.Combine(_folder.FullName, folder));
        if (Meta.CurrentLevel.Value == 1)
            Meta.CurrentLevel.Value = Level;
        Data.Configs.WinStreakConfig.InitWithRemote("{}");
        Data.Configs.RoadMap.Change($$"""{"Enable": {{(hasRoadMap ? "true" : "false")}}, "ReplayPrice": 100}""");
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 1, "RevivePrices": [100], "ExtraSteps": {"GoldValue": 2}}""");
        // Odd levels have the first board, even ones the second.
        game.SetLevels($"""
            "LoseCondition": "{condition}", "Value": {value}
            """, Board, "aAbB");
        return game;
    }

    /// <summary>
    /// Returns the player's level, the arrows on the board, which may be that of a replay, and the player's progress.
    /// </summary>
    static string Describe()
    {
        var riruvu = string.Concat(PlayedGame.Board.Revedo.Select(static (arrow, i) => arrow.Collected ? "" : $"{(char)('A' + i)}{(arrow.Clicked ? "!" : "")}"));
        var gold = Meta.GoldAmount.Value + Meta.GoldNotCollected.Value;
        Assert.Equal(Streak.Model.CurrentValue, Meta.ProfileStatistics.WinStreak.Value);
        return $"level {Meta.CurrentLevel.Value}, arrows {riruvu}, moves {Meta.RemainingLevelValue.Value}, "
            + $"stars {ServiceLocator.Score?.CurrentValue}, gold {gold}, hearts {Meta.HeartsAmount.Value}, "
            + $"streak {Streak.Model.CurrentValue}, losses {Meta.ProfileStatistics.LosesTotal.Value}";
    }

    /// <summary>Records every version of a file.</summary>
    sealed class Recorder(string file, List<byte[]> versions) : Component
    {
        protected override void OnLateFrame()
        {
            App.Current.Store.Save();
            App.Current.Store.Saved.Wait();
            var version = File.ReadAllBytes(file);
            if (versions.Count == 0 || !version.SequenceEqual(versions[^1]))
                versions.Add(version);
        }
    }
}
