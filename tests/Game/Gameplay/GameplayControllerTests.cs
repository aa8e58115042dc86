using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Level.Revedo.UI;
using Look;
using Services;
using UI;
using UI.Components;
using UI.Components.Boosters;
using UI.Screens;

namespace GameTests.Gameplay;

public sealed class GameplayControllerTests : IDisposable
{
    /// <summary>Six arrows in a row, with a move for each. Only F is free at first, and each one frees that before it.</summary>
    const string Level = "aAbBcCdDeEfF";

    /// <summary>Taps that lose the level: A to D are blocked, and F and E leave with the last two moves.</summary>
    const string Mistakes = "ABCDFE";

    readonly PlayedGame _game = new();

    public GameplayControllerTests()
    {
        Meta.CurrentLevel.Value = 7;
        Data.Configs.LevelReviveConfig.InitWithRemote(
            """{"CountRevives": 2, "RevivePrices": [100, 300], "ReviveVariants": ["All"], "ExtraSteps": {"GoldValue": 2, "AdsValue": 1}}""");
        Data.Configs.AdditionalReviveConfig.Change("""{"Steps": {"CountRevives": 1, "Amount": 5, "ReviveVariants": ["All"], "RevivePrices": [100]}}""");
        _game.SetLevels(extraMoves: 0, Level);
    }

    static Meta Meta => Data.Meta;
    static int Moves => ServiceLocator.LoseConditionsController.GetValue();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void MovesCanBeBoughtUntilTheLimitOfTheLevel()
    {
        _game.Play();
        var gold = Meta.GoldAmount.Value;
        Assert.Equal((true, false), CountersSeen());
        PlayedGame.Tap(Mistakes);
        _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
        _game.Driver.Run(0.5f);
        Assert.Equal((false, true), CountersSeen());
        _game.Press<GoldButton>();
        Assert.Equal((true, false), CountersSeen());
        // The price of the first revive.
        gold -= 100;
        Assert.Equal((2, 3, gold, 1), (Moves, ServiceLocator.Score!.CurrentValue, Meta.GoldAmount.Value, Meta.ReviveCount.Value));

        PlayedGame.Tap("DC");
        // The player can revive with a video even if they have just watched another one.
        Meta.LastRewardedShownTime.Value = App.UtcNow;
        _game.Press<AdRewardButton>();
        Assert.True(_game.Driver.RunUntil(() => Moves > 0, atMostSeconds: 60));
        Assert.Equal((1, gold, 2), (Moves, Meta.GoldAmount.Value, Meta.ReviveCount.Value));

        // Uses the last move while A is left. There is no third revive, so the level is lost and begins again, with six moves.
        PlayedGame.Tap("B");
        Assert.True(_game.Driver.RunUntil(() => Moves == 6));
        Assert.Equal((7, 0), (Meta.CurrentLevel.Value, Meta.ReviveCount.Value));
        Assert.Empty(_game.Errors);

        static (bool AreMoves, bool AreCoins) CountersSeen() =>
            (App.Current.World.Find<LevelStepsCounter>() != null, App.Current.World.Find<CoinsCounterComponent>() != null);
    }

    [Fact]
    public void AShortMessageDoesNotDelayTheLoseScreen()
    {
        _game.Play();
        WarningScreen.Tell("Purchase.Late").Forget();
        PlayedGame.Tap(Mistakes);
        Assert.True(_game.Driver.RunUntil(static () => ServiceLocator.UI.IsShown(ScreenNames.LoseLevelStepsScreen), atMostSeconds: 1));
    }

    [Fact]
    public void ARevivePaidForAddsMovesEvenIfTheConfiguredLimitHasChanged()
    {
        _game.Play();
        PlayedGame.Tap(Mistakes);
        _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
        Data.Configs.Levels.GetAllLevelData()[0].LoseCondition = LoseConditionType.Time;
        _game.Press<GoldButton>();
        Assert.Equal(2, Moves);
    }

    [Fact]
    public void TheLoseScreenCountsOnlyTheArrowsLeftOnAResumedBoard()
    {
        _game.Play();
        PlayedGame.Tap("FE");
        Data.Gameplay.Core.ExitGame(restart: false);
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.GoToBoard();
        PlayedGame.Tap("ABCD");
        _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
        Assert.Contains(ServiceLocator.UI.Canvas.Object.FindAll<Label>(), static label => label.Text == Say("Lose.Left.Few", 3));
    }

    /// <summary>The lose screen appears only when the last arrow has stopped moving.</summary>
    [Fact]
    public void LeavingALostLevelEarlyCostsOneHeartAndRestartsIt()
    {
        _game.Play();
        var hearts = Meta.HeartsAmount.Value;
        PlayedGame.Tap(Mistakes);
        Data.Gameplay.Core.ExitGame(restart: false);
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.GoToBoard();
        Assert.Equal((hearts - 1, 6, 6), (Meta.HeartsAmount.Value, Moves, PlayedGame.Board.RiruvuLeft));
    }

    [Fact]
    public void GivingUpMustBeConfirmed()
    {
        _game.Play();
        var hearts = Meta.HeartsAmount.Value;
        PlayedGame.Tap(Mistakes);
        _game.Press<CloseButton>();
        _game.Press(Say("Confirm.KeepPlaying"));
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.LoseLevelStepsScreen));

        _game.Press<CloseButton>();
        _game.Press(Say("Confirm.GiveUp"));
        Assert.True(_game.Driver.RunUntil(() => Meta.HeartsAmount.Value == hearts - 1));
        _game.GoToBoard();
        Assert.Equal(6, Moves);
    }

    [Fact]
    public void RevivingAfterTheLastArrowHasLeftWinsTheLevel()
    {
        _game.Play();
        PlayedGame.Tap(Mistakes);
        _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
        // The last arrows leave while the lose screen is open. It would block a click, but Tap calls the arrows directly.
        PlayedGame.Tap("DCBA");
        _game.Press<GoldButton>();
        Assert.Equal(ScreenNames.WinScreen2, _game.RunUntilShown(ScreenNames.WinScreen2));
        // Only a level won without a revive counts as perfect.
        Assert.Equal(Say("Win.WellDone"), Assert.Single(App.Current.World.FindAll<Headline>()).Text);
        _game.GoToBoard();
        Assert.Equal(6, PlayedGame.Board.Revedo.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoosterUsedAtTheLastMomentPreventsTheLoss(bool byMagnet)
    {
        // The magnet and the button that sells five moves are unlocked by this level.
        Meta.CurrentLevel.Value = 14;
        _game.Play();
        PlayedGame.Tap(Mistakes);
        if (byMagnet)
        {
            // Removes all four arrows that are left.
            Press(BoosterType.Magnet);
        }
        else
        {
            _game.Driver.Click(App.Current.World.Find<AdditionalReviveButton>()!);
            _game.Press<GoldButton>();
            Assert.Equal((5, ScreenNames.GameScreen), (Moves, ServiceLocator.UI.TopPanelName));
            PlayedGame.Tap("DCBA");
        }
        Assert.Equal(ScreenNames.WinScreen2, _game.RunUntilShown(ScreenNames.WinScreen2, ScreenNames.LoseLevelStepsScreen));
    }

    /// <summary>Players may press a booster before they notice that they have lost.</summary>
    [Theory]
    [InlineData(BoosterType.Hint, 0)]
    [InlineData(BoosterType.Hint, 1)]       // the last move takes the arrow that is highlighted
    [InlineData(BoosterType.Guidelines, 0)]
    [InlineData(BoosterType.Hammer, 0)]
    [InlineData(BoosterType.Magnet, 0)]
    public void ABoosterThatCannotSaveALostLevelCostsNothing(BoosterType type, int movesLeft)
    {
        // All boosters are unlocked by this level.
        Meta.CurrentLevel.Value = 40;
        _game.Play();
        Press(BoosterType.Hint);
        _game.Driver.Run(1);
        ServiceLocator.LoseConditionsController.GetCondition(LoseConditionType.Steps)!.AddExtraValue(movesLeft - 1);
        PlayedGame.Tap("ABCDE");
        var amount = Data.Boosters.GetData(type).Amount;
        Press(type);
        _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen);
        Assert.Equal((0, amount), (Moves, Data.Boosters.GetData(type).Amount));
    }

    /// <summary>The time runs out while the player chooses an arrow for the hammer.</summary>
    [Theory]
    [InlineData("FEDCB", true)]
    [InlineData("FEDC", false)]
    public void OnlyAHammerThatCanWinTheLevelStaysSelectedWhenTheTimeIsUp(string taps, bool stays)
    {
        Meta.CurrentLevel.Value = 40;
        Data.Configs.Levels.GetAllLevelData()[0].LoseCondition = LoseConditionType.Time;
        _game.Play();
        ServiceLocator.LoseConditionsController.GetCondition(LoseConditionType.Time)!.AddExtraValue(3);
        PlayedGame.Tap(taps);
        Press(BoosterType.Hammer);
        _game.Driver.Run(5);
        Assert.Equal((stays, !stays), (ServiceLocator.BoosterHammer!.IsWaitArrow, ServiceLocator.UI.IsShown(ScreenNames.LoseLevelTimeScreen)));
    }

    [Fact]
    public void NoMovesAreSoldForALevelThatAMagnetHasWon()
    {
        Meta.CurrentLevel.Value = 14;
        _game.Play();
        PlayedGame.Tap("FE");
        Press(BoosterType.Magnet);
        _game.Driver.Click(App.Current.World.Find<AdditionalReviveButton>()!);
        Assert.Equal(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
    }

    [Fact]
    public void TheFirstInfiniteMovesAreFree()
    {
        Meta.UseFirstInfiniteBooster.Value = false;
        // The moves of an earlier revive, which must not be added again.
        Data.Gameplay.ReviveValue = 40;
        _game.Play();
        PlayedGame.Tap(Mistakes);
        _game.RunUntilShown(ScreenNames.GiftInfiniteMovesScreen);
        _game.Press(Say("Gift.Take"));
        Assert.True(_game.Driver.RunUntil(() => Data.Gameplay.Core.GameMode == GameMode.Game && Meta.UseFirstInfiniteBooster.Value));
        PlayedGame.Tap("DCB");
        // The level continues with a move for each arrow that was left, and these taps cost none.
        Assert.Equal((4, true), (Moves, ServiceLocator.InfiniteMovesService.IsActive));
        PlayedGame.Tap("A");
        Assert.Equal(ScreenNames.WinScreen2, _game.RunUntilShown(ScreenNames.WinScreen2));
    }

    [Fact]
    public void AGiftWithoutTimeIsNotOffered()
    {
        Meta.UseFirstInfiniteBooster.Value = false;
        Data.Configs.Boosters.Change("""{"InfiniteMovesData": {"Enable": true, "GiftDurationSeconds": 0}}""");
        _game.Play();
        PlayedGame.Tap(Mistakes);
        Assert.Equal(ScreenNames.LoseLevelStepsScreen, _game.RunUntilShown(ScreenNames.LoseLevelStepsScreen, ScreenNames.GiftInfiniteMovesScreen));
    }

    void Press(BoosterType type) => _game.Driver.Click(App.Current.World.FindAll<BoosterButton>().Single(button => button.BoosterType == type));
}
