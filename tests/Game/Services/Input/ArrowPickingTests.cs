using System.Numerics;
using DataStorage;
using Driver;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Engine.Windowing;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.Boosters;
using Kesh.Services;

namespace GameTests;

/// <summary>
/// Tests which arrow a tap selects. <see cref="DrawnLevel"/> explains the drawing; points are in cells from the lower left one.
/// </summary>
public sealed class ArrowPickingTests : IDisposable
{
    readonly BoardGame _game = new();
    readonly Camera _camera = new() { Zoom = 8 };
    readonly List<string> _tapped = [];

    public ArrowPickingTests()
    {
        _camera.Transform.Position = new(2.5f, 50, 2);
        _camera.Transform.LocalEuler = new(90, 0, 0);
        _game.Driver.App.World.Add(_camera);
        Play("""
            ..dD..
            ..cC.B
            .....b
            aA....
            """);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, 0, 0, "A flies")]
    [InlineData(0, 3, 2.45, "C is blocked")]
    [InlineData(0, 4, 2, null)]
    [InlineData(0, 3, 1.4, null)]
    [InlineData(1, 3.6, 2, "B flies")]
    [InlineData(1, 3, 1.4, "C is blocked")]     // no free arrow is in reach
    [InlineData(1, 0, 1.4, "A flies")]
    [InlineData(1, 0, 1.6, null)]
    public void ATapSelectsTheArrowUnderItOrAFreeOneNearby(int reachInCells, float x, float y, string? expected)
    {
        Data.Configs.Input.InitWithRemote($$"""{"PickRadiusWorld": 0, "GridNeighborRadius": {{reachInCells}}}""");
        Click(x, y);
        Assert.Equal(expected is null ? [] : [expected], _tapped);
    }

    [Theory]
    [InlineData(8, 3, 2.45, "D flies")]
    [InlineData(8, 3, 2.1, "C is blocked")]
    [InlineData(8, 3.55, 3, null)]              // or players could try out every arrow without a risk
    [InlineData(2, 3, 2.45, "C is blocked")]    // large cells are easy to hit
    public void AFingerThatMissesAFreeArrowSelectsIt(float zoom, float x, float y, string? expected)
    {
        _camera.Zoom = zoom;
        Touch(x, y);
        Assert.Equal(expected is null ? [] : [expected], _tapped);
    }

    /// <summary>Keeps players who never look from trying out several arrows with a single tap.</summary>
    [Fact]
    public void AFingerCanOnlyMissTheNearestArrow()
    {
        Play("""
            Dd..c
            aAbBC
            """);
        Touch(1.45f, 0.3f);
        Assert.Equal(["A is blocked"], _tapped);
    }

    [Fact]
    public void ADoubleTapBesideAFreeArrowBumpsNoOther()
    {
        foreach (var pause in (float[])[0.1f, 0.5f, 0])
        {
            Touch(3, 2.45f);
            _game.Driver.Run(pause);
        }
        Assert.Equal(["D flies", "C is blocked"], _tapped);
    }

    /// <summary>A hand trembles a little between the two clicks.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADoubleClickBumpsNoOtherArrow(bool withHammer)
    {
        Play("""
            aA..
            bBcC
            """);
        if (withHammer)
            new HammerBoosterController().TryUse(default).SuccessTask.Forget();
        foreach (var y in (float[])[0.55f, 0.45f])
        {
            Click(1, y);
            _game.Driver.Run(0.1f);
        }
        Assert.Equal((true, false), (_game.Board.Revedo[0].Collected, _game.Board.Revedo[1].Clicked));
    }

    /// <summary>Quick players tap the arrow that has just become free before the other one is gone.</summary>
    [Fact]
    public void ATapOnTheArrowThatAMissedOneHasFreedCounts()
    {
        Play("aAbB");
        Touch(1.45f, 0);
        _game.Driver.Run(0.1f);
        Touch(1.4f, 0);
        Assert.Equal(["B flies", "A flies"], _tapped);
    }

    [Fact]
    public void TheMouseStaysExactWhileAFingerRestsOnTheScreen()
    {
        _game.Driver.App.Input.Touch(new(0, TouchPhase.Began, PointOf(0, 3), default));
        _game.Driver.Step();
        // Touch pads report the press and the release of a tap at once.
        foreach (var kind in (InputKind[])[InputKind.Press, InputKind.Release])
            _game.Driver.App.Input.Add(new(kind, PointOf(3, 2.45f)));
        _game.Driver.Step();
        Assert.Equal(["C is blocked"], _tapped);
    }

    /// <summary>Must hold even if a free arrow is close by, and at every zoom, with the game's own configuration.</summary>
    [Theory]
    [InlineData(2.5f)]
    [InlineData(20)]
    public void ATapOnTheCellsOfABlockedArrowAlwaysSelectsIt(float zoom)
    {
        _camera.Zoom = zoom;
        foreach (var (x, y) in ((float, float)[])[(1.55f, 1.55f), (1.55f, 2.45f), (2.5f, 2.45f), (3.45f, 2.45f), (3.45f, 1.55f)])
        {
            Click(x, y);
            _game.Driver.Run(1);
        }
        Assert.Equal(Enumerable.Repeat("C is blocked", 5), _tapped);
    }

    /// <summary>The board glides to a hinted arrow, and while the player zooms.</summary>
    [Fact]
    public void ATapSelectsWhatWasPressedEvenIfTheBoardMovesMeanwhile()
    {
        _game.Driver.Press(PointOf(3, 2));
        _camera.Transform.Position += new Vector3(2, 0, 0);
        _game.Driver.Release();
        Assert.Equal(["C is blocked"], _tapped);
    }

    [Fact]
    public void ADoubleTapOnALeavingArrowSelectsNoOther()
    {
        foreach (var (x, y) in ((float, float)[])[(5, 2), (5, 2), (3, 2), (3, 2), (3, 2.55f)])
        {
            Click(x, y);
            _game.Driver.Run(0.1f);
        }
        Assert.Equal(["B flies", "C flies", "D flies"], _tapped);
    }

    /// <summary>The time of the press counts, not the frame in which the game handles it.</summary>
    [Theory]
    [InlineData(0.02f, 3, 2, "C is blocked")]
    [InlineData(0.06f, 3, 2, "C is blocked", "C is blocked")]
    [InlineData(0.02f, 0, 0, "C is blocked", "A flies")]
    public void ASecondTapInASlowFrameCountsUnlessItCameTooSoonInTheSamePlace(float pauseSeconds, float x, float y, params string[] expected)
    {
        foreach (var (point, at) in ((Vector2, float)[])[(PointOf(3, 2), 1), (PointOf(x, y), 1 + pauseSeconds)])
        {
            _game.Driver.App.Input.Add(new(InputKind.Press, point) { At = at });
            _game.Driver.App.Input.Add(new(InputKind.Release, point) { At = at + 0.01f });
        }
        _game.Driver.Step(0.5f);
        Assert.Equal(expected, _tapped);
    }

    /// <summary>
    /// Keeps clicking where a button has covered the board. The clicks are meant for the button, until the player must have noticed that
    /// the board can be used.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 3)]
    [InlineData(0.5f, 1.5f)]
    [InlineData(1, 1.5f)]
    public void AButtonOverTheBoardGetsATapAndFurtherOnesForAWhile(float pause, float noticeSeconds)
    {
        var button = new Button { Place = Place.Fill() };
        button.Clicked += () => button.Object.Active = false;
        _game.Driver.Show(button);
        Data.Gameplay.Core.BlockArrowInput = true;
        KeepClicking(seconds: 4);
        Data.Gameplay.Core.BlockArrowInput = false;
        KeepClicking(noticeSeconds - 0.1f);
        Assert.Empty(_tapped);
        KeepClicking(pause + 0.1f);
        Assert.Equal(["A flies"], _tapped);

        void KeepClicking(float seconds)
        {
            for (var left = seconds; left > 0; left -= pause)
            {
                Click(0, 0);
                _game.Driver.Run(pause - GameDriver.ClickSeconds);
            }
        }
    }

    [Fact]
    public void ASelectedHammerGetsEveryTap()
    {
        var hammer = GlobalServiceContainer.Register<IHammerController>(new Hammer());
        Touch(3, 2.45f);
        _game.Driver.Run(0.1f);
        Click(0, 5);
        Assert.Empty(_tapped);
        Assert.Equal([_game.Board.Revedo[2], null], ((Hammer)hammer).Hits);
    }

    void Play(string drawing)
    {
        _game.Play(drawing);
        foreach (var (index, arrow) in _game.Board.Revedo.Index())
            arrow.OnInteraction += path => _tapped.Add($"{(char)('A' + index)} {(path.Locked ? "is blocked" : "flies")}");
        _game.Driver.Run(1);
    }

    void Click(float x, float y) => _game.Driver.Click(PointOf(x, y));

    void Touch(float x, float y)
    {
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            _game.Driver.App.Input.Touch(new(0, phase, PointOf(x, y), default));
            _game.Driver.Step();
        }
    }

    Vector2 PointOf(float x, float y)
    {
        var point = _camera.WorldToWindow(new(x, 0, y));
        return new(point.X, point.Y);
    }

    sealed class Hammer : IHammerController
    {
        public List<Arrow?> Hits { get; } = [];
        public bool IsWaitArrow => true;

        public Task<bool> CanActivate(CancellationToken token) => throw new NotSupportedException();
        public void SetArrowClicked(Arrow? arrow, Vector3 hitOnField) => Hits.Add(arrow);
    }
}
