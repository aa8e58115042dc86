using System.Numerics;
using Driver;
using Engine;
using Engine.Clips;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Level.Revedo.UI;
using UI.Components;

namespace GameTests.UI.Components;

/// <summary>Tests small components that need no test class of their own. The game itself doesn't use most of them yet.</summary>
public sealed class SmallBehaviourTests : IDisposable
{
    // One pixel is one canvas unit.
    readonly GameDriver _game = new(1080, 1920);

    public void Dispose() => _game.Dispose();

    [Theory]
    // The end of the fill, relative to the middle of the bar, which is 200 wide and 40 high.
    [InlineData(RectProgressBar.Direction.LeftToRight, -100 + 0.75f * 200, 0)]
    [InlineData(RectProgressBar.Direction.RightToLeft, 100 - 0.75f * 200, 0)]
    [InlineData(RectProgressBar.Direction.BottomToTop, 0, -20 + 0.75f * 40)]
    [InlineData(RectProgressBar.Direction.TopToBottom, 0, 20 - 0.75f * 40)]
    public void ABarMovesToItsValueAtAnyTimeScale(RectProgressBar.Direction direction, float x, float y)
    {
        var bar = _game.Show(new RectProgressBar { Place = Place.Centre(200, 40), FillDirection = direction, Fill = new Image() });
        Assert.Equal(0, bar.Fill.FillAmount);
        Time.Scale = 0;
        // The bar takes half a second to a full fill.
        bar.Report(1.5f);
        _game.Run(0.25f);
        var between = bar.Fill.FillAmount;
        Assert.InRange(between, 0.4f, 0.55f);
        bar.Report(0.75f);
        _game.Step();
        Assert.Equal(between, bar.Fill.FillAmount);     // the new movement begins where the old one was
        Assert.True(bar.IsAnimating);
        _game.Run(0.6f);
        Assert.Equal((0.75f, false), (bar.Fill.FillAmount, bar.IsAnimating));
        Assert.Equal(new(540 + x, 960 + y, 0), bar.GetCurrentWorldPosition());
        bar.ResetValues();
        Assert.Equal((0, false), (bar.Fill.FillAmount, bar.IsAnimating));
    }

    [Fact]
    public void AMoverWaitsAtItsStartAndStopsWithItsElement()
    {
        var mover = _game.Show(new TweenUIMover
        {
            Place = Place.Centre(10, 10), AutoPlay = true, StartPosition = new(100, 0), TargetPosition = new(200, 0), Delay = 1, Loops = -1, LoopType = LoopKind.BackAndForth,
        });
        _game.Run(0.9f);
        Assert.Equal(new(100, 0), mover.Rect.AnchoredPosition);
        // After the delay, the way to the target takes a second, and so does the way back.
        _game.Run(0.6f);
        Assert.Equal(150, mover.Rect.AnchoredPosition.X, 6f);
        _game.Run(1);
        Assert.Equal(150, mover.Rect.AnchoredPosition.X, 6f);
        mover.Play();
        mover.Active = false;
        _game.Step();
        Assert.Equal(0, _game.App.Tweens.Count);
    }

    [Fact]
    public void AButtonCreatesOneObjectAtEachPosition()
    {
        Vector3[] places = [new(1, 0, 0), new(2, 0, 0), new(3, 0, 0)];
        // Any component can serve as the unit.
        _game.App.Catalogue.RegisterTemplate("Units/Duck.prefab", () => new AnimatorInitialUpdate(null));
        var button = _game.Show(new Button { Place = Place.Centre(100, 100), With = [new SpawnUnitButton("Units/Duck.prefab", places)] });
        for (var i = 0; i < 5; i++)
            _game.Click(button);
        Assert.Equal(places, _game.App.World.FindAll<AnimatorInitialUpdate>().Select(duck => duck.Transform.Position).OrderBy(place => place.X));
    }

    [Fact]
    public void HandsAndWheelsTurn()
    {
        var clock = _game.Show(new AnalogClock { SecondsArrow = new Area(), HoursArrow = new Area(), HoursRiruvUcale = 12, Children = [new Area { With = [new RotateAnimator()] }] });
        _game.Run(15.5f);
        // The hands turn clockwise and tick each second.
        Assert.Equal(270, clock.SecondsArrow!.Transform.LocalEuler.Z, 0.01f);
        // The hour hand turns by 1/240 of a degree in a second, here twelve times as fast.
        Assert.Equal(360 - 15 * 12 / 240f, clock.HoursArrow!.Transform.LocalEuler.Z, 0.01f);
        // The wheel turns by 15 degrees in a second.
        Assert.Equal(15.5f * 15, clock.Object.Children[0].Transform.Euler.Z, 1f);
        _game.Run(9);
        Assert.Equal(24.5f * 15 - 360, clock.Object.Children[0].Transform.Euler.Z, 1f);
    }

    [Fact]
    public void AnInterfaceInTheSceneIsAsLargeAsTheScreen()
    {
        var element = _game.Show(new WorldUiElement());
        _game.Resize(540, 960);
        Span<Vector3> corners = stackalloc Vector3[4];
        element.Rect.GetWorldCorners(corners);
        Assert.Equal(new(540, 960, 0), corners[2] - corners[0]);
    }

    [Fact]
    public void AButtonHidesObjectsWhileItIsHeld()
    {
        var group = new CanvasGroup();
        var button = _game.Show(new HoldToHideButton { Place = Place.Centre(100, 100), CanvasGroup = group, AnimationDuration = 0.2f, Children = [group] });
        _game.Press(button);
        _game.Run(0.1f);
        Assert.InRange(group.Alpha, 0.1f, 0.9f);
        _game.Run(0.2f);
        Assert.Equal(0, group.Alpha);
        _game.Release();
        _game.Run(0.3f);
        Assert.Equal(1, group.Alpha);
    }

    [Fact]
    public void TheEmptyPartOfAShortenedBarLightsUpAndFliesAway()
    {
        var (barBefore, emptyPart) = (new Image(), new Image());
        // With a quarter of the bar left, the vertical direction is 1 like the horizontal one, so the empty part flies off
        // diagonally.
        var effect = _game.Show(new LostTimeProgressBarEffect(barBefore, emptyPart) { VerticalDirection = Curve.Line(0, 0, 1, 4), MoveDistance = 50 });
        Assert.Equal(0, emptyPart.Color.A);
        effect.Show(currentFillAmount: 0.25f, prevFillAmount: 0.5f);
        _game.Run(0.1f);
        Assert.Equal((0.5f, 0.75f, Color.White, Vector2.Zero), (barBefore.FillAmount, emptyPart.FillAmount, emptyPart.Color, barBefore.Rect.AnchoredPosition));
        _game.Run(0.2f);
        Assert.Equal((1, 0), (emptyPart.Color.R, emptyPart.Color.G));
        _game.Run(0.2f);
        var movedAlongEachAxis = MathF.Sqrt(50 * 50 / 2);
        Assert.Equal((0, movedAlongEachAxis, movedAlongEachAxis), (emptyPart.Color.A, barBefore.Rect.AnchoredPosition.X, barBefore.Rect.AnchoredPosition.Y));
    }

    [Fact]
    public void TheBorderOfAnImageDependsOnItsWidth()
    {
        var image = new Image { Place = Place.Centre(100, 50) };
        var divisorByWidth = Curve.Line(100, 1, 200, 2);
        image.Object.Add(new SlicedImageCorrector(image, divisorByWidth));
        _game.Show(image);
        Assert.Equal(1, image.BorderScale);
        image.Rect.Width = 200;
        _game.Step();
        Assert.Equal(1 / 2f, image.BorderScale);
    }

    [Fact]
    public void AStateMachineShowsItsFirstStateAtOnce()
    {
        var shown = -1f;
        var machine = new StateMachine { States = [new("First", new Clip("First", 1).Number(value => shown = value, (0, 0, Ease.Linear), (1, 1, Ease.Linear)))], Enabled = false };
        _game.App.World.Add(machine).Object.Add(new AnimatorInitialUpdate(machine));
        _game.Step();
        Assert.Equal(0, shown);
        var events = new TempAnimatorEvents(machine);
        events.EnableAnimator();
        _game.Run(0.5f);
        Assert.InRange(shown, 0.4f, 0.6f);
        events.DisableAnimator();
        Assert.False(machine.Enabled);
    }
}
