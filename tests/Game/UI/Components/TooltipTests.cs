using System.Numerics;
using Driver;
using Engine.Interface;
using Engine.Windowing;
using Look;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class TooltipTests : IDisposable
{
    // One pixel is one canvas unit.
    readonly GameDriver _game = new(1080, 1920);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(30, 600, 100)]
    [InlineData(500, 600, 100)]
    [InlineData(1060, 600, -100)]
    // There is no room for the bubble above this target.
    [InlineData(500, 150, 100)]
    public void ATooltipStaysOnTheScreenAndPointsAtItsTarget(float x, float y, float distance)
    {
        Area target;
        TooltipText tooltip;
        _game.Show(new Area { Children = [target = new() { Place = Place.At(x - 10, y - 10, 20, 20) }, tooltip = new() { TargetVerticalPadding = distance }] });
        tooltip.Active = true;
        tooltip.Setup(target.Transform, "Reach level 60 to unlock this");
        // The click that has opened the tooltip must not close it.
        _game.Click(target);
        _game.Step();

        var bubble = tooltip.Object.Find<Bubble>()!;
        Span<Vector3> corners = stackalloc Vector3[4];
        bubble.Rect.GetWorldCorners(corners);
        // The bubble keeps a distance of 40 from the sides of the window.
        Assert.InRange(corners[0].X, 39.99f, 1040.01f - bubble.Rect.Width);
        if (x == 500)
            Assert.Equal(500, corners[0].X + bubble.Rect.Width / 2, 0.01f);
        Assert.Equal(bubble.Label.PreferredSize.X + tooltip.ContentHorizontalPadding, bubble.Rect.Width, 0.01f);
        var pointer = tooltip.Object.Find<BubblePointer>()!;
        var up = y < 600 ? -distance : distance;
        // The target's distance is from the upper edge, but positions in the window count from the lower one.
        Assert.Equal(new(x, 1920 - y + up + MathF.CopySign(BubblePointer.Height / 2, up)), GameDriver.MiddleOf(pointer));

        // The second click of a double click must not close it.
        _game.Click(target);
        Assert.True(tooltip.Active);
        _game.Run(0.5f);
        _game.Click(new Vector2(5, 5));
        Assert.False(tooltip.Active);
    }

    [Fact]
    public void ATooltipStaysAtItsTargetWhenTheWindowIsResized()
    {
        Area target;
        TooltipText tooltip;
        _game.Show(new Area { Children = [target = new() { Place = Place.Centre(20, 20) }, tooltip = new() { Active = true }] });
        tooltip.Setup(target.Transform, "Reach level 60 to unlock this");
        _game.Step();
        _game.Resize(1920, 1080);
        Assert.Equal(960, GameDriver.MiddleOf(tooltip.Object.Find<BubblePointer>()!).X, 0.01f);
    }

    [Fact]
    public void ATooltipWithoutASecondLineHasNoGap()
    {
        TooltipDoubleText tooltip;
        _game.Show(new Area { Children = [tooltip = new() { Active = true }] });
        tooltip.Setup(tooltip.Object.Parent!.Transform, "Owl", "Level 60");
        Assert.Equal("Owl\nLevel 60", tooltip.Object.Find<Label>()!.Text);
        tooltip.Setup(tooltip.Object.Parent!.Transform, "Owl", "");
        Assert.Equal(("Owl", Bubble.HeightOf(1)), (tooltip.Object.Find<Label>()!.Text, tooltip.Object.Find<Bubble>()!.Rect.Height));
    }

    [Fact]
    public void ATooltipButtonDisappearsWithTheNextPress()
    {
        var button = _game.Show(new TooltipButton { Place = Place.Centre(200, 100), VerticalOffset = 50 });
        button.SetAnchoredPosition(new(0, 100));
        Assert.Equal(new(0, 150), button.Rect.AnchoredPosition);
        var clicks = 0;
        button.Enable(() => clicks++);
        _game.Click(button);
        Assert.Equal((1, false), (clicks, button.Active));
        button.Enable(() => clicks++);
        _game.Run(0.5f);
        // Fingers press, too.
        _game.App.Input.Touch(new(0, TouchPhase.Began, new(5, 5), default));
        _game.Step();
        Assert.Equal((1, false), (clicks, button.Active));
        // The earlier callbacks are no longer called.
        button.Enable(null);
        button.Click();
        Assert.Equal((1, false), (clicks, button.Active));
    }
}
