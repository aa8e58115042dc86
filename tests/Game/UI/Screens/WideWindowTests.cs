using System.Numerics;
using DataStorage;
using Driver;
using Engine.Interface;
using GameTests.LavaQuestEvent;
using Kesh.Services;
using Look;
using PelkoWinStreak;
using Services;
using Services.InfiniteMovesBooster;
using Services.InfiniteMovesBooster.View;
using SkiaSharp;
using UI;
using UI.Components;
using UI.Components.Home;
using UI.Controllers.Profile;
using UI.Screens;

namespace GameTests.UI.Screens;

public sealed class WideWindowTests : IDisposable
{
    static readonly (int Width, int Height)[] Windows = [(1920, 1080), (540, 960), (1280, 800), (960, 540), (600, 480), (1920, 480)];

    readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Also saves pictures to out/home.</summary>
    [Theory]
    // The home screen gets more buttons with the player's progress: the portrait from level 7 on, the piggy bank from 11 on.
    [InlineData(5, false)]
    [InlineData(9, false)]
    [InlineData(47, true)]
    public void TheHomeScreenFitsWhileTheWindowIsResized(int level, bool isOnQuest)
    {
        using var pictures = new PictureRows();
        var faults = new List<string>();
        var home = Open(level, isOnQuest);
        foreach (var isDark in new[] { true, false })
        {
            Theme.Set(isDark);
            pictures.BeginRow();
            foreach (var (width, height) in Windows)
            {
                _game.Driver.Resize(width, height);
                using var picture = _game.Driver.Shot();
                pictures.Add(picture);

                var controls = home.Object.FindAll<Control>().Where(static control => control.Object.FindAbove<ScrollView>() == null).ToArray();
                faults.AddRange(
                    from control in controls
                    from other in controls
                    where control != other && BoundsOf(control).IntersectsWith(BoundsOf(other))
                    select $"{control.Object.Path} lies over {other.Object.Path} in {width} x {height}");
                faults.AddRange(
                    from control in controls
                    where !SKRect.Create(width, height).Contains(BoundsOf(control))
                    select $"{control.Object.Path} is cut off in {width} x {height}");
                var chosen = home.RoadMapParent.Object.FindAll<LevelBlock>().Single(block => block.Number.Text == $"{level}");
                Assert.Equal(home.RoadMapParent.Middle.Y, GameDriver.MiddleOf(chosen).Y, 1f);
            }
        }
        pictures.Save($"home/{level}");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Fact]
    public void TheGameScreensButtonsAlignWithThoseOfTheHomeScreen()
    {
        _game.Driver.Resize(1280, 800);
        var home = Open(level: 47, isOnQuest: false);
        float[] before = [GameDriver.MiddleOf(home.Object.Find<ProfilePanel>()!).X, GameDriver.MiddleOf(home.Object.Find<SettingsButtonComponent>()!).X];
        _game.GoToBoard();
        _game.Driver.Run(1);
        var world = _game.Driver.App.World;
        float[] after = [GameDriver.MiddleOf(world.FindAll<PauseButton>().Single()).X, GameDriver.MiddleOf(world.FindAll<RestartButton>().Single()).X];
        Assert.Equal(before, after);
    }

    [Fact]
    public void TheClockOfInfiniteMovesStaysInTheWindowForDays()
    {
        _game.Driver.Resize(1280, 800);
        Open(level: 47, isOnQuest: false);
        _game.GoToBoard();
        ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.FreePopup, (float)TimeSpan.FromDays(5).TotalSeconds);
        _game.Driver.Run(1);
        var card = _game.Driver.App.World.Find<InfiniteTimerView>()!.Object.Find<Card>()!;
        Assert.True(BoundsOf(card).Left > 0);
    }

    [Fact]
    public void APopupShowsTheCoinsInTheSamePlaceAsTheScreenBelow()
    {
        _game.Driver.Resize(1280, 800);
        var home = Open(level: 47, isOnQuest: false);
        var before = GameDriver.MiddleOf(home.Object.Find<CoinsCounterComponent>()!);
        Data.Meta.HeartsAmount.Value = 1;
        ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
        _game.Driver.Run(1);
        var coins = _game.Driver.App.World.FindAll<CoinsCounterComponent>().Single();
        // The popup hides the screen's counter and has one of its own.
        Assert.NotEqual(home.Object, coins.Object.FindAbove<HomeScreen>()?.Object);
        Assert.Equal(before, GameDriver.MiddleOf(coins));
    }

    HomeScreen Open(int level, bool isOnQuest)
    {
        _game.Driver.AtLevel(level);
        if (isOnQuest)
        {
            LavaQuest.Begin();
            GlobalServiceContainer.Get<WinStreak>()!.Change(13);
        }
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Driver.Run(1);
        return ServiceLocator.UI.TryGet<HomeScreen>(ScreenNames.HomeScreen)!;
    }

    static SKRect BoundsOf(UiComponent element)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        element.Rect.GetWorldCorners(corners);
        return new(corners[0].X, corners[0].Y, corners[2].X, corners[2].Y);
    }
}
