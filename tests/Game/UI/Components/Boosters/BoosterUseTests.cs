using System.Numerics;
using DataStorage;
using Driver;
using Engine.Drawing;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Kesh.Services;
using Look;
using Services;
using UI;
using UI.Components;
using UI.Components.Boosters;
using UI.Popups;
using UI.Screens;
using static Gameplay.Configs.BoosterType;

namespace GameTests.UI.Components.Boosters;

/// <summary>Checks the effect of each booster, and what it costs.</summary>
public sealed class BoosterUseTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, on which A is blocked by B, and the others are free.</summary>
    const string Free = """
        aA.b...
        ...b.cC
        ...B...
        """;

    const string Deadlock = "aABb";

    /// <summary>The seconds after which all arrows that left the board are out of sight.</summary>
    const float LongEnough = 9;

    /// <summary>The seconds after a press within which another press on the same booster is ignored.</summary>
    const float RepeatSeconds = 0.85f;

    readonly BoardGame _game = new(1080, 1920);
    GameScreen _screen = null!;

    public void Dispose() => _game.Dispose();

    string RiruvuLeft => string.Concat(_game.Board.Revedo.Index().Where(static arrow => !arrow.Item.Collected).Select(static arrow => (char)('A' + arrow.Index)));

    [Theory]
    [InlineData("one is free", Hint, 3, Free, "", 2, 0, "ABC")]
    // The second hint first taps the arrow that the first one has shown.
    [InlineData("the one shown before is still there", Hint, 3, Free, "press", 1, 1, "AC")]
    [InlineData("none is free", Hint, 3, Deadlock, "", 3, 0, "AB")]
    [InlineData("the first time", Guidelines, 1, Free, "", 0, 0, "ABC")]
    [InlineData("free from then on", Guidelines, 1, Free, "press, press", 0, 0, "ABC")]
    [InlineData("a blocked one is struck", Hammer, 3, Free, "strike A", 2, 0, "BC")]
    [InlineData("the tap misses", Hammer, 3, Free, "miss", 3, 0, "ABC")]
    [InlineData("put away by its button", Hammer, 3, Free, "press", 3, 0, "ABC")]
    [InlineData("put away and taken up again", Hammer, 3, Free, "press, press, strike B", 2, 0, "AC")]
    [InlineData("put away by its description", Hammer, 3, Free, "close", 3, 0, "ABC")]
    [InlineData("the nearest is flying off", Hammer, 3, Free, "tap B, strike B", 3, 1, "AC")]
    [InlineData("it takes all", Magnet, 3, Free, "", 2, 0, "")]
    [InlineData("cancelled too late", Magnet, 3, Free, "press", 2, 0, "")]
    [InlineData("nothing is left for the hammer", Magnet, 3, Free, "press, hammer", 2, 0, "")]
    public async Task OnlySuccessfulUsesCostABooster(string _, BoosterType type, int amount, string board, string actions, int amountLeft, int movesSpent, string riruvuLeft)
    {
        await Begin(board, type, amount);
        var moves = _game.Conditions.GetValue();
        Press(type);
        foreach (var action in actions.Split(", "))
            Do(action, type);
        _game.Driver.Run(LongEnough);

        Assert.Equal((amountLeft, amount - amountLeft), (Data.Boosters.GetData(type).Amount, CountOf(type)));
        Assert.Equal((riruvuLeft, movesSpent), (RiruvuLeft, moves - _game.Conditions.GetValue()));
        Assert.Equal(riruvuLeft.Length, _game.Board.AllViews.Count());
        Assert.Equal((None, false), (Data.Gameplay.BoosterState.Booster, Data.Gameplay.BoosterState.IsBoosterUsing));
        Assert.All(_screen.BoosterPanel.Buttons, static button => Assert.True(button.Object.Find<BoosterSlot>() is { Interactable: true, Ring.Active: false }));
        Assert.Equal(riruvuLeft == "" ? ["won"] : [], _game.Ends);
    }

    [Theory]
    [InlineData(Hint)]
    [InlineData(Guidelines)]
    [InlineData(Hammer)]
    public async Task EachPressCountsUnlessItRepeatsTheLast(BoosterType type)
    {
        await Begin(Free, type, 3);
        // Impatient players press four times a second, and unsteady hands take up to 0.8 seconds for a double click.
        foreach (var (seconds, counts) in ((float, bool)[])[(1, true), (0.25f, false), (0.25f, false), (0.25f, false), (0.9f, true), (0.8f, false), (0.9f, true)])
            Assert.Equal(counts, IsAnsweredAfter(seconds, type));
    }

    /// <summary>Some people press in a steady rhythm, without a pause that is long enough to count.</summary>
    [Theory]
    [InlineData(Hint, new[] { true, false, false, false, false, false, true, false })]
    [InlineData(Guidelines, new[] { true, false, true, false, true, false, true, false })]
    // The hammer is put away soon, but not taken up again so soon.
    [InlineData(Hammer, new[] { true, false, true, false, false, false, false, false, true })]
    public async Task ASteadyRhythmIsAnsweredNowAndThen(BoosterType type, bool[] answers)
    {
        await Begin(Free, type, 3);
        Assert.All(answers, answer => Assert.Equal(answer, IsAnsweredAfter(0.7f, type)));
    }

    /// <summary>Quick presses can be a habit for two seconds, but not for much longer.</summary>
    [Theory]
    [InlineData(Guidelines)]
    [InlineData(Hammer)]
    public async Task QuickPressesThatCostNothingAreAnsweredAfterAWhile(BoosterType type)
    {
        await Begin(Free, type, 3);
        Press(type);
        var ignored = Enumerable.Range(0, 20).TakeWhile(_ => !IsAnsweredAfter(0.25f, type)).Count();
        Assert.InRange(ignored * 0.25f, 2, 2.5f);
    }

    [Fact]
    public async Task ATapOnTheBoardBetweenTwoHintsMakesBothCount()
    {
        await Begin(Free, Hint, 3);
        for (var hint = 0; hint < 3; hint++)
        {
            Press(Hint);
            _game.Driver.Run(0.35f * RepeatSeconds);
            _game.Driver.Click(new Vector2(540, 960));
            _game.Driver.Run(0.35f * RepeatSeconds);
        }
        Assert.Equal(0, Data.Boosters.GetData(Hint).Amount);
    }

    [Fact]
    public async Task ABoosterThatWasJustBoughtCanBeUsedAtOnce()
    {
        await Begin(Free, Hint, 0);
        Data.Meta.GoldAmount.Value = 10_000;
        Press(Hint);
        _game.Driver.Run(0.3f);
        _game.Driver.Click(ServiceLocator.UI.TryGet<BuyBoosterPopup>(ScreenNames.BuyBoosterPopup)!.Object.Find<GoldButton>()!);
        var amount = Data.Boosters.GetData(Hint).Amount;
        _game.Driver.Run(0.1f);
        Press(Hint);
        Assert.Equal(amount - 1, Data.Boosters.GetData(Hint).Amount);
    }

    /// <summary>The first press only ends the magnet's use, which the player doesn't see.</summary>
    [Fact]
    public async Task TheSecondPressDuringTheMagnetsAnimationUsesAnotherBooster()
    {
        await Begin("aAbBcC\ndDeEfF\ngGhHiI", Hint, 3);
        Press(Magnet);
        Assert.Equal([false, true, false], new[] { 1, 0.5f, 0.5f }.Select(seconds => IsAnsweredAfter(seconds, Hint)));
    }

    [Fact]
    public async Task ImpatientPressesOnTheLastMagnetDoNotOfferMore()
    {
        await Begin("aAbBcC\ndDeEfF\ngGhHiI", Magnet, 1);
        for (var press = 0; press < 5; press++)
        {
            Press(Magnet);
            _game.Driver.Run(0.5f);
        }
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.BuyBoosterPopup));
    }

    [Fact]
    public async Task AHammerPutAwayByItsDescriptionCanBeTakenUpAtOnce()
    {
        await Begin(Free, Hammer, 3);
        Press(Hammer);
        _game.Driver.Run(0.2f);
        Do("close", Hammer);
        Assert.False(ServiceLocator.BoosterHammer!.IsWaitArrow);
        _game.Driver.Run(0.2f);
        Press(Hammer);
        Assert.True(ServiceLocator.BoosterHammer.IsWaitArrow);
    }

    [Fact]
    public async Task TheLevelIsWonAfterTheMagnetsAnimation()
    {
        await Begin(Free, Magnet, 1);
        Press(Magnet);
        // The animation takes 1.5 seconds, and the booster's use ends half a second later.
        _game.Driver.Run(1.8f);
        Assert.Equal(("", 0), (RiruvuLeft, _game.Ends.Count));
        // The first press ends the magnet's use, and the second finds nothing to show.
        Press(Guidelines);
        Press(Guidelines);
        _game.Driver.Run(0.4f);
        Assert.Equal(["won"], _game.Ends);
        Assert.Equal(1, Data.Boosters.GetData(Guidelines).Amount);
    }

    [Fact]
    public async Task AHammerSelectedDuringTheMagnetsAnimationStaysSelected()
    {
        await Begin("aAbBcC\ndDeEfF\ngGhHiI", Magnet, 2);
        Press(Magnet);
        _game.Driver.Run(1);
        // The second press deselects the magnet, which takes its arrows all the same.
        Press(Magnet);
        Press(Hammer);
        _game.Driver.Run(LongEnough);
        var left = 9 - ((MagnetBoosterData)Data.Configs.Boosters.GetBoosterConfig(Magnet)).RemoveRiruvu;
        Assert.Equal((left, true, true), (RiruvuLeft.Length, ServiceLocator.BoosterHammer!.IsWaitArrow, Data.Gameplay.BoosterState.IsBoosterUsing));
    }

    [Theory]
    [InlineData(Hammer)]
    [InlineData(Magnet)]
    public async Task ALevelThatEndsDuringABoosterDoesNotAffectTheNext(BoosterType type)
    {
        await Begin(Free, type, 3);
        Press(type);
        _game.Driver.Run(0.5f);
        _screen.Close();
        _game.Board.Clear();

        await Begin(Free, type, 3);
        Assert.Equal((false, false), (Data.Gameplay.BoosterState.IsBoosterUsing, ServiceLocator.BoosterHammer!.IsWaitArrow));
        _game.Tap("BCA");
        _game.Driver.Run(LongEnough);
        Assert.Equal((0, "won"), (_game.Board.AllViews.Count(), string.Join(", ", _game.Ends)));
    }

    [Fact]
    public async Task AnErrorInABoosterCostsNothingAndTheLevelContinues()
    {
        GlobalServiceContainer.Register<IHintController>(new BrokenHint());
        await Begin(Free, Hint, 3);
        Press(Hint);
        Assert.Equal((3, false), (Data.Boosters.GetData(Hint).Amount, Data.Gameplay.BoosterState.IsBoosterUsing));

        // Without a camera the magnet's animation can't be shown, but the arrows must still leave.
        Data.Scene.MainCamera = null;
        Press(Magnet);
        _game.Driver.Run(LongEnough);
        Assert.Equal((0, "won"), (_game.Board.AllViews.Count(), string.Join(", ", _game.Ends)));
    }

    [Fact]
    public async Task MoreBoostersAreOfferedOnlyDuringPlay()
    {
        await Begin(Free, Magnet, 0);
        Data.Gameplay.Core.GameMode = GameMode.Revive;
        Press(Magnet);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.BuyBoosterPopup));

        Data.Gameplay.Core.GameMode = GameMode.Game;
        Press(Magnet);
        var popup = ServiceLocator.UI.TryGet<BuyBoosterPopup>(ScreenNames.BuyBoosterPopup)!;
        Assert.Equal(Say("Booster.Magnet.Name"), popup.Object.Find<TitleRibbon>()!.Label.Text);
    }

    [Fact]
    public async Task ABoosterWithoutAConfigurationIsNotOffered()
    {
        await Begin(Free, Magnet, 0);
        Data.Configs.Boosters.InitWithRemote("""{"Boosters": []}""");
        Press(Magnet);
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.BuyBoosterPopup));
    }

    /// <summary>
    /// The first reminder comes four seconds after the last tap, and another one every six seconds. The configured order begins
    /// with hint, magnet and hammer.
    /// </summary>
    [Fact]
    public async Task BoostersPulseInTurnAsAReminder()
    {
        await Begin(Free, Hint, 1);
        _game.Tap("A");
        Assert.Equal((None, Hint), (PulsingAfter(3.9f), PulsingAfter(0.5f)));
        Assert.Equal((None, Magnet), (PulsingAfter(5), PulsingAfter(1)));
        _game.Tap("B");
        Assert.Equal((None, Hammer), (PulsingAfter(3.9f), PulsingAfter(0.5f)));
        Press(Hammer);
        Assert.Equal(None, PulsingAfter(6));
    }

    async Task Begin(string board, BoosterType type, int amount)
    {
        _game.Play(board);
        Data.Scene.MainCamera = _game.Driver.App.World.Add(new Camera());
        Data.Boosters.Data.Clear();
        foreach (var booster in Enum.GetValues<BoosterType>().Except([None]))
            Data.Boosters.Data.Add(new(booster, booster == type ? amount : 1, Visible: true, Unlocked: true, UnlockLevel: 1));
        _screen = await ServiceLocator.UI.Show<GameScreen>(ScreenNames.GameScreen);
        _ = new BoostersPresenter(_screen, Data.Configs.Boosters, Data.Boosters);
        _game.Driver.Run(0.5f);
    }

    /// <param name="action">What the player does, such as "strike B" for the arrow B. "press" is for the booster's button.</param>
    void Do(string action, BoosterType type)
    {
        switch (action.Split(' '))
        {
            case ["press"]:
                _game.Driver.Run(RepeatSeconds);
                Press(type);
                break;
            case ["strike", var letter]:
                ServiceLocator.BoosterHammer!.SetArrowClicked(_game.Board.Revedo[letter[0] - 'A'], default);
                break;
            case ["miss"]:
                ServiceLocator.BoosterHammer!.SetArrowClicked(null, default);
                break;
            case ["tap", var letter]:
                _game.Tap(letter);
                break;
            case ["hammer"]:
                Press(Hammer);
                break;
            case ["close"]:
                _game.Driver.Click(_screen.Object.Find<CloseButton>()!);
                break;
        }
    }

    void Press(BoosterType type) => _game.Driver.Click(_screen.BoosterPanel.Buttons.First(button => button.BoosterType == type));

    /// <summary>Presses a booster's button this long after the last press, and returns whether that has any effect.</summary>
    bool IsAnsweredAfter(float seconds, BoosterType type)
    {
        _game.Driver.Run(seconds - GameDriver.ClickSeconds);
        var before = State();
        Press(type);
        return State() != before;

        (int, string, bool, bool) State() =>
            (Data.Boosters.GetData(type).Amount, RiruvuLeft, ServiceLocator.BoosterHammer!.IsWaitArrow, _game.Driver.App.World.Find<GuideLinesController>() != null);
    }

    BoosterType PulsingAfter(float seconds)
    {
        _game.Driver.Run(seconds);
        return _screen.BoosterPanel.Buttons.FirstOrDefault(static button => button.Transform.LocalScale.X != 1)?.BoosterType ?? None;
    }

    static int CountOf(BoosterType type) => (type switch
    {
        Hint => Data.Meta.Analytics.LevelHintCount,
        Guidelines => Data.Meta.Analytics.LevelGuidelinesCount,
        Hammer => Data.Meta.Analytics.LevelHammerCount,
        _ => Data.Meta.Analytics.LevelMagnetCount,
    }).Value;

    sealed class BrokenHint : IHintController
    {
        public bool ShowNext() => throw new InvalidOperationException();
        public bool ShowAgain() => false;
    }
}
