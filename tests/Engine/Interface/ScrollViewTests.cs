using System.Numerics;
using Driver;
using Engine.Interface;
using Engine.Tweens;

namespace EngineTests.Interface;

public class ScrollViewTests
{
    [Fact]
    public void AFastDragKeepsTheColumnScrolling()
    {
        using var game = new GameDriver();
        var (view, rows) = ShowRows(game, 20);
        var button = rows[1];
        var clicks = 0;
        button.Clicked += () => clicks++;
        var before = GameDriver.MiddleOf(button);

        // The first 10 pixels don't scroll, as they could still have been a click.
        game.Drag(button, new(0, 100));
        Assert.Equal(0, clicks);
        Assert.InRange(GameDriver.MiddleOf(button).Y - before.Y, 89, 101);
        game.Run(1);
        Assert.True(GameDriver.MiddleOf(button).Y > before.Y + 150);

        // If the pointer rests before it is released, the column stops there, even if the hand touches the wheel meanwhile.
        game.Run(5);
        var atRest = view.Position;
        game.Press(view);
        game.Move(GameDriver.MiddleOf(view) + new Vector2(0, 100));
        game.Wheel(game.App.Input.Position, 1);
        game.Run(0.5f);
        game.Release();
        var released = view.Position;
        game.Run(1);
        Assert.True(released < atRest);
        Assert.Equal(released, view.Position, 0.002f);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(2)]
    public void BeyondItsEndTheColumnScrollsAtHalfSpeedAndSpringsBack(int count)
    {
        using var game = new GameDriver();
        var (view, rows) = ShowRows(game, count);
        var before = GameDriver.MiddleOf(rows[0]).Y;
        game.Press(view);
        for (var i = 1; i <= 10; i++)
            game.Move(GameDriver.MiddleOf(view) - new Vector2(0, 11 * i));
        // Of the 110 pixels, the first 10 could still have been a click.
        Assert.Equal(before - 50, GameDriver.MiddleOf(rows[0]).Y, 0.5f);
        game.Release();
        game.Run(1);
        Assert.Equal(before, GameDriver.MiddleOf(rows[0]).Y, 0.5f);
        Assert.Equal(1, view.Position);
    }

    [Fact]
    public void CodeCanScrollBeyondTheEndsAndEveryChangeIsRaised()
    {
        using var game = new GameDriver();
        var (view, _) = ShowRows(game, 20);
        var positions = new List<float>();
        view.Scrolled += positions.Add;

        view.Position = -0.7f;
        game.Step();
        view.Position = 1.15f;
        game.Step();
        Assert.Equal(2, positions.Count);
        Assert.Equal(-0.7f, positions[0], 0.001f);
        Assert.Equal(1.15f, positions[1], 0.001f);
        game.Run(1);
        Assert.Equal(1, view.Position);

        // While a tween moves the column beyond its end, it isn't pulled back.
        view.TweenPosition(1.2f, 0.5f).Ease(Ease.Linear);
        game.Run(0.49f);
        Assert.Equal(1.2f, view.Position, 0.01f);
        game.Run(1);
        Assert.Equal(1, view.Position);

        view.Enabled = false;
        game.Drag(view, new(0, 200));
        Assert.Equal(1, view.Position);
        view.Position = 0.5f;
        Assert.Equal(0.5f, view.Position, 0.001f);
    }

    [Fact]
    public void ADragStopsATweenAndFollowsThePointerAtAnyScale()
    {
        using var game = new GameDriver();
        var (view, rows) = ShowRows(game, 20);
        view.Transform.LocalScale = new(0.5f);
        view.TweenPosition(0, 10);
        game.Step();
        game.Press(view);
        game.Move(GameDriver.MiddleOf(view) + new Vector2(0, 11));
        var held = GameDriver.MiddleOf(rows[9]).Y;
        game.Move(GameDriver.MiddleOf(view) + new Vector2(0, 51));
        Assert.Equal(held + 40, GameDriver.MiddleOf(rows[9]).Y, 0.1f);
        game.Run(0.5f);
        Assert.Equal(held + 40, GameDriver.MiddleOf(rows[9]).Y, 0.1f);
    }

    /// <summary>
    /// Players who have thrown a list touch it to stop it, whatever is there, and some of them double-click. Only in a slow list can they
    /// aim at a row.
    /// </summary>
    [Theory]
    [InlineData(1, 0.1f, 0)]
    [InlineData(1, 1.5f, 2)]
    [InlineData(0.5f, 0.3f, 2)] // the same speed on the screen is higher in the units of a small view
    public void APressStopsAThrownColumn(float scale, float secondsAfterThrow, int expectedClicks)
    {
        using var game = new GameDriver();
        var (view, rows) = ShowRows(game, 20);
        view.Transform.LocalScale = new(scale);
        var clicks = 0;
        foreach (var row in rows)
            row.Clicked += () => clicks++;
        game.Drag(view, new(0, 100));
        game.Run(secondsAfterThrow);
        game.Press(rows[8]);
        var caught = view.Position;
        game.Run(0.1f);
        game.Release();
        game.Click(rows[8]);
        game.Run(1);
        Assert.Equal((caught, expectedClicks), (view.Position, clicks));
        game.Click(rows[8]);
        Assert.Equal(expectedClicks + 1, clicks);
    }

    [Fact]
    public void AThrownColumnCanBeThrownAgainFromASlider()
    {
        using var game = new GameDriver();
        var (view, rows) = ShowRows(game, 20);
        var slider = new Slider { Place = Place.Fill(), Value = 0.2f };
        rows[12].Add(slider);
        game.Drag(view, new(0, 100), steps: 6);
        game.Run(0.1f);
        var before = GameDriver.MiddleOf(slider);
        game.Drag(slider, new(0, 100), steps: 6);
        Assert.Equal(0.2f, slider.Value);
        Assert.InRange(GameDriver.MiddleOf(slider).Y - before.Y, 89, 150);
    }

    [Fact]
    public void ARowThatAShortDragMovesUnderThePointerCanBeClickedAtOnce()
    {
        using var game = new GameDriver();
        var (_, rows) = ShowRows(game, 20);
        var clicks = 0;
        rows[9].Clicked += () => clicks++;
        var pressed = GameDriver.MiddleOf(rows[8]);
        game.Drag(pressed, pressed + new Vector2(0, 22), steps: 3);
        game.Run(0.4f);
        Assert.Equal(pressed.Y, GameDriver.MiddleOf(rows[9]).Y, 10f);
        game.Click(rows[9]);
        Assert.Equal(1, clicks);
    }

    /// <summary>A quick drag throws the column beyond its lower end, from where it would spring back.</summary>
    [Theory]
    [InlineData(false, 0.3f)]
    [InlineData(true, 0)]
    public void ASettledColumnMovesNoMore(bool isThrown, float expected)
    {
        using var game = new GameDriver();
        var (view, _) = ShowRows(game, 20);
        if (isThrown)
            game.Drag(view, new(0, 700), steps: 2);
        else
        {
            view.TweenPosition(expected, 10);
            game.Step();
        }
        view.Settle();
        Assert.Equal(expected, view.Position, 0.001f);
        game.Run(1);
        Assert.Equal(expected, view.Position, 0.001f);
    }

    [Fact]
    public void TheWheelScrollsToTheEndAndNoFurther()
    {
        using var game = new GameDriver();
        var (view, rows) = ShowRows(game, 20);
        game.Wheel(GameDriver.MiddleOf(view), -1);
        game.Run(1);
        // A turn of the wheel scrolls by 220 units. The column is 900 units higher than the view.
        Assert.Equal(1 - 220 / 900f, view.Position, 0.001f);
        game.Wheel(GameDriver.MiddleOf(view), -50);
        game.Run(1);
        Assert.Equal(0, view.Position);
        // The view ends 210 units above the window's lower edge, and the last row 10 units above that. A pixel is two units.
        Assert.Equal((210 + 10 + 100 / 2) / 2f, GameDriver.MiddleOf(rows[^1]).Y, 0.5f);
    }

    [Fact]
    public void AnEdgeIsSoftOnlyIfThereIsMoreToScroll()
    {
        using var game = new GameDriver();
        var (view, _) = ShowRows(game, 20);
        view.SoftEdge = 120;
        game.Step();
        Assert.Equal((255, 0), EdgesOf(game));
        view.Position = 0.5f;
        Assert.Equal((0, 0), EdgesOf(game));
        view.Position = 0;
        Assert.Equal((0, 255), EdgesOf(game));
    }

    /// <summary>Shows a view of 800 x 1500 units with white rows, each 100 units high and 20 units apart.</summary>
    static (ScrollView View, Button[] Rows) ShowRows(GameDriver game, int count)
    {
        var rows = Enumerable.Range(0, count)
            .Select(_ => new Button { Place = Place.TopBar(100), Children = [new Image { Place = Place.Fill(-10, -10, -10, -10) }] })
            .ToArray();
        var view = game.Show(new ScrollView
        {
            Place = Place.Centre(800, 1500),
            Content = new VerticalList { Spacing = 20, Padding = new(10), Children = rows },
        });
        return (view, rows);
    }

    /// <summary>Returns the brightness at the view's upper and lower edge, which are at 105 and 855 pixels.</summary>
    static (int Top, int Bottom) EdgesOf(GameDriver game)
    {
        using var shot = game.Shot();
        return (shot.At(270, 105 + 1).Red, shot.At(270, 855 - 2).Red);
    }
}
