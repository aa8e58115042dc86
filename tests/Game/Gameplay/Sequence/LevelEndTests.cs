using DataStorage;
using Engine.Tasks;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Sequence;
using Kesh.Services;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using PelkoWinStreak;
using Services;
using UI;
using UI.Screens;

namespace GameTests.Gameplay.Sequence;

public sealed class LevelEndTests : IDisposable
{
    // Capitals are the heads of arrows. Only B and D are free at first.
    const string Level = """
        aAbB
        cCdD
        """;

    readonly PlayedGame _game = new();
    readonly List<JObject> _reports = [];

    public LevelEndTests()
    {
        // The home screen is available from level 5 on, and so is the win streak.
        Meta.CurrentLevel.Value = 7;
        Data.Configs.WinStreakConfig.InitWithRemote("""{"Enabled": true}""");
        _game.SetLevels(extraMoves: 1, Level, "aAbBcC");
        LocalPublisher.Current.Events.Written += line => _reports.Add(JObject.Parse(line));
    }

    static Meta Meta => Data.Meta;
    static ProfileStatistics Statistics => Meta.ProfileStatistics;
    static WinStreak Streak => GlobalServiceContainer.Get<WinStreak>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AWinIsSavedAndLeadsToTheNextLevel()
    {
        _game.Play();
        var gold = Meta.GoldAmount.Value;
        // The first tap, on the blocked A, costs a star. A normal level gives 20 coins.
        PlayedGame.Tap("ABAD");
        ServiceLocator.BoosterGuideLines.Switch();
        // The hint is at C, the last arrow.
        ServiceLocator.BoosterHint.ShowNext();
        PlayedGame.Tap("C");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        Assert.Equal((8, 2, 1), (Meta.CurrentLevel.Value, Meta.RoadMapData.GetCountStars(7), Streak.Model.CurrentValue));
        Assert.Equal((1, 1, 1), (Statistics.WinStreak.Value, Statistics.BestWinStreak.Value, Statistics.History[^1].WinsCount));
        Assert.Equal((20, gold, false), (Meta.GoldNotCollected.Value, Meta.GoldAmount.Value, Meta.HasSavedLevel));
        var reports = _reports.Select(static report => (string)report["event"]!).Where(static name => name is "level_completed" or "stars_income");
        Assert.Equal(["level_completed", "stars_income"], reports);

        ServiceLocator.UI.Hide(ScreenNames.WinScreen2);
        Assert.Equal(ScreenNames.GameScreen, _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen));
        Assert.Equal((3, gold + 20), (PlayedGame.Board.Revedo.Count, Meta.GoldAmount.Value));
        // The guide lines cost a booster again.
        Assert.True(ServiceLocator.BoosterGuideLines.Switch());
        // A second hint would let the arrow of the first one fly. The first was in the level before, so all arrows must stay.
        ServiceLocator.BoosterHint.ShowNext();
        Assert.DoesNotContain(PlayedGame.Board.Revedo, static arrow => arrow.Collected);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void ScreensOpenAtTheEndOfALevelAreClosedInTheNext()
    {
        _game.Play();
        ServiceLocator.UI.Show(ScreenNames.PauseScreen2);
        ServiceLocator.UI.Show(ScreenNames.ConfirmRestartPopup);
        PlayedGame.Tap("BADC");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        _game.GoToBoard();
        Assert.Equal((ScreenNames.GameScreen, false), (ServiceLocator.UI.TopPanelName, ServiceLocator.UI.IsShown(ScreenNames.ConfirmRestartPopup)));
    }

    /// <summary>The hammer strikes while the dots disappear after the win.</summary>
    [Fact]
    public void NoDotsAreLeftBehindTheWinScreenWhenTheHammerTakesTheLastArrow()
    {
        _game.Play();
        PlayedGame.Tap("BAD");
        new HammerBoosterController().TryUse(default).SuccessTask.Forget();
        ServiceLocator.BoosterHammer!.SetArrowClicked(PlayedGame.Board.Revedo[2], default);
        _game.RunUntilShown(ScreenNames.WinScreen2);
        Assert.All(ServiceLocator.DotsController.Dots, static dot => Assert.InRange(dot.Transform.LocalScale.X, 0, 0.01f));
    }

    [Fact]
    public void TheHomeScreenCanBeChosenAfterAWin()
    {
        _game.Play();
        PlayedGame.Tap("BADC");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        ServiceLocator.UI.TryGet<WinScreen>(ScreenNames.WinScreen2)!.OnClose += () => Meta.ForceShowHomeScreen = true;
        ServiceLocator.UI.Hide(ScreenNames.WinScreen2);
        Assert.Equal(ScreenNames.HomeScreen, _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen));
    }

    [Theory]
    [InlineData("lost", 2, 1, true)]
    [InlineData("lost", 1, 0, false)]
    [InlineData("restarted", 2, 1, true)]
    [InlineData("restarted", 1, 0, true, false)]        // hearts are also counted while they are switched off
    [InlineData("restarted", 1, 1, true, true, true)]   // unlimited hearts aren't spent
    [InlineData("left", 2, 1, false)]
    public void ALostLevelCostsAHeartAndRestarts(
        string end, int hearts, int heartsLeft, bool isReplayed, bool areHeartsEnabled = true, bool areHeartsUnlimited = false)
    {
        _game.Play();
        if (areHeartsUnlimited)
            ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromHours(1));
        Meta.HeartsAmount.Value = hearts;
        if (!areHeartsEnabled)
            Data.Configs.Heart.InitWithRemote("""{"EnableHearts": false}""");
        Streak.AddOneWinStreak();
        PlayedGame.Tap("B");
        if (end == "lost")
        {
            Data.Gameplay.Core.OnLoseNoMoves();
            _game.Driver.RunUntil(static () => !ServiceLocator.UI.IsShown(ScreenNames.GameScreen));
        }
        else
            Data.Gameplay.Core.ExitGame(restart: end == "restarted");

        var next = _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen);
        Assert.Equal(isReplayed ? ScreenNames.GameScreen : ScreenNames.HomeScreen, next);
        Assert.Equal((heartsLeft, 0, end == "left" ? 0 : 1), (Meta.HeartsAmount.Value, Streak.Model.CurrentValue, Meta.CurrentLevelRestarts.Value));
        Assert.Equal(Meta.CurrentLevelRestarts.Value, Statistics.LosesTotal.Value);
        Assert.Equal(end == "left", Meta.HasSavedLevel);
        // The level has five moves, and B took one.
        var report = _reports.Single(static report => (string)report["event"]! == "level_failed");
        Assert.Equal(4, (int)JObject.Parse((string)report["extra1"]!)["moves_at_finish"]!);
        Assert.Equal(areHeartsEnabled && heartsLeft == 0, ServiceLocator.UI.IsShown(ScreenNames.BuyHeartPopup));

        // After going home, the player must find the board unchanged. Unlike the play button, GoToBoard needs no heart.
        _game.GoToBoard();
        var riruvu = PlayedGame.Board.Revedo.Where(static arrow => !arrow.Collected).ToArray();
        Assert.Equal((end == "left" ? 3 : 4, heartsLeft), (riruvu.Length, Meta.HeartsAmount.Value));
        // Each arrow has a picture of its own.
        Assert.All(riruvu, static arrow => Assert.Same(arrow, PlayedGame.Board.GetView(arrow)?.Arrow));
    }

    [Fact]
    public void AProtectedStreakIsKeptInTheProfile()
    {
        _game.Play();
        Streak.AddOneWinStreak();
        Statistics.AddOneWinStreak();
        Streak.Protections = 1;
        foreach (var streak in (int[])[1, 0])
        {
            Data.Gameplay.Core.ExitGame(restart: true);
            Assert.Equal((streak, streak), (Streak.Model.CurrentValue, Statistics.WinStreak.Value));
            _game.Driver.Step();
            _game.GoToBoard();
        }
    }

    [Fact]
    public void ThePlayerCanRetryAfterAnErrorBetweenLevels()
    {
        _game.Play();
        var guidelines = ServiceLocator.BoosterGuideLines;
        GlobalServiceContainer.Register<IGuideLinesController>(new BrokenGuideLines());
        Data.Gameplay.Core.ExitGame(restart: true);
        Assert.Contains(_game.Errors, static error => error.StartsWith("LoseGameSequence, RestartElement"));
        GlobalServiceContainer.Register(guidelines);
        ServiceLocator.UI.Hide(_game.RunUntilShown(ScreenNames.NoLevelPopup));
        _game.GoToBoard();
        Assert.Equal(4, PlayedGame.Board.RiruvuLeft);
    }

    [Fact]
    public void ARevivedLevelContinuesWithMoreMoves()
    {
        _game.Play();
        Data.Gameplay.ReviveValue = 3;
        for (var revives = 0; revives < 2; revives++)
            new ReviveGameSequence().Start();
        // One move for each of four arrows, one from the level, and three from each revive.
        Assert.Equal(4 + 1 + 2 * 3, ServiceLocator.LoseConditionsController.GetValue());
        Assert.Equal((2, 2), (Meta.CurrentLevelRevives.Value, Meta.Analytics.LevelReviveCount.Value));
        PlayedGame.Tap("BADC");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        Assert.Equal((0, 0), (Meta.CurrentLevelRevives.Value, Meta.Analytics.LevelReviveCount.Value));
    }

    [Fact]
    public void AnImprovedReplayGivesStarsButNoNextLevel()
    {
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        // The fourth level was won with one star on the second board, and is played again.
        Meta.RoadMapData.ResetLevelBlocksData();
        Meta.RoadMapData.SetCurrentLevelData(4, loopedIndex: 1, poolOrder: 0, LevelSource.UsualLevels);
        Meta.RoadMapData.TryUpdateCountStars(4, 1, out _);
        Meta.RoadMapData.SetCurrentLevel(4);
        var index = Meta.CurrentLevelIndex.Value;
        _game.GoToBoard();
        PlayedGame.Tap("CBA");
        _game.RunUntilShown(ScreenNames.WinScreen2);
        Assert.Equal((7, index, 3), (Meta.CurrentLevel.Value, Meta.CurrentLevelIndex.Value, Meta.RoadMapData.GetCountStars(4)));
        Assert.Equal(new(ShowAnimationAfterWin: true, IsReplayLevel: true, LastPlayedLevel: 4, AppendStars: 2), Data.Gameplay.LevelCompleteData);
        // The report holds the stars from before the replay.
        Assert.Equal(1, (int)_reports.Single(static report => (string)report["event"]! == "level_extra_completed")["number"]!);
    }

    sealed class BrokenGuideLines : IGuideLinesController
    {
        public bool Activated => false;

        public bool Switch() => false;
        public void Clear() => throw new InvalidDataException("broken");
    }
}
