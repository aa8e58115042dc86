using System.Numerics;
using Driver;
using Engine;
using Engine.Windowing;
using Services.Input;

namespace GameTests;

public sealed class GestureTests : IDisposable
{
    static readonly Vector2 Start = new(200, 200);

    readonly GameDriver _game = new();
    readonly InputServiceEvents _input = new();
    readonly List<string> _events = [];

    public GestureTests()
    {
        _input.Clicked += place => _events.Add(place == Start ? "click" : $"click at {place}");
        _input.PointerDragged += by => _events.Add($"drag {by.X}");
        _input.Pointer0HoldStarted += _ => _events.Add("hold");
        _input.Pointer0HoldEnded += _ => _events.Add("release");
        _game.App.World.Add(_input);
        _game.Step();
    }

    public void Dispose() => _game.Dispose();

    // A click lasts up to 0.25 seconds and moves by up to 2 mm. A hold begins after 0.35 seconds, a drag after 5.5 mm. The
    // display doesn't report its resolution, so a default applies: 2 mm are 23.6 pixels, 5.5 mm are 65.
    [Theory]
    [InlineData(10, 0.2f, "click")]
    [InlineData(30, 0.2f)]
    [InlineData(10, 0.3f)]
    [InlineData(10, 0.5f, "hold", "release")]
    [InlineData(70, 0.2f, "drag 70")]
    public void AClickIsShortAndHardlyMoves(float distance, float seconds, params string[] expected)
    {
        _game.Press(Start);
        _game.Move(Start + new Vector2(distance, 0));
        // Pressing and moving take one frame each.
        _game.Run(seconds - 2 * GameDriver.FrameSeconds);
        _game.Release();
        Assert.Equal(expected, _events);
    }

    [Theory]
    [InlineData(0.2f, "click")]
    [InlineData(0.3f)]
    public void SlowFramesDoNotMakeAClickLonger(float seconds, params string[] expected)
    {
        _game.App.Input.Add(new(InputKind.Press, Start) { At = 1 });
        _game.Step();
        _game.App.Input.Add(new(InputKind.Release, Start) { At = 1 + seconds });
        _game.Step(1);
        Assert.Equal(expected, _events);
    }

    [Fact]
    public void AClickCanMoveMorePixelsOnASharperScreen()
    {
        Display.Dpi = 600;
        _game.Press(Start);
        _game.Move(Start + new Vector2(40, 0));
        _game.Release();
        Assert.Equal(["click"], _events);
    }

    [Fact]
    public void ATouchThatTheSystemCancelsIsNoClick()
    {
        _game.App.Input.Touch(new(0, TouchPhase.Began, Start, Vector2.Zero));
        _game.Step();
        _game.App.Input.Touch(new(0, TouchPhase.Cancelled, Start, Vector2.Zero));
        _game.Step();
        Assert.Empty(_events);
        // The next touch is a new press.
        _game.App.Input.Touch(new(0, TouchPhase.Began, Start, Vector2.Zero));
        _game.Step();
        _game.App.Input.Touch(new(0, TouchPhase.Ended, Start, Vector2.Zero));
        _game.Step();
        Assert.Equal(["click"], _events);
    }

    [Fact]
    public void ASwipeWithinASlowFrameIsNoClick()
    {
        var (end, movement) = (Start + new Vector2(100, 0), new Vector2(100, 0));
        _game.App.Input.Touch(new(0, TouchPhase.Began, Start, Vector2.Zero));
        _game.App.Input.Touch(new(0, TouchPhase.Moved, end, movement));
        _game.App.Input.Touch(new(0, TouchPhase.Ended, end, Vector2.Zero));
        _game.Run(0.1f);
        Assert.Empty(_events);
    }

    [Fact]
    public void ATouchWithTwoFingersIsNoClick()
    {
        var distanceChanges = new List<float>();
        // Y is the change of the distance between the fingers. X is always 0.
        _input.MultiTouch += change => distanceChanges.Add(change.Y);
        _game.App.Input.Touch(new(0, TouchPhase.Began, Start, Vector2.Zero));
        _game.Step();
        _game.App.Input.Touch(new(1, TouchPhase.Began, Start + new Vector2(100, 0), Vector2.Zero));
        _game.Step();
        _game.App.Input.Touch(new(1, TouchPhase.Moved, Start + new Vector2(154, 0), new(54, 0)));
        _game.Step();
        _game.App.Input.Touch(new(1, TouchPhase.Ended, Start + new Vector2(154, 0), Vector2.Zero));
        _game.Step();
        _game.App.Input.Touch(new(0, TouchPhase.Ended, Start, Vector2.Zero));
        _game.Step();
        Assert.Empty(_events);
        // The fingers have moved apart by a tenth of the window's width.
        Assert.Equal(0.1f, distanceChanges.Max(), 0.001f);
    }
}
