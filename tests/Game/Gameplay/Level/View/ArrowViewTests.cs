using System.Numerics;
using DataStorage;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Level.Revedo.View;
using Infrastructure.JsonLevel;
using Look;
using Themes;

namespace GameTests;

public sealed class ArrowViewTests : IDisposable
{
    /// <summary>A board for <see cref="DrawnLevel"/>, in which each arrow is a letter, with a capital for its head.</summary>
    const string Board = """
        bBaA..
        ....c.
        dD..C.
        """;

    readonly BoardGame _game = new();

    /// <summary>The letter of each arrow whose view has reported its result, and whether the arrow leaves the board.</summary>
    readonly List<string> _results = [];

    public ArrowViewTests() => _game.Board.OnArrowResult += (path, moveout) => _results.Add($"{(char)('A' + _game.Board.Revedo.Index().First(entry => entry.Item == path.Arrow).Index)} {moveout}");

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("LineRenderer", 7.5f)]
    [InlineData("Sprite", 3.3f)]
    public void AFreeArrowLeavesAndRevealsItsDots(string view, float secondsUntilGone)
    {
        Play(view);
        var arrow = View('A');
        _game.Tap("A");
        Assert.True(_game.Driver.RunUntil(() => _results is ["A True"], 0.2f));
        // The board lies in the plane of x and z. The arrow stays in its row, which has the index 2.
        Assert.Equal((0, 2), (arrow.Center.Y, arrow.Center.Z));

        Assert.True(_game.Driver.RunUntil(() => IsDotShown(2, 2), 1));
        Assert.False(IsDotShown(3, 2));
        Assert.True(_game.Driver.RunUntil(() => IsDotShown(3, 2), 1));
        _game.Driver.Run(secondsUntilGone - 1);
        Assert.NotNull(_game.Board.GetView(_game.Board.Revedo[0]));
        _game.Driver.Run(2);
        Assert.Null(_game.Board.GetView(_game.Board.Revedo[0]));
        Assert.False(arrow.SceneObject.Active);
        Assert.Equal(["A True"], _results);

        var removedByATool = _game.Board.Revedo[1];
        removedByATool.Editor_SetCollected();
        _game.Driver.Run(secondsUntilGone + 1);
        Assert.Null(_game.Board.GetView(removedByATool));
    }

    /// <summary>Only the view with sprites reports that an arrow removed by a booster leaves the board.</summary>
    [Theory]
    [InlineData("LineRenderer", DestroyReason.Hammer, "B False")]
    [InlineData("LineRenderer", DestroyReason.Magnet, "B False")]
    [InlineData("Sprite", DestroyReason.Magnet, "B True")]
    public void ABoosterRemovesAnArrowFromItsPlace(string view, DestroyReason reason, string result)
    {
        Play(view);
        var (arrow, model) = (View('B'), _game.Board.Revedo[1]);
        var place = arrow.Center;
        arrow.AllowAutoDestroy = false;
        model.SetDestroyReason(reason);
        model.OnClick();
        _game.Driver.Run(2);
        Assert.Empty(_results);
        // The removal now takes 0.6 seconds.
        arrow.AllowAutoDestroy = true;
        _game.Driver.Run(0.55f);
        Assert.Equal(place, arrow.Center);
        Assert.Empty(_results);
        _game.Driver.Run(0.15f);
        Assert.Equal([result], _results);
        Assert.Null(_game.Board.GetView(model));
    }

    /// <summary>Must also hold at low frame rates.</summary>
    [Theory]
    [InlineData("LineRenderer", 1 / 60f)]
    [InlineData("LineRenderer", 0.1f)]
    [InlineData("Sprite", 1 / 60f)]
    public void ABlockedArrowBumpsIntoTheObstacleOnceAndReturns(string view, float frame)
    {
        Play(view, LoseConditionType.Time);
        var (arrow, model) = (View('D'), _game.Board.Revedo[3]);
        var (place, cells) = (arrow.Center, new List<Cell>());
        // Marks the end of the path with an impossible cell, so that a path that ends too early is noticed.
        model.OnInteraction += path => path.Collision.Path!.Subscribe(new Kesh.Infrastructure.Tools.ActionObserver<Cell>(cells.Add, () => cells.Add(new(-1, -1)), _ => { }));
        for (var tap = 0; tap < 2; tap++)
        {
            _results.Clear();
            cells.Clear();
            model.OnClick();
            model.OnClick();
            var labels = new List<string>();
            for (var time = 0f; time < 3; time += frame)
            {
                _game.Driver.Step(frame);
                if (_game.Driver.App.World.Find<FeedbackEffect>() is { IsActive: true } effect)
                    labels.Add(effect.Object.Find<WorldLabel>()?.Text ?? "");
            }
            // Only the first tap costs time.
            Assert.Equal([tap == 0 ? $"-{Data.Configs.Core.TimeCostLockedClick}" : ""], labels.Distinct());
            // The view with sprites also reports the cells on the way back.
            Assert.Equal([new(2, 0), new(3, 0), new(4, 0)], cells.Take(3));
            Assert.Equal(["D False"], _results);
            Assert.True(Vector3.Distance(place, arrow.Center) < 0.001f);
        }
    }

    /// <summary>More than three flashes a second can cause seizures.</summary>
    [Theory]
    [InlineData(60, 2)]
    [InlineData(40, 3)]     // the second bump comes just before the end of the first one's flashes
    [InlineData(12, 3)]
    public void TheScreenFlashesAfterEachBumpButAtMostThreeTimesASecond(int framesBetweenBumps, int expected)
    {
        var screen = _game.Driver.Show(new FlashController());
        var glow = screen.Object.FindAll<CanvasGroup>(inactiveToo: true).Single();
        var (flashes, wasBright) = (0, false);
        for (var frame = 0; frame < 60; frame++)
        {
            if (frame % framesBetweenBumps == 0)
                screen.Flash();
            _game.Driver.Step();
            var isBright = glow.Alpha > 0.5f;
            if (isBright && !wasBright)
                flashes++;
            wasBright = isBright;
        }
        Assert.Equal(expected, flashes);
    }

    [Fact]
    public void TheCostOfATapIsShownAgainAfterARevive()
    {
        Data.Configs.Start.InitWithRemote("""{"ArrowViewData": {"ArrowViewType": "LineRenderer", "Collision": "All"} }""");
        _game.Play(Board, LoseConditionType.Time, 1);
        _game.Tap("D");
        _game.Driver.Run(3);
        Assert.Equal(["no time"], _game.Ends);
        _game.Conditions.GetCondition(LoseConditionType.Time)!.AddExtraValue(60);
        _game.Tap("B");
        Assert.True(_game.Driver.RunUntil(() => _game.Driver.App.World.Find<FeedbackEffect>() is { IsActive: true }, 2));
        Assert.Equal($"-{Data.Configs.Core.TimeCostLockedClick}", _game.Driver.App.World.Find<FeedbackEffect>()!.Object.Find<WorldLabel>()?.Text);
    }

    [Fact]
    public void AReusedViewKeepsNoStateOfTheEarlierArrow()
    {
        Play("LineRenderer");
        var colors = ColorsShown();
        _game.Tap("D");
        _game.Driver.Run(0.15f);
        _game.Play(Board);
        _game.Driver.Run(3);
        Assert.Equal(colors, ColorsShown());
        Assert.Empty(_results);

        Color[] ColorsShown() => [.. _game.Board.Revedo.Select(arrow => _game.Board.GetView(arrow)!.CurrentColor)];
    }

    [Theory]
    [InlineData("LineRenderer")]
    [InlineData("Sprite")]
    public void AHintLightsTheHeadOfItsArrowUntilTheNextLevel(string view)
    {
        Play(view);
        View('A').SceneObject.Get<IHintAnimation>()!.Animate();
        _game.Driver.Run(0.1f);
        // The middle of a drawn head may be beside that of its cell.
        Assert.InRange(Lights().Single().X, 3, 3.5f);
        _game.Tap("A");
        Assert.True(_game.Driver.RunUntil(() => Lights().Single().X > 6, 1));
        _game.Play(Board);
        _game.Driver.Run(0.1f);
        Assert.Empty(Lights());

        IEnumerable<Vector3> Lights() =>
            _game.Driver.App.World.FindAll<SpriteRenderer>().Where(static sprite => sprite.Picture is Halo).Select(static sprite => sprite.Transform.Position);
    }

    [Fact]
    public void AnArrowThatBumpsFliesOffAsSoonAsItsWayIsFree()
    {
        Play("LineRenderer");
        _game.Tap("D");
        _game.Driver.Run(0.12f);
        _game.Tap("CD");
        _game.Driver.Run(0.2f);
        Assert.Equal(["C True", "D True"], _results);
    }

    [Fact]
    public void APipeAtTheEdgeTurnsTheArrow()
    {
        _game.Play("aA.┐");
        var head = View('A').Head;
        _game.Tap("A");
        _game.Driver.Run(1);
        Assert.Equal(3, head.Position.X, tolerance: 0.01f);
        Assert.InRange(head.Position.Z, -100, -1);
    }

    [Fact]
    public void ArrowsFollowAChangeOfTheTheme()
    {
        Play("LineRenderer");
        SaveUtility.DarkTheme = false;
        Data.Gameplay.ToggleTheme(isDark: false, withAnimation: true);
        var light = ColorsConfig.Instance.GetLevelColorTheme(LevelColorThemeType.Colored, isDarkTheme: false);
        Assert.All(_game.Board.Revedo, arrow => Assert.Equal(light.GetArrowColor(arrow, isDarkTheme: false, isUseOldDarkArrowColors: false), _game.Board.GetArrowColor(arrow)));
    }

    /// <summary>Must also hold on a painted cell, and after the board's colours were updated.</summary>
    [Fact]
    public void ABlockedArrowHasTheColourOfLockedArrows()
    {
        Play("LineRenderer");
        _game.Board.TryAddDotData(new(1, 0), colorIndex: 1);
        _game.Board.TryAddDotData(new(0, 0), colorIndex: 1);
        _game.Tap("D");
        _game.Driver.Run(3);
        // The colours are updated when the mode changes.
        Data.Gameplay.Core.GameMode = GameMode.Tutorial;
        Assert.Equal(_game.Board.ColorTheme.LockedColor, View('D').SceneObject.Get<LineRenderer>()!.Color);
    }

    void Play(string view, LoseConditionType condition = LoseConditionType.Steps)
    {
        Data.Configs.Start.InitWithRemote($$"""{"ArrowViewData": {"ArrowViewType": "{{view}}", "Collision": "All"} }""");
        _game.Play(Board, condition);
        _game.Driver.Run(0.5f);
    }

    IArrowView View(char letter) => _game.Board.GetView(_game.Board.Revedo[letter - 'A'])!;

    bool IsDotShown(int x, int y) => _game.Dots.TryGetDot(new(x, y), out var dot) && dot.GetSceneObject().Active;
}
