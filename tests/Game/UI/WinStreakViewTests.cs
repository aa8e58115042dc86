using DataStorage;
using Driver;
using Engine.Interface;
using Gameplay.Sequence.StartElement;
using Kesh.Services;
using Look;
using PelkoWinStreak;
using PelkoWinStreak.View;
using PelkoWinStreak.View.Implementation;
using Services;
using UI;
using UI.Components;
using UI.Screens;
using Constants = PelkoWinStreak.Constants;

namespace GameTests.UI;

public sealed class WinStreakViewTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public WinStreakViewTests()
    {
        Data.Meta.CurrentLevel.Value = 20;
        Streak.Change(23);
    }

    static WinStreak Streak => GlobalServiceContainer.Get<WinStreak>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task TheHomeScreenAnimatesEachNewStreakOnce()
    {
        await ShowHome();
        Streak.AddOneWinStreak();
        var widget = await ShowHome();
        using var pictures = new PictureRows();
        pictures.BeginRow();
        // The effect starts after a second.
        _game.Run(0.9f);
        for (var i = 0; i < 10; i++)
        {
            _game.Run(0.05f);
            using var shot = _game.Shot();
            // The widget is at the left edge.
            using var part = new SkiaSharp.SKBitmap();
            shot.ExtractSubset(part, SkiaSharp.SKRectI.Create(0, 400, 180, 180));
            pictures.Add(part);
        }
        pictures.Save("streak-home");
        Assert.Equal("24", widget.Object.Find<WidgetButton>()!.Value.Text);
        Assert.True(PlaysEffect(widget));
        widget = await ShowHome();
        _game.Run(1.2f);
        Assert.False(PlaysEffect(widget));
    }

    [Fact]
    public async Task TheHomeScreenExplainsTheStreakWidget()
    {
        var widget = await ShowHome();
        _game.Run(1);
        _game.Click(widget);
        _game.Run(0.2f);
        var tooltip = ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen)!.Object.Find<TooltipText>()!;
        Assert.Equal((true, Say("WinStreak.Hint")), (tooltip.Active, tooltip.Object.Find<Label>()!.Text));
        using var shot = _game.Shot();
        shot.Save("streak-hint");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheStreakShowsTheNewNumberEvenIfSkipped(bool isInAHurry)
    {
        Streak.AddOneWinStreak();
        var ended = 0;
        var factory = new WinStreakScreenFactory<WinStreakScreen>(ServiceLocator.UI, Constants.SCREEN_NAME);
        factory.ViewCreated += view => ((WinStreakScreen)view).AnimationEnded += () => ended++;
        var presenter = new WinStreakPresenter(Streak, factory, WinStreakViewVisibilityControllerStub.Instance);
        await presenter.ShowView();
        // Showing the view again restarts its animation, which must end only once all the same.
        await presenter.ShowView();
        using var pictures = new PictureRows();
        pictures.BeginRow();
        // Whoever is in a hurry clicks while the wheels still turn.
        for (var i = 0; i < 6; i++)
        {
            _game.Run(0.1f);
            using var shot = _game.Shot();
            pictures.Add(shot);
        }
        pictures.Save("streak-screen");
        var screen = (WinStreakScreen)presenter.CurrentView!;
        if (isInAHurry)
            _game.Click(screen);
        else
            _game.Run(2);
        // Each wheel has the old digit and the new one.
        var digits = screen.Object.FindAll<Wheel>().Select(static wheel => string.Join(' ', wheel.Object.FindAll<Label>().Select(static label => label.Text)));
        Assert.Equal((1, "2 2, 3 4"), (ended, string.Join(", ", digits)));
        Assert.All(screen.Object.FindAll<Wheel>(), static wheel => Assert.Equal(1, wheel.Turned));
        presenter.Dispose();
        Assert.Equal(1, ended);
    }

    async Task<WinStreakHomeWidget> ShowHome()
    {
        ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
        _game.Run(1);
        var home = await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen);
        new WinStreakHomeElement().Start([]);
        _game.Step();
        return home.Object.Find<WinStreakHomeWidget>()!;
    }

    static bool PlaysEffect(WinStreakHomeWidget widget) => widget.Object.Find<FlyingBarbs>()!.Particles.Count > 0;
}
