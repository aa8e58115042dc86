using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Windowing;

namespace EngineTests.Interface;

public class PointerTests
{
    [Fact]
    public void SeveralEventsInOneFrameAreRaisedInOrder()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        var left = game.Show(new Area { Place = Place.Left(0, 400, 400), TakesRays = true, With = [new Listener("left", calls)] });
        var right = game.Show(new Area { Place = Place.Right(0, 400, 400), TakesRays = true, With = [new Listener("right", calls)] });

        foreach (var target in new[] { left, right })
        {
            game.App.Input.Add(new(InputKind.Press, GameDriver.MiddleOf(target)));
            game.App.Input.Add(new(InputKind.Release, GameDriver.MiddleOf(target)));
        }
        game.Step();
        Assert.Equal(["left enter", "left down", "left up", "left click", "left exit", "right enter", "right down", "right up", "right click"], calls);
    }

    [Fact]
    public void APressReleasedElsewhereIsNoClick()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        var clicks = 0;
        var button = game.Show(new Button { Place = Place.Centre(400, 200), With = [new Listener("button", calls)] });
        button.Clicked += () => clicks++;

        game.Press(button);
        Assert.True(button.IsPressed);
        game.Move(new(5, 5));
        Assert.False(button.IsPressed);
        game.Release();
        Assert.Equal(["button enter", "button down", "button exit", "button up"], calls);
        Assert.Equal(0, clicks);

        game.Press(button);
        game.Move(new(5, 5));
        game.Move(GameDriver.MiddleOf(button));
        game.Release();
        Assert.Equal(1, clicks);
    }

    /// <summary>If the mouse button is released while the window is minimised, the system reports it too late or not at all.</summary>
    [Fact]
    public void MinimisingTheWindowEndsADragAndCancelsAClick()
    {
        using var game = new GameDriver();
        var clicks = 0;
        var button = game.Show(new Button { Place = Place.Top(0, 400, 200) });
        button.Clicked += () => clicks++;
        var slider = game.Show(new Slider { Place = Place.Centre(400, 100) });
        foreach (var pressed in (Control[])[button, slider])
        {
            game.Press(pressed);
            game.App.SetPaused(true);
            game.App.SetPaused(false);
            game.Move(GameDriver.MiddleOf(pressed) + new Vector2(50, 0));
            game.Release();
        }
        Assert.Equal((0, 0.5f), (clicks, slider.Value));

        game.App.Input.Add(new(InputKind.OtherPress));
        game.Step();
        game.App.SetPaused(true);
        game.Step();
        Assert.False(game.App.Input.OtherHeld);
    }

    [Fact]
    public void APressMayLeaveASmallOrMovingButtonByAFewPixels()
    {
        using var game = new GameDriver();
        var button = game.Show(new Button { Place = Place.Centre(20, 20) });
        var clicks = 0;
        button.Clicked += () => clicks++;
        game.Drag(button, new(8, 0));
        Assert.Equal(1, clicks);
        game.Drag(button, new(12, 0));
        Assert.Equal(1, clicks);

        game.Press(button);
        button.Rect.AnchoredPosition = new(0, 300);
        game.Release();
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void EscapeAndEnterClickTheTopmostButtonsThatTakeThem(Key key)
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        Button inner;
        var outer = NewButton("outer");
        game.Show(outer);
        game.Show(new Area { TakesRays = true, Children = [inner = NewButton("inner")] });
        inner.Clicked += inner.Object.Parent!.Destroy;

        // The player can't have seen the buttons yet.
        game.Press(key);
        Assert.Empty(calls);
        game.Run(0.5f);

        inner.Interactable = false;
        game.Press(key);
        Assert.Empty(calls);

        inner.Interactable = true;
        game.Press(key);
        Assert.Equal(["inner"], calls);
        game.Press(key);
        Assert.Equal(["inner", "outer"], calls);

        Button NewButton(string name)
        {
            var button = new Button { Place = Place.Centre(100, 100), TakesEscape = key == Key.Escape, TakesEnter = key == Key.Enter };
            button.Clicked += () => calls.Add(name);
            return button;
        }
    }

    [Fact]
    public void TheWindowHandlesEscapeOnlyIfNoElementDoes()
    {
        using var game = new GameDriver();
        var unused = 0;
        game.App.Pointer.FullScreenLeft += () => unused++;
        var button = game.Show(new Button { Place = Place.Centre(100, 100), TakesEscape = true });

        game.Press(Key.Escape);
        Assert.Equal(0, unused);

        button.Object.Destroy();
        game.Run(0.5f);
        game.Press(Key.Escape);
        Assert.Equal(1, unused);
    }

    [Fact]
    public void ADragTakenByAParentCancelsTheClick()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        Button button;
        game.Show(new Area
        {
            With = [new Dragged("list", calls)],
            Children = [button = new Button { Place = Place.Centre(400, 200), With = [new Listener("button", calls)] }],
        });
        button.Clicked += () => calls.Add("clicked");

        // The button allows moving 20 units during a click, which are 10 pixels here.
        game.Drag(button, new(8, 0), steps: 1);
        Assert.Equal(["button enter", "button down", "button up", "clicked", "button click"], calls);

        calls.Clear();
        // Of the 80 units of this drag, the first 20 don't count.
        game.Drag(button, new(0, 40), steps: 2);
        Assert.Equal(["button down", "button up", "list begin", "list drag 0, 20", "list drag 0, 40", "list end"], calls);
    }

    [Fact]
    public void TheTopmostElementThatTakesRaysGetsThePress()
    {
        using var game = new GameDriver();
        var button = game.Show(new Button { Place = Place.Centre(400, 200) });
        var clicks = 0;
        button.Clicked += () => clicks++;
        var cover = game.Show(new Area { Place = Place.Centre(1000, 1000), With = [new CanvasGroup()], Children = [new Image { TakesRays = true }] });
        var canvas = cover.Object.Parent!.Get<Canvas>()!;
        var group = cover.Get<CanvasGroup>()!;

        Assert.Equal(0, Click());
        group.BlocksRays = false;
        Assert.Equal(1, Click());
        group.BlocksRays = true;
        canvas.TakesInput = false;
        Assert.Equal(1, Click());
        canvas.TakesInput = true;
        cover.Active = false;
        Assert.Equal(1, Click());
        cover.Active = true;
        cover.Object.Find<Image>()!.TakesRays = false;
        Assert.Equal(1, Click());

        Assert.True(game.App.Pointer.IsOverInterface(GameDriver.MiddleOf(button)));
        Assert.False(game.App.Pointer.IsOverInterface(new(5, 5)));

        int Click()
        {
            clicks = 0;
            game.Move(new(5, 5));
            game.Click(button);
            return clicks;
        }
    }

    [Fact]
    public void AFlattenedElementCanBeHitButNotOneWithoutSize()
    {
        using var game = new GameDriver();
        var button = game.Show(new Button { Place = Place.Centre(400, 200) });
        var hits = new List<SceneObject>();

        button.Transform.LocalScale = new(1.1f, 1.1f, 0);
        // The button reaches 100 pixels to the right, and 110 with this scale.
        game.App.Pointer.HitAll(GameDriver.MiddleOf(button) + new Vector2(105, 0), hits);
        Assert.Equal([button.Object], hits);

        hits.Clear();
        button.Transform.LocalScale = Vector3.Zero;
        game.App.Pointer.HitAll(GameDriver.MiddleOf(button), hits);
        Assert.Empty(hits);
    }

    [Fact]
    public void ADisabledButtonIsClickedOnlyByCode()
    {
        using var game = new GameDriver();
        var calls = new List<string>();
        var button = game.Show(new Button { With = [new Listener("button", calls)] });
        // A handler that throws doesn't keep the next one from being called.
        button.Clicked += () => throw new InvalidOperationException("broken");
        button.Clicked += () => calls.Add("clicked");

        button.Interactable = false;
        game.Click(button);
        Assert.Equal(["button enter", "button down", "button up", "button click"], calls);

        button.Interactable = true;
        game.Click(button);
        Assert.Single(calls, "clicked");

        calls.Clear();
        var group = button.Object.Add(new CanvasGroup { Interactable = false });
        game.Click(button);
        Assert.DoesNotContain("clicked", calls);
        button.Click();
        Assert.Equal("clicked", calls[^1]);
        Assert.Equal(1, group.Alpha);       // disabling a group doesn't fade it
    }

    /// <summary>Prices can only be used once players can have read them, which mustn't depend on how long they press.</summary>
    [Fact]
    public void APriceIsNotPaidIfItWasPressedBeforeItCouldBeUsed()
    {
        using var game = new GameDriver();
        var isPaid = false;
        var price = game.Show(new Button { IsCostly = true, Interactable = false });
        price.Clicked += () => isPaid = true;
        game.Press(price);
        price.Interactable = true;
        game.Release();
        Assert.False(isPaid);
    }

    /// <summary>
    /// Clicks several times where the first button shows a second one. Only deliberate clicks may reach that one, not those of
    /// players who double-click out of habit or haven't seen it yet.
    /// </summary>
    /// <param name="delay">The seconds until the second button appears.</param>
    /// <param name="pause">The seconds between two clicks.</param>
    /// <param name="distance">The distance between two clicks, in pixels.</param>
    [Theory]
    [InlineData(0, 0.25f, 0, false)]            // a double click
    [InlineData(0, 0.25f, 20, false)]           // a double click of a trembling hand
    [InlineData(1, 0.5f, 0, false)]             // impatient clicks in one place
    [InlineData(0, 1.6f, 0, true)]              // a longer pause
    [InlineData(0, 0.25f, 30, true)]            // another place, on a button that appeared at once
    [InlineData(0.1f, 0.25f, 30, false)]        // it appeared later, and clicks less than 0.4 seconds apart are no reaction to it
    [InlineData(0.1f, 0.5f, 30, true)]          // slower clicks are
    public void AButtonThatAppearsUnderAClickingPointerIgnoresTheClicks(float delay, float pause, float distance, bool isDeliberate)
    {
        // A button that Enter clicks is the expected next step, so it accepts clicks as soon as the player can have seen it.
        foreach (var takesEnter in new[] { false, true })
        {
            using var game = new GameDriver();
            var clicks = 0;
            var second = new Button { Place = Place.Centre(400, 200), TakesEnter = takesEnter, Active = false };
            second.Clicked += () => clicks++;
            var first = new Button { Place = Place.Centre(400, 200) };
            first.Clicked += () => Wait.Seconds(delay).OnCompleted(() => second.Active = true);
            game.Show(new Area { Children = [first, second] });
            for (var click = 0; click < 4; click++)
            {
                game.Click(GameDriver.MiddleOf(first) + new Vector2(click % 2 * distance, 0));
                game.Run(pause - GameDriver.ClickSeconds);
            }
            Assert.Equal(isDeliberate || takesEnter, clicks > 0);
        }
    }

    [Fact]
    public void QuickClicksOnTwoSmallButtonsSideBySideReachBoth()
    {
        using var game = new GameDriver();
        var clicks = new List<string>();
        Button left = new() { Place = Place.Centre(80, 80, x: -48) }, right = new() { Place = Place.Centre(80, 80, x: 48) };
        left.Clicked += () => clicks.Add("left");
        right.Clicked += () => clicks.Add("right");
        game.Show(new Area { Children = [left, right] });
        var towardsRight = new Vector2(30 * Canvas.PixelsPerUnit, 0);
        for (var i = 0; i < 2; i++)
        {
            game.Click(GameDriver.MiddleOf(left) + towardsRight);
            game.Run(0.2f);
            game.Click(GameDriver.MiddleOf(right) - towardsRight);
            game.Run(0.2f);
        }
        Assert.Equal(["left", "right", "left", "right"], clicks);
    }

    /// <param name="distance">How far beside the button the first click is, in pixels.</param>
    /// <param name="pause">The seconds until the next click, which hits the button.</param>
    [Theory]
    [InlineData(5, 0.25f)]
    [InlineData(5, 0.6f)]
    [InlineData(100, 0.25f)]
    public void AButtonThatWasJustMissedTakesTheNextClick(float distance, float pause)
    {
        using var game = new GameDriver();
        var clicks = 0;
        var button = new Button { Place = Place.Centre(80, 80) };
        button.Clicked += () => clicks++;
        // The button appears by itself, a few seconds before the first click.
        game.Run(1);
        game.Show(new Area { Place = Place.Fill(), TakesRays = true, Children = [button] });
        game.Run(4);
        // The button reaches 20 pixels to the right.
        game.Click(GameDriver.MiddleOf(button) + new Vector2(20 + distance, 0));
        Assert.Equal(0, clicks);
        game.Run(pause - GameDriver.ClickSeconds);
        game.Click(GameDriver.MiddleOf(button) + new Vector2(10, 0));
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Keeps clicking, at any speed, in the place where a button has appeared. It must react once it has been there for a while.
    /// </summary>
    /// <param name="noticeSeconds">The seconds after which the button must react.</param>
    /// <param name="quickPause">The pause between two clicks, in seconds, below which the button takes twice as long to react.</param>
    [Theory]
    [InlineData(false, false, 0.7f, 0.4f)]
    [InlineData(true, false, 1.5f, 1)]
    [InlineData(false, true, 0.25f, 0)]
    [InlineData(true, true, 0.7f, 0.4f)]
    public void AButtonUnderAClickingPointerSoonReacts(bool isCostly, bool takesEnter, float noticeSeconds, float quickPause)
    {
        for (var pause = 0.15f; pause <= 2; pause += 0.05f)
        {
            using var game = new GameDriver();
            var (shownAt, clickedAt) = (0.0, 0.0);
            var second = new Button { Place = Place.Centre(400, 200), IsCostly = isCostly, TakesEnter = takesEnter, Active = false };
            second.Clicked += () => clickedAt = Time.RealNow;
            var first = new Button { Place = Place.Centre(400, 200) };
            first.Clicked += () => (first.Active, second.Active, shownAt) = (false, true, Time.RealNow);
            game.Show(new Area { Children = [first, second] });
            while (clickedAt == 0)
            {
                game.Click(first);
                game.Run(pause - GameDriver.ClickSeconds);
            }
            // After a pause of more than 1.5 seconds, each click counts.
            var expected = pause > 1.5f ? pause : pause < quickPause ? 2 * noticeSeconds : noticeSeconds;
            Assert.InRange(clickedAt - shownAt, expected - 0.05f, expected + pause + GameDriver.ClickSeconds);
        }
    }

    [Fact]
    public void EvenTheShortestTouchIsAClick()
    {
        using var game = new GameDriver();
        var button = game.Show(new Button { Place = Place.Centre(200, 200) });
        var clicks = 0;
        button.Clicked += () => clicks++;
        var middle = GameDriver.MiddleOf(button);
        for (var touch = 0; touch < 2; touch++)
        {
            game.App.Input.Touch(new(0, TouchPhase.Began, middle, default));
            game.App.Input.Touch(new(0, TouchPhase.Ended, middle, default));
        }
        // A touch elsewhere, which doesn't move the ones before it.
        game.App.Input.Touch(new(0, TouchPhase.Began, Vector2.Zero, default));
        game.App.Input.Touch(new(0, TouchPhase.Moved, Vector2.One, Vector2.One));
        game.Run(0.1f);
        Assert.Equal(2, clicks);
    }

    class Listener(string name, List<string> calls) : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerEnter(PointerEvent pointer) => calls.Add($"{name} enter");
        public void OnPointerExit(PointerEvent pointer) => calls.Add($"{name} exit");
        public void OnPointerDown(PointerEvent pointer) => calls.Add($"{name} down");
        public void OnPointerUp(PointerEvent pointer) => calls.Add($"{name} up");
        public void OnPointerClick(PointerEvent pointer) => calls.Add($"{name} click");
    }

    sealed class Dragged(string name, List<string> calls) : Component, IDragBegin, IDrag, IDragEnd
    {
        public void OnDragBegin(PointerEvent pointer) => calls.Add($"{name} begin");
        public void OnDrag(PointerEvent pointer) => calls.Add($"{name} drag {pointer.Movement.X:0}, {pointer.Movement.Y:0}");
        public void OnDragEnd(PointerEvent pointer) => calls.Add($"{name} end");
    }
}
