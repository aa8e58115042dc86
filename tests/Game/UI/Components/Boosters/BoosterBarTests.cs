using DataStorage;
using Driver;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Infrastructure.JsonLevel;
using Look;
using UI.Components.Boosters;

namespace GameTests.UI.Components.Boosters;

public sealed class BoosterBarTests : IDisposable
{
    /// <summary>The time in which the bar slides in or out.</summary>
    const float SlideSeconds = 0.3f;

    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();
    readonly BoosterSubpanel _bar = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(100, "99+", false, true)]
    [InlineData(99, "99", false, true)]
    [InlineData(1, "1", false, true)]
    [InlineData(0, "0", false, false)]
    [InlineData(0, "0", true, true)]
    // Damaged progress can hold any number.
    [InlineData(-1, "-1", false, false)]
    public void AButtonShowsHowManyBoostersThereAreAndOffersMoreWithoutAny(int amount, string shown, bool isFree, bool canBeUsed)
    {
        ShowBar(isFree);
        // The amount has to change, because the button is updated only then.
        Data.Boosters.SetBoosters(BoosterType.Hint, 5);
        Data.Boosters.SetBoosters(BoosterType.Hint, amount);

        var slot = _bar.Buttons[0].Object.Find<BoosterSlot>()!;
        Assert.Equal((canBeUsed, !canBeUsed, shown), (slot.CountMark.Active, slot.BuyMark.Active, slot.Count.Text));
    }

    [Fact]
    public void TheBarSlidesInAndOutAndIgnoresClicksOnDisabledButtons()
    {
        ShowBar();
        var pressed = new List<string>();
        foreach (var button in _bar.Buttons)
            button.Clicked += button => pressed.Add(button.Name);

        _game.Click(_bar.Buttons[0]);
        _bar.Buttons[1].SetInteractableState(false);
        _game.Click(_bar.Buttons[1]);
        _bar.Buttons[1].SetInteractableState(true);
        // Without a pause, the next click would count as a repetition of the one that had no effect.
        _game.Run(2);
        _game.Click(_bar.Buttons[1]);
        Assert.Equal(["HintButton", "HammerButton"], pressed);

        var shownY = GameDriver.MiddleOf(_bar.Buttons[0]).Y;
        _bar.SetVisible(false);
        _game.Run(SlideSeconds / 2);
        Assert.True(_bar.Active && GameDriver.MiddleOf(_bar.Buttons[0]).Y < shownY);
        _game.Run(SlideSeconds);
        Assert.False(_bar.Active);
    }

    /// <summary>Also saves pictures to out/boosters.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ClosingTheDescriptionDeselectsTheBooster(bool isDark)
    {
        SaveUtility.DarkTheme = isDark;
        Theme.Set(isDark);
        _game.Show(new Ground());
        Data.Boosters.SetBoosters(BoosterType.Hint, 5);
        Data.Boosters.SetBoosters(BoosterType.Hammer, 12);
        ShowBar();
        _bar.Buttons[1].SetInteractableState(false);
        _bar.Buttons[2].SetSelectState(true);
        var description = _game.Show(new BoosterDescriptionSubpanel());
        description.Init();
        description.Setup(BoosterType.Hammer, canBeClosed: true);
        description.SetVisible(true);
        var selected = new List<BoosterType>();
        Data.Gameplay.BoosterSelected += selected.Add;
        _game.Step();
        using var shot = _game.Shot();
        shot.Save($"boosters/bar {(isDark ? "dark" : "light")}");

        Assert.Equal(Say("Booster.Hammer.Name"), description.Object.Find<Heading>()!.Text);
        _game.Click(description.Object.Find<CloseButton>()!);
        Assert.Equal([BoosterType.None], selected);
    }

    void ShowBar(bool isFree = false)
    {
        _game.Show(_bar);
        _bar.Init();
        _bar.SetupBoosters(Data.Configs.Boosters.Items, _ => new Stub(isFree));
        _bar.SetVisible(true);
        _game.Run(SlideSeconds);
    }

    sealed class Stub(bool isFree) : BoosterController
    {
        public override BoosterUsingResult TryUse(CancellationToken cancellation) => BoosterUsingResult.True;
        public override bool CanUseForFree() => isFree;
    }
}
