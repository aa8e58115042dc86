using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Sound;
using Engine.Windowing;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Level.Revedo.UI;
using Kesh.Services;
using Look;
using Services;
using Services.InfiniteMovesBooster;
using Services.InfiniteMovesBooster.View;
using UI;
using UI.Components;
using UI.Components.Boosters;
using UI.Popups;
using UI.Screens;
using UI.SubPanels;

namespace GameTests.UI.Screens;

public sealed class GameScreenTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, on which only B, D and F are free at first.</summary>
    const string Board = """
        aA.bB
        cC.dD
        eE.fF
        """;

    const int Arrows = 6;

    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task MovesAreCountedDownOneByOneWithAWarningAtTheEnd()
    {
        var counter = await Begin<LevelStepsCounter>(LoseConditionType.Steps, limit: 5);
        Assert.Equal(("5", false), Seen(counter));
        _game.Tap("B");
        _game.Driver.Run(0.15f);
        Assert.Equal("5 4", Texts(counter));
        _game.Driver.Run(0.2f);
        Assert.Equal(("4", false), Seen(counter));

        // The second tap comes before the animation of the first has ended.
        _game.Tap("D");
        _game.Driver.Run(0.1f);
        _game.Tap("F");
        _game.Driver.Run(0.35f);
        Assert.Equal(("2", true), Seen(counter));

        // The counter rolls from 2 to 7 in steps of one, each in 0.3 seconds.
        _game.Conditions.GetCondition(LoseConditionType.Steps)!.AddExtraValue(5);
        _game.Driver.Run(0.75f);
        Assert.Equal("4 5", Texts(counter));
        _game.Driver.Run(0.8f);
        Assert.Equal(("7", false), Seen(counter));
    }

    [Fact]
    public async Task TheTimerShowsTheSecondsThatAMistakeCosts()
    {
        Data.Configs.Core.InitWithRemote("""{"TimeCostLockedClick": 3, "LevelRewardData": [{}]}""");
        var counter = await Begin<LevelTimeleftCounter>(LoseConditionType.Time, limit: 75);
        Assert.Equal(("01:15", false), Seen(counter));
        // The clock's next second ends in the frame of the mistake, but isn't a part of its cost.
        Data.Meta.TimerActive.Value = true;
        _game.Driver.Step(0.99f);
        _game.Tap("A");
        _game.Driver.Step();
        Assert.Equal("01:11 -3", Texts(counter));
        _game.Driver.Run(1.5f);
        Assert.Equal("01:10 -3", Texts(counter));

        Assert.True(_game.Driver.RunUntil(() => Texts(counter).StartsWith("00:10"), atMostSeconds: 70));
        Assert.False(Seen(counter).Warns);
        _game.Driver.Run(1);
        Assert.True(Seen(counter).Warns);

        // The clock ticks every two seconds while there is time left. It shows 00:00 only when the time is up.
        Assert.True(_game.Driver.RunUntil(() => Sounds().Any(static source => source.IsPlaying), atMostSeconds: 2));
        Assert.True(_game.Driver.RunUntil(() => Texts(counter).StartsWith("00:00"), atMostSeconds: 13));
        Assert.True(_game.Conditions.IsLevelLost());
        _game.Driver.Run(3);
        Assert.DoesNotContain(Sounds(), source => source.IsPlaying);
    }

    [Fact]
    public async Task TheTimeOfInfiniteMovesReplacesTheCounter()
    {
        var counter = await Begin<LevelStepsCounter>(LoseConditionType.Steps, limit: 6);
        var timer = _game.Driver.App.World.Find<InfiniteTimerView>(inactiveToo: true)!;
        Assert.False(timer.Active);
        ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.FreePopup, durationSeconds: 900);
        Assert.Equal(("15:00", ""), (Texts(timer), Texts(counter)));
        _game.Driver.Run(895);
        Assert.Equal("00:05", Texts(timer));
        _game.Driver.Run(7);
        Assert.Equal((false, "6"), (timer.Active, Texts(counter)));
    }

    [Theory]
    [InlineData(LoseConditionType.Steps, 10, "+5", 15)]
    [InlineData(LoseConditionType.Time, 60, "+30s", 89)]        // a part of a second has passed meanwhile
    public async Task MovesCanBeBoughtDuringPlayUpToALimit(LoseConditionType type, int limit, string offer, int after)
    {
        Data.Configs.AdditionalReviveConfig.Change("""
            {
                "Steps": {"CountRevives": 2, "Amount": 5, "ReviveVariants": ["All"], "RevivePrices": [100, 200]},
                "Time": {"CountRevives": 2, "Amount": 30, "ReviveVariants": ["All"], "RevivePrices": [100, 200]}
            }
            """);
        Data.Meta.CurrentLevel.Value = Data.Configs.AdditionalReviveConfig.StartLevel;
        Data.Meta.GoldAmount.Value = 1000;
        var button = await Begin<AdditionalReviveButton>(type, limit);
        Assert.Equal(offer, Texts(button));
        // A lost level has other offers, so the button does nothing then.
        Data.Gameplay.Core.GameMode = GameMode.Revive;
        _game.Driver.Click(button);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.AdditionalRevivePopup));
        Data.Gameplay.Core.GameMode = GameMode.Game;

        Buy();
        Assert.Equal((after, true, true), (_game.Conditions.GetValue(), button.Active, Data.Meta.HasSavedLevel));
        ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.FreePopup, durationSeconds: 5);
        Assert.False(button.Active);
        _game.Driver.Run(7);
        // A second purchase is the last one in a level.
        Buy();
        Assert.False(button.Active);

        void Buy()
        {
            _game.Driver.Click(button);
            _game.Driver.Run(0.5f);
            var left = button.Object.FindAbove<BaseConditionCounter>()!.Object.Find<Label>()!.Text;
            Assert.Contains(left, Texts(ServiceLocator.UI.TryGet<AdditionalRevivePopup>(ScreenNames.AdditionalRevivePopup)!));
            _game.Driver.Click(ServiceLocator.UI.Canvas.Object.Find<GoldButton>()!);
            _game.Driver.Run(0.5f);
        }
    }

    [Fact]
    public async Task TheButtonForMoreMovesIsHighlightedWhenFewAreLeft()
    {
        Data.Meta.CurrentLevel.Value = Data.Configs.AdditionalReviveConfig.StartLevel;
        var button = await Begin<AdditionalReviveButton>(LoseConditionType.Steps, limit: 5);
        _game.Tap("B");
        _game.Driver.Run(0.2f);
        Assert.Equal(1, button.Transform.LocalScale.X);
        // The button pulses when three moves are left.
        _game.Tap("D");
        _game.Driver.Run(0.2f);
        Assert.NotEqual(1, button.Transform.LocalScale.X);

        ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.FreePopup, durationSeconds: 5);
        _game.Driver.Run(1);
        Assert.Equal((false, 1), (button.Active, button.Transform.LocalScale.X));
        Assert.True(_game.Driver.RunUntil(() => button.Transform.LocalScale.X != 1));
    }

    [Fact]
    public async Task StarsDisappearFromTheRightAndReturn()
    {
        var score = LocalServiceContainer.Register<IScore>(new StarsScore());
        var stars = await Begin<StarsScoreView>(LoseConditionType.Steps, limit: 15);
        foreach (var (change, expected) in new (Action, string)[]
        {
            (() => score.Change(-1), "★★☆"),
            (() => score.Change(-1), "★☆☆"),
            (() => score.Change(-1), "★☆☆"),        // the last star can't be lost
            (() => score.Reset(), "★★★"),
        })
        {
            change();
            _game.Driver.Run(0.95f);
            Assert.Equal(expected, SeenStars());
        }

        // A bright star covers each dark one. When it is lost, it shrinks, and the dark one appears.
        string SeenStars()
        {
            var bright = stars.Object.FindAll<Star>().Where(star => star.IsLit);
            return string.Concat(bright.Select(star => star.Rect.LocalScale.X > 0.5f ? '★' : '☆'));
        }
    }

    [Fact]
    public async Task PanelsAreShownAndHiddenWithTheGameMode()
    {
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        var screen = await ServiceLocator.UI.Show<GameScreen>(ScreenNames.GameScreen);
        var top = screen.Object.Find<PauseButton>(inactiveToo: true)!.Object;
        var description = screen.Object.Find<BoosterDescriptionSubpanel>(inactiveToo: true)!;
        var seen = new List<bool> { top.IsActiveInTree };
        foreach (var mode in new[] { GameMode.Game, GameMode.Revive, GameMode.Lose, GameMode.Win, GameMode.Game })
        {
            Data.Gameplay.Core.GameMode = mode;
            _game.Driver.Run(0.3f);
            seen.Add(top.IsActiveInTree);
        }
        Assert.Equal([false, true, true, true, false, true], seen);

        screen.ShowBoosterDescription(BoosterType.Hammer);
        _game.Driver.Run(0.3f);
        Assert.Equal((false, true), (top.IsActiveInTree, description.Active));
        // Putting a booster away at once must bring the panel back too.
        screen.HideBoosterDescription();
        screen.ShowBoosterDescription(BoosterType.Hammer);
        screen.HideBoosterDescription();
        _game.Driver.Run(0.3f);
        Assert.Equal((true, false), (top.IsActiveInTree, description.Active));
        // Without a road map, no stars can be won.
        Assert.Null(screen.Object.Find<StarsScoreView>());
    }

    [Theory]
    [InlineData(ScreenNames.BuyBoosterPopup, ScreenNames.AdditionalRevivePopup)]
    [InlineData(ScreenNames.AdditionalRevivePopup, ScreenNames.BuyBoosterPopup)]
    public async Task TheTopPanelIsHiddenUntilAllPopupsWithAPriceAreClosed(string below, string above)
    {
        var top = (await Begin<PauseButton>(LoseConditionType.Steps, limit: 15)).Object;
        ServiceLocator.UI.Show(below);
        ServiceLocator.UI.Show(above);
        Assert.False(IsVisible());
        // A magnet that was pulling arrows in when the player opened the popup has finished.
        ServiceLocator.UI.TryGet<GameScreen>(ScreenNames.GameScreen)!.HideBoosterDescription();
        Assert.False(IsVisible());
        ServiceLocator.UI.Hide(below);
        Assert.False(IsVisible());
        ServiceLocator.UI.Hide(above);
        Assert.True(IsVisible());

        bool IsVisible()
        {
            _game.Driver.Run(0.5f);
            return top.IsActiveInTree;
        }
    }

    [Fact]
    public async Task TheBoardDoesNotAppearWhereTheTopPanelWasBeforeTheLevelIsWon()
    {
        await Begin<TopSubpanel>(LoseConditionType.Steps, limit: 15);
        var curtains = CountCurtains();
        ServiceLocator.UI.Show(ScreenNames.BuyBoosterPopup);
        Assert.Equal(curtains, CountCurtains());
        // A magnet that was pulling in the last arrows when the player opened the popup has finished.
        Data.Gameplay.Core.GameMode = GameMode.Win;
        Assert.Equal(0, CountCurtains());

        int CountCurtains()
        {
            _game.Driver.Run(0.5f);
            return _game.Driver.App.World.FindAll<Curtain>().Count;
        }
    }

    [Fact]
    public async Task EscapePausesAndResumesTheLevel()
    {
        await Begin<TopSubpanel>(LoseConditionType.Steps, limit: 15);
        foreach (var isPaused in new[] { true, false })
        {
            _game.Driver.Press(Key.Escape);
            _game.Driver.Run(0.5f);
            Assert.Equal(isPaused, ServiceLocator.UI.IsShown(ScreenNames.PauseScreen2));
        }
    }

    /// <summary>Starts the level with a limit of moves or seconds, and returns a part of its screen.</summary>
    async Task<T> Begin<T>(LoseConditionType condition, int limit) where T : Component
    {
        // A level has a move for each arrow, and its value adds to them.
        _game.Play(Board, condition, value: condition == LoseConditionType.Steps ? limit - Arrows : limit);
        var screen = await ServiceLocator.UI.Show<GameScreen>(ScreenNames.GameScreen);
        _game.Driver.Run(0.5f);
        return screen.Object.Find<T>()!;
    }

    IReadOnlyList<SoundSource> Sounds() => _game.Driver.App.World.FindAll<SoundSource>();

    static string Texts(UiComponent counter) => string.Join(' ', counter.Object.FindAll<Label>().Select(label => label.Text));

    static (string Text, bool Warns) Seen(UiComponent counter) => (Texts(counter), Surface.Below(counter.Object.Find<Label>()!).IsColored);
}
