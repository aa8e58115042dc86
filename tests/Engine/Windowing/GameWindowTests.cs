using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Engine.Windowing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace EngineTests.Windowing;

/// <summary>Tests real windows on a virtual screen.</summary>
public sealed unsafe class GameWindowTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly GameWindow _window;

    public GameWindowTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        _window = new(_game.App, "Test", SKImage.Create(new(16, 16)), DrawingWay.Processor);
    }

    SDL_Window* Handle => SDL_GetWindows()![0];

    [Fact]
    public void AClickReachesTheVisibleElementAndTheGameCanRefuseToClose()
    {
        var story = new List<string>();
        var button = new Button { Place = Place.At(0, 0, 200, 200) };
        button.Clicked += () => story.Add("clicked");
        _game.Show(button);
        _game.App.WantsToQuit += () =>
        {
            story.Add("asked");
            return story.Count(static word => word == "asked") == 2;
        };
        _game.App.World.Add(new Script(
            () => Click(5, 5),
            () => Send(SDL_EventType.SDL_EVENT_QUIT),
            () => story.Add("still playing"),
            () => Send(SDL_EventType.SDL_EVENT_QUIT)));

        _window.Run();

        Assert.Equal(["clicked", "asked", "still playing", "asked"], story);
    }

    [Fact]
    public void AnUnchangedPictureIsRedrawnOnlyAfterAResize()
    {
        var drawn = new List<SKSize>();
        var counts = new List<int>();
        _game.App.World.Add(new Canvas { Children = [new Disc(drawn)] });
        _game.App.World.Add(new Script(
            DoNothing, DoNothing,
            () => counts.Add(drawn.Count),
            DoNothing, DoNothing, DoNothing,
            () => counts.Add(drawn.Count),
            () => SDL_SetWindowSize(Handle, 480, 480),
            DoNothing,
            () => Send(SDL_EventType.SDL_EVENT_QUIT)));

        _window.Run();

        Assert.NotEqual(0, counts[0]);
        Assert.Equal(counts[0], counts[1]);
        // In units: a canvas is at least 1920 high, and as wide in a square window.
        Assert.Equal(new(1920, 1920), drawn[^1]);
    }

    [Fact]
    public void DrawingInBandsGivesTheSamePictureAsDrawingAtOnce()
    {
        _game.App.World.Add(new Canvas { Children = [new Disc([])] });
        _game.App.World.Add(new Script(DoNothing, () => Send(SDL_EventType.SDL_EVENT_QUIT)));
        _window.Run();
        CompareWithPictureInOnePiece();
    }

    [Fact]
    public void ASingleMovingElementRedrawsOnlyItsSurroundings()
    {
        var (drawn, counts) = (new List<SKSize>(), new List<int>());
        var mover = new Disc([]) { Color = new(1, 0, 0), Place = Place.At(300, 500, 200, 200) };
        mover.Rect.IsRedrawnAlone = true;
        var farAway = new Disc(drawn) { Place = Place.At(100, 1500, 200, 200) };
        _game.App.World.Add(new Canvas { Children = [new Disc([]), mover, farAway] });
        _game.App.World.Add(new Script(
            DoNothing, DoNothing,
            () => counts.Add(drawn.Count),
            () => mover.Rect.LocalScale = new(0.5f),
            () => mover.Rect.AnchoredPosition += new Vector2(300, 0),
            DoNothing,
            () => counts.Add(drawn.Count),
            () => Send(SDL_EventType.SDL_EVENT_QUIT)));

        _window.Run();

        Assert.Equal(counts[0], counts[1]);
        Assert.True(farAway.IsSeen);
        CompareWithPictureInOnePiece();
    }

    [Fact]
    public void ASingleMovingWorldObjectRedrawsOnlyItsSurroundings()
    {
        var drawn = new List<SKSize>();
        _game.App.World.Add(new Camera { Zoom = 5 });
        // Enough objects for those at rest to be cached.
        for (var i = 0; i < 60; i++)
            Lay(Shape.Rectangle(0.5f, 0.5f, corner: 0), new(i % 6 - 2.5f, i / 6 - 4.5f, 10));
        var mover = Lay(Shape.Circle(1), new(1, 1, 9));
        _game.App.World.Add(new Canvas { Children = [new Disc(drawn) { Place = Place.At(100, 1700, 100, 100) }] });
        var count = 0;
        Action[] steps =
        [
            DoNothing, DoNothing,
            () => count = drawn.Count,
            .. Enumerable.Repeat<Action>(() => mover.LocalPosition -= new Vector3(0, 0.1f, 0), 20),
            () => Send(SDL_EventType.SDL_EVENT_QUIT),
        ];
        _game.App.World.Add(new Script(steps));

        _window.Run();

        Assert.Equal(count, drawn.Count);
        CompareWithPictureInOnePiece();

        Transform Lay(Shape shape, Vector3 position)
        {
            var sprite = _game.App.World.Add(new SpriteRenderer { Shape = shape, Color = new(1, 0, 0) });
            sprite.Transform.LocalPosition = position;
            return sprite.Transform;
        }
    }

    public void Dispose()
    {
        _window.Dispose();
        _game.Dispose();
    }

    void CompareWithPictureInOnePiece()
    {
        // The largest difference between two colours. The smooth edge of a curve looks slightly different if the curve is drawn
        // in parts.
        const int MaxDifference = 64;
        using var whole = _game.Shot();
        var shown = SDL_GetWindowSurface(Handle);
        Assert.Equal((whole.Width, whole.Height), (shown->w, shown->h));
        for (var y = 0; y < whole.Height; y++)
            for (var x = 0; x < whole.Width; x++)
            {
                var (expected, actual) = (whole.At(x, y), new SKColor(((uint*)(shown->pixels + y * shown->pitch))[x]));
                if (Math.Abs(expected.Red - actual.Red) > MaxDifference || Math.Abs(expected.Green - actual.Green) > MaxDifference
                    || Math.Abs(expected.Blue - actual.Blue) > MaxDifference)
                    Assert.Fail($"{x}, {y}: {actual} instead of {expected}");
            }
    }

    /// <summary>Lets a frame pass, in which the window draws what has changed.</summary>
    static void DoNothing() { }

    static void Send(SDL_EventType type)
    {
        var happened = new SDL_Event { type = (uint)type };
        SDL_PushEvent(&happened);
    }

    static void Click(float x, float y)
    {
        foreach (var type in (ReadOnlySpan<SDL_EventType>)[SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP])
        {
            var happened = new SDL_Event { button = new() { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, x = x, y = y } };
            SDL_PushEvent(&happened);
        }
    }

    /// <summary>Runs one of the actions in each frame.</summary>
    sealed class Script(params Action[] steps) : Component
    {
        int _next;

        protected override void OnFrame() => steps[Math.Min(_next++, steps.Length - 1)]();
    }

    /// <summary>Draws a disc that fills the element, and records the size of each drawing.</summary>
    sealed class Disc(List<SKSize> drawn) : Graphic
    {
        public bool IsSeen => IsInSight;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            drawn.Add(size);
            using var paint = new SKPaint { IsAntialias = true, Color = Tint };
            canvas.DrawOval(size.Width / 2, size.Height / 2, size.Width / 2, size.Height / 2, paint);
        }
    }
}
