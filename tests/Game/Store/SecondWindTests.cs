using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Windowing;
using Gameplay.Level;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI;

namespace GameTests.Store;

/// <summary>Tests the offer on the lose screen, which adds moves or time to the level that was just lost.</summary>
public sealed class SecondWindTests : IDisposable
{
    const string Offer = "second_wind";

    /// <summary>The offer contains 500 coins and 15 moves, of which 5 cost 200 coins.</summary>
    const int CoinsInOffer = 500, PriceOfMovesInOffer = 600;

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");

    static int RiruvuLeft => PlayedGame.Board.Revedo.Count(static arrow => !arrow.Collected);

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    // 5 moves are worth 30 seconds.
    [InlineData("Steps", 15)]
    [InlineData("Time", 90)]
    // With a road map, such a level is lost by moves instead.
    [InlineData("Stars", 15)]
    public void TheOfferRevivesAtOnce(string condition, int left)
    {
        using var game = Lose(condition);
        Buy(Offer, Conduct.AtOnce);
        Assert.True(game.Driver.RunUntil(() => !ServiceLocator.UI.IsShown(LoseScreen(condition)), atMostSeconds: 1));
        Assert.Equal((left, 1), (Data.Meta.RemainingLevelValue.Value, RiruvuLeft));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("Steps", "+15", true)]
    [InlineData("Time", "+90", false)]
    public void TheOfferStaysOnTheLoseScreenAfterAnotherPurchase(string condition, string moves, bool isDark)
    {
        using var game = Lose(condition);
        Theme.Set(isDark);
        Buy("gold_handful", Conduct.AtOnce);
        game.Driver.Run(1);
        using var shot = game.Driver.Shot();
        shot.Save($"store/second wind {condition}");
        Assert.Contains(game.Driver.App.World.FindAll<Label>(), label => label.Text == moves);

        // The button of the offer shows its price.
        game.Press(ServiceLocator.PurchaseService.GetLocalisedPrice("second_wind"));
        game.Driver.Run(1);
        Assert.False(ServiceLocator.UI.IsShown(LoseScreen(condition)));
    }

    [Theory]
    // The level gets its full limit again: one move for each arrow that is left.
    [InlineData("infinite_moves", 1)]
    [InlineData("gold_handful", 0)]
    public void OtherProductsReviveOnlyIfTheyGiveMoves(string product, int moves)
    {
        using var game = Lose("Steps");
        Buy(product, Conduct.AtOnce);
        game.Driver.Run(1);
        Assert.Equal((moves, moves == 0), (Data.Meta.RemainingLevelValue.Value, ServiceLocator.UI.IsShown(ScreenNames.LoseLevelStepsScreen)));
    }

    /// <summary>The payment is completed while the game is closed.</summary>
    [Fact]
    public void ALatePaymentRevivesTheLevelAfterARestart()
    {
        using (var game = Lose("Steps"))
        {
            Buy(Offer, Conduct.Deferred);
            game.Driver.Run(1);
        }
        using var next = Begin("Steps");
        // Waits for at least as long as the game takes to fade in.
        next.Driver.Run(0.2f);
        next.Play();
        Assert.Equal((15, 1), (Data.Meta.RemainingLevelValue.Value, RiruvuLeft));
    }

    [Fact]
    public void ALatePaymentClosesTheQuestionWhetherToGiveUp()
    {
        using var game = Lose("Steps");
        game.Driver.Press(Key.Escape);
        Assert.Equal(ScreenNames.ConfirmLosingPopup, ServiceLocator.UI.TopPanelName);
        Buy(Offer, Conduct.AtOnce);
        game.Driver.Run(1);
        Assert.Equal((15, ScreenNames.GameScreen), (Data.Meta.RemainingLevelValue.Value, ServiceLocator.UI.TopPanelName));
    }

    /// <summary>The payment is completed after the last move, while the player has opened another screen.</summary>
    [Fact]
    public void ALatePaymentSavesTheLevelBeforeTheLoseScreenOpens()
    {
        using var game = Begin("Steps");
        game.Play();
        PlayedGame.Tap("CAB");
        ServiceLocator.UI.Show(ScreenNames.PauseScreen2);
        game.Driver.Run(1);
        Buy(Offer, Conduct.AtOnce);
        game.Driver.Run(1);
        ServiceLocator.UI.Hide(ScreenNames.PauseScreen2);
        game.Driver.Run(1);
        Assert.Equal((15, ScreenNames.GameScreen), (Data.Meta.RemainingLevelValue.Value, ServiceLocator.UI.TopPanelName));
    }

    /// <summary>The payment is completed at the start of the level, or when it has been lost and is about to restart.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("CAB")]
    public void WithoutALevelToContinueTheOfferGivesGoldInsteadOfMoves(string taps)
    {
        using var game = Begin("Steps");
        Data.Configs.LevelReviveConfig.Change("""{"CountRevives": 0}""");
        game.Play();
        PlayedGame.Tap(taps);
        game.Driver.Run(0.7f);
        var gold = Data.Meta.GoldAmount.Value;
        Buy(Offer, Conduct.AtOnce);
        game.Driver.Run(1);
        Assert.Equal(CoinsInOffer + PriceOfMovesInOffer, Data.Meta.GoldAmount.Value - gold);
    }

    static string LoseScreen(string condition) => condition == "Time" ? ScreenNames.LoseLevelTimeScreen : ScreenNames.LoseLevelStepsScreen;

    static void Buy(string product, Conduct conduct)
    {
        LocalPublisher.Current.Shop.Conduct = conduct;
        Assert.True(ServiceLocator.PurchaseService.PurchaseProduct(product, null));
    }

    /// <summary>Plays until the level is lost with one arrow left.</summary>
    PlayedGame Lose(string condition)
    {
        var game = Begin(condition);
        // The lose screen has the offer from this level on.
        Data.Meta.CurrentLevel.Value = Data.Configs.Core.LoseScreenOfferStartLevel;
        game.Play();
        // The limit of the level in play stays, whatever the list of levels says meanwhile.
        Data.Configs.Levels.GetAllLevelData()[0].LoseCondition = LoseConditionType.Stars;
        // The tap on A is wasted, as B still blocks it. Then A has no move left, or its time runs out.
        PlayedGame.Tap("CAB");
        Assert.Equal(LoseScreen(condition), game.RunUntilShown(LoseScreen(condition)));
        game.Driver.Run(1);
        return game;
    }

    PlayedGame Begin(string condition)
    {
        var game = new PlayedGame(_folder.FullName);
        // The level has 5 seconds, or one move for each arrow.
        game.SetLevels($"\"LoseCondition\": \"{condition}\", \"Value\": {(condition == "Time" ? 5 : 0)}", "aAbBcC");
        // Enables revives again, which PlayedGame has disabled.
        Data.Configs.LevelReviveConfig.InitWithRemote("""
            {"EnableOfferRevive": true, "CountRevives": 3, "RevivePrices": [200], "ExtraSteps": {"GoldValue": 5}, "ExtraSeconds": {"GoldValue": 30}}
            """);
        Data.Configs.Purchase.SetAmounts(Offer, 15, CoinsInOffer);
        Data.Configs.Offers.InitWithRemote($$"""{"Offers": [{"Placement": "LoseScreen", "ItemsList": [{"ItemId": "{{Offer}}"}]}]}""");
        Data.Purchases.OfferStates["LoseScreen"] = Data.Purchases.OfferStates["LoseScreen"] with { CurrentItemId = Offer };
        return game;
    }
}
