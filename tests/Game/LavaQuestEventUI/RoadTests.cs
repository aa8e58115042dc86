using System.Numerics;
using Components.EventInformation.Animations;
using Driver;
using Engine;
using Engine.Interface;
using GameTests.LavaQuestEvent;
using Kesh.Extensions;
using Kesh.Services;
using LavaQuestEvent;
using LavaQuestEventUI.Components;
using Look;
using Services;
using SkiaSharp;
using UI;

namespace GameTests.LavaQuestEventUI;

public sealed class RoadTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();

    public void Dispose() => _game.Dispose();

    [Theory]
    // Columns and rows are 100 apart, and the first row is another 200 below the others.
    [InlineData(3, true, "0 50, 0 350, 100 450", 500)]
    [InlineData(6, false, "0 50, 0 350, -100 450, 0 550, 100 650, 0 750", 800)]
    [InlineData(1, true, "0 50", 100)]
    public void StepsZigzagUpwards(int count, bool right, string places, float growth)
    {
        var road = _game.Show(new Area { Place = Place.Centre(300, 0) });
        var steps = Enumerable.Range(0, count).Select(_ => new Area { Place = Place.Bottom(0, 10, 10) }.Rect).ToArray();
        new StepInstancesScrollPlacerBy3Columns { ScrollContent = road, Right = right, FirstColumns = [1] }.Set(steps);
        Assert.Equal(places, string.Join(", ", steps.Select(static step => $"{step.AnchoredPosition.X} {step.AnchoredPosition.Y}")));
        Assert.Equal(growth, road.Rect.Height);
    }

    /// <summary>Birds that reach a step must land on it, and all others beside it, at any scale of the road.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void BirdsLandOnStepsOrBesideThem(float scale)
    {
        // A round step has a radius of 50. A square one is 50 wide, so birds beside it can be as near as 25.
        Check(new RadialSurfacePositionProvider(), nearestBeside: 50);
        Check(new SquareSurfacePositionProvider(), nearestBeside: 25);
        Area onStep = new() { Place = Place.Centre(50, 50) }, besideStep = new() { Place = Place.Centre(30, 50, x: 65) };
        Check(new RectSurfacePositionProvider { InsideSurfaceRect = onStep, OutsideSurfaceRect = besideStep }, nearestBeside: 50, onStep, besideStep);

        void Check(StepViewOutOfSurfacePositionProvider provider, float nearestBeside, params UiComponent[] areas)
        {
            var step = _game.Show(new Area { Place = Place.Centre(100, 100), Transform = { LocalScale = new(scale) }, With = [provider], Children = areas });
            for (var i = 0; i < 100; i++)
            {
                Assert.InRange(DistanceOf(provider.GetWorldRandomPositionOnSurface()), 0, 50);
                Assert.InRange(DistanceOf(provider.GetWorldRandomPositionOutOfSurface()), nearestBeside, 100);
            }

            float DistanceOf(Vector3 point) => Vector3.Distance(point, step.Transform.Position) / scale;
        }
    }

    [Theory]
    [InlineData("1.05:00:01", "1d 05h")]
    [InlineData("23:59:01", "23h 59m")]
    [InlineData("00:59:07.5", "59m 07s")]
    [InlineData("-00:00:01", "00:00")]
    public void ACountdownShowsMoreDetailNearItsEnd(string left, string expected)
    {
        var timer = new TickableTimerComponent();
        var finished = 0;
        timer.OnFinished += () => finished++;
        var label = _game.Show(new Text { With = [timer] });
        timer.Setup(GlobalService.Timer, App.Now + TimeSpan.Parse(left), startUpdate: true);
        _game.Step(0.1f);
        _game.Step(0.1f);
        Assert.Equal((expected, expected == "00:00" ? 1 : 0), (label.Text, finished));
    }

    [Fact]
    public void ARestartedCountdownUpdatesItsTextWithTheSameTime()
    {
        var timer = new TickableTimerComponent();
        var label = _game.Show(new Text { With = [timer] });
        for (var i = 0; i < 2; i++)
        {
            label.Text = "Result";
            timer.Setup(GlobalService.Timer, App.Now + TimeSpan.FromHours(30.5), startUpdate: true);
            Assert.Equal("1d 06h", label.Text);
            timer.StopUpdate();
        }
    }

    /// <summary>The birds that sink must be ones that were visible beside the player, and as many must jump along.</summary>
    [Fact]
    public void TheShownBirdsAreTheOnesThatJumpAndSink()
    {
        Begin();
        LavaQuest.Win();
        ServiceLocator.UI.Show(ScreenNames.LavaEventProgressScreen);
        // Seven birds are visible beside the player's: three that miss the step, and four that land on it.
        var sinking = LavaQuest.Run.ProgressByStep[0].EliminatedBots.Take(3);
        string[] landing = [.. LavaQuest.Run.AllRemainingBots.Take(4), "user"];
        Assert.Equal(sinking.Concat(landing).Order(), IdsOfBirds());
        _game.Run(8);
        Assert.Equal(1, LavaQuest.Service.LatestSeenStepProgressIndex);
        Assert.Equal(landing.Order(), IdsOfBirds());
        // Those that have sunk aren't back when the player looks again.
        ServiceLocator.UI.Hide(ScreenNames.LavaEventProgressScreen);
        _game.Run(1);
        ServiceLocator.UI.Show(ScreenNames.LavaEventProgressScreen);
        _game.Run(1);
        Assert.Equal(landing.Order(), IdsOfBirds().Intersect(landing.Concat(sinking)));

        string[] IdsOfBirds() => [.. _game.App.World.FindAll<PlayerViewComponent>().Select(static bird => bird.PlayerViewData!.Id).Order()];
    }

    [Fact]
    public void TheTrophyIsVisibleFromTheStartEvenWithABanner()
    {
        Begin();
        ServiceLocator.BannerService.ShowBanner();
        ServiceLocator.UI.Show(ScreenNames.LavaEventProgressScreen);
        _game.Run(1);
        var (trophy, view) = (Around<GrandPrizePanelAnimationComponent>(), Around<LavaEventRoadMapComponent>());
        Assert.True(view.Contains(trophy), $"{trophy} in {view}");
    }

    [Fact]
    public void TheWinnerSeesTheNumberOfWinnersAndTheirShare()
    {
        Begin();
        LavaQuest.Win(7);
        LavaQuest.Service.OnUserSeenStepProgress(6);
        ServiceLocator.UI.Show(ScreenNames.LavaEventProgressScreen);
        Assert.True(_game.RunUntil(() => _game.App.World.FindAll<MembersCountPanelComponent>().Any()));
        _game.Run(0.5f);
        var (birds, prize) = (Around<MembersCountPanelComponent>(), Around<ShowRewardPanelAnimationComponent>());
        Assert.True(birds.Width > 0 && birds.Right < prize.Left, $"{birds} and {prize}");
        var share = LavaQuest.Service.GetFinishRewardForCurrentRun().GetCoins().Grouped();
        Assert.Equal(($"{LavaQuest.Run.AllRemainingBots.Count + 1}", share), (TextOf<MembersCountPanelComponent>(), TextOf<ShowRewardPanelAnimationComponent>()));

        string TextOf<T>() where T : Component => _game.App.World.Find<T>()!.Object.Find<Label>()!.Text;
    }

    [Fact]
    public void TheBirdsStayVisibleAfterAResize()
    {
        Begin();
        ServiceLocator.UI.Show(ScreenNames.LavaEventProgressScreen);
        _game.Resize(1080, 2700);
        _game.Run(2);
        _game.Resize(1080, 1920);
        _game.Run(1);
        // The birds wait on the near bank, where the road begins.
        Assert.Equal(0, _game.App.World.Find<RoadMapScrollRectController>()!.DistanceToLowerEnd);
    }

    [Fact]
    public void ABirdLandsOnItsStoneEvenIfTheWindowGetsTallerMeanwhile()
    {
        Begin();
        LavaQuest.Win();
        ServiceLocator.UI.Show(ScreenNames.LavaEventProgressScreen);
        var bird = _game.App.World.FindAll<PlayerViewComponent>().Single(static bird => bird.PlayerViewData!.Id == "user").Rect;
        var start = bird.AnchoredPosition;
        Assert.True(_game.RunUntil(() => bird.AnchoredPosition != start));
        _game.Resize(1080, 2700);
        _game.Run(8);
        // The lowest step is the bank.
        var stone = _game.App.World.FindAll<StepViewComponent>().OrderBy(static step => step.Transform.Position.Y).ElementAt(1);
        Assert.Equal(0, Vector3.Distance(stone.Get<RectSurfacePositionProvider>()!.GetWorldPlayerPositionOnSurface(), bird.Position), 1f);
    }

    /// <summary>Starts a quest whose prize the player has already seen.</summary>
    static void Begin()
    {
        LavaQuest.Begin();
        LavaQuest.Helper.OnUserSeenGrandPrize();
    }

    /// <summary>Returns the bounds of the only component of this type, in window pixels with y up.</summary>
    SKRect Around<T>() where T : Component
    {
        var rect = _game.App.World.FindAll<T>().Single().Rect;
        var half = rect.Size * rect.WorldScale.X / 2;
        return new(rect.Middle.X - half.X, rect.Middle.Y - half.Y, rect.Middle.X + half.X, rect.Middle.Y + half.Y);
    }
}
