using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Sequence.EndElement;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;

namespace GameTests.Evenings;

/// <summary>
/// Checks the gates of the road map for a player who goes home after each level. The gate at the end of a stage opens for the stars
/// of that stage and of later levels: the player can pass it while it is closed.
/// </summary>
public sealed class GateTests : IDisposable
{
    const int LastLevel = 100, LevelsBetweenReplays = 3;

    /// <summary>The taps that win a level with 1, 2 or 3 stars. Each tap on a blocked arrow costs a star.</summary>
    static readonly string[] TapsForStars = ["", "ABCBA", "ACBA", "CBA"];

    readonly PlayedGame _game = new();

    /// <summary>The best result in each level, by its number.</summary>
    readonly int[] _stars = new int[LastLevel + 1];

    /// <summary>The level that the player had reached each time a gate opened. The first stage is open from the start.</summary>
    readonly List<int> _openedAt = [1];

    public GateTests()
    {
        LocalPublisher.Current.Advertisements.Conduct = Conduct.Unavailable;
        Data.Configs.EventSchedule.InitWithRemote("""{"Events": []}""");
        Map.Change("""
            {"RoadMapStageData": [
                {"CountLevels": 10, "PriceUnlock": 22}, {"CountLevels": 10, "PriceUnlock": 22}, {"CountLevels": 20, "PriceUnlock": 39},
                {"CountLevels": 20, "PriceUnlock": 38}, {"CountLevels": 20, "PriceUnlock": 37}, {"CountLevels": 20, "PriceUnlock": 38}]}
            """);
        // Otherwise the popups that introduce boosters would open before some levels. They are stored among the tutorials.
        foreach (var booster in Enum.GetNames<BoosterType>())
            TutorialsDataManager.MarkAsCompleted(booster);
        // Each level has 9 moves to spare, so that none is lost.
        _game.SetLevels(extraMoves: 9, [.. Enumerable.Repeat("aAbBcC", LastLevel)]);
        Data.Meta.GoldAmount.Value = 10_000;
    }

    static int Level => Data.Meta.CurrentLevel.Value;
    static RoadMapConfig Map => Data.Configs.RoadMap;

    /// <summary>
    /// The first level of the stage that was opened last, whose own gate is next. A gate opens the stage that the player has reached,
    /// and all before it.
    /// </summary>
    int GateStage => Map.GetLevelStart(_openedAt[^1]);

    /// <summary>The number of stars that open the next gate.</summary>
    int Price => Map.GetPrice(GateStage);

    /// <summary>The number of stars that the player has for the next gate.</summary>
    int Stars => _stars[GateStage..].Sum();

    /// <summary>Whether the player has passed the next gate, which is still closed.</summary>
    bool IsBeyondGate => Map.GetLevelStart(Level) > GateStage;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void APlayerWithOneStarTooFewOpensEachGateOneLevelLater()
    {
        _game.Play();
        while (Level < LastLevel)
        {
            var lastOfStage = Map.GetLevelStart(Level) + Map.GetCountCountLevels(Level) - 1;
            Win(Level, IsBeyondGate ? 1 : StarsToReach(Price - 1, Level, lastOfStage));
            if (!UIUtility.CanShowHomeScreen())
            {
                _game.GoToBoard();
                continue;
            }
            GoHome();
            if (Level % LevelsBetweenReplays == 0 && Level > Map.GetLevelStart(Level))
                ReplayLastLevel();
            _game.GoToBoard();
        }
        // The stages begin at the levels 1, 11, 21, 41, 61 and 81.
        Assert.Equal([1, 12, 22, 42, 62, 82], _openedAt);
    }

    [Fact]
    public void TwoPassedGatesOpenTogetherForThePriceOfTheLowerOne()
    {
        // The gates are above the levels 10 and 20. The first one costs 22 stars, and the player has won one in each of 21 levels.
        ComeTo(22, starsShort: 1);
        Win(22, stars: 1);
        GoHome();
        Assert.Equal([1, 23], _openedAt);
    }

    [Theory]
    [InlineData(9, "RoadMap.Stars")]
    // The gate after level 10 has been passed without enough stars.
    [InlineData(11, "RoadMap.StarsForPassedGate")]
    public void LockedLevelsGatesAndTheStarCounterExplainHowToUnlockThem(int level, string explanation)
    {
        ComeTo(level, starsShort: 4);
        Win(level, stars: 1);
        GoHome();
        _game.Driver.Run(3);
        var counter = App.Current.World.FindAll<StarsCounterComponent>()[^1];
        Assert.Equal(0, counter.Get<CanvasGroup>()!.Alpha);
        Assert.Equal($"{Stars}/{Price}", counter.Object.Find<Label>()!.Text);
        _game.Driver.Click(Block(level + 2));
        Assert.Equal(Say("RoadMap.Locked"), Explanation());
        _game.Driver.Click(App.Current.World.FindAll<Gate>()[^1]);
        Assert.Equal(Say(explanation), Explanation());

        // Scrolls until the gate, which is between the levels 10 and 11, is out of sight.
        _game.Driver.Wheel(GameDriver.MiddleOf(Block(level + 2)), level == 11 ? 4 : -6);
        Assert.Null(Explanation());
        _game.Driver.Run(1);
        Assert.Equal(1, counter.Get<CanvasGroup>()!.Alpha);
        _game.Driver.Click(counter);
        Assert.Equal(Say(explanation), Explanation());

        string? Explanation()
        {
            _game.Driver.Run(0.1f);
            return App.Current.World.Find<TooltipText>()?.Object.Find<Label>()!.Text;
        }
    }

    static LevelBlock Block(int level) => App.Current.World.FindAll<LevelBlock>().Single(block => block.Number.Text == $"{level}");

    /// <summary>Returns the stars to win in a level, so that the player has this total after the last level.</summary>
    int StarsToReach(int total, int level, int lastLevel)
    {
        // Each later level brings at least one star.
        var starsOfLaterLevels = lastLevel - level;
        return Math.Clamp(total - Stars - starsOfLaterLevels, 1, 3);
    }

    /// <summary>Starts at this level as a player whose stars are this many below the price of the first gate.</summary>
    void ComeTo(int level, int starsShort)
    {
        Data.Meta.RoadMapData.LoadWithoutWins();
        for (var won = 1; won < level; won++)
        {
            _stars[won] = StarsToReach(Price - starsShort, won, lastLevel: level - 1);
            Data.Meta.RoadMapData.TryUpdateCountStars(won, _stars[won], out _);
        }
        _game.Driver.AtLevel(level);
        _game.Play();
    }

    void Win(int level, int stars)
    {
        Assert.Equal($"drawn-{level - 1}", Data.Gameplay.PoolID);
        _stars[level] = Math.Max(_stars[level], stars);
        PlayedGame.Tap(TapsForStars[stars]);
        _game.RunUntilShown(WinScreenElement.ScreenName);
        Assert.Equal($"{Stars}/{Price}", App.Current.World.FindAll<StarsCounterComponent>()[^1].Object.Find<Label>()!.Text);
        if (IsBeyondGate && Stars >= Price)
            _openedAt.Add(Level);
    }

    void ReplayLastLevel()
    {
        _game.Driver.Run(2);
        _game.Driver.Click(Block(Level - 1));
        _game.Press<PlayLevelButtonComponent>();
        // A replay has a price.
        _game.Press<GoldButton>();
        _game.GoToBoard();
        Win(Level - 1, stars: 1);
        GoHome();
    }

    /// <summary>Goes from the win screen to the road map, and checks the gates there.</summary>
    void GoHome()
    {
        _game.Press<SquareButton>();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Driver.Run(0.5f);
        Assert.True(_game.Driver.RunUntil(static () => ServiceLocator.UI.Canvas.TakesInput));

        var gates = App.Current.World.FindAll<Gate>();
        // The gate at the end of the player's stage shows only its price if the one before it is still closed.
        string[] expected = IsBeyondGate ? [$"{Map.GetPrice(Level)}", $"{Stars}/{Price}"] : [$"{Stars}/{Price}"];
        Assert.Equal(expected, gates.Select(static gate => gate.Price.Text));
        Assert.Equal(Stars >= Price, gates[^1].Opened.Active);
    }
}
