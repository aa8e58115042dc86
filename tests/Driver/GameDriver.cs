using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Engine.Windowing;
using SkiaSharp;

namespace Driver;

/// <summary>
/// Runs the game without a window: advances it frame by frame in simulated time, simulates input, and takes pictures. All runs
/// start in the same state, with their own clock and random numbers, and an empty save folder unless one is given.
/// </summary>
public sealed class GameDriver : IDisposable
{
    public const float FrameSeconds = 1 / 60f;

    /// <summary>The seconds that <see cref="Click(Vector2)"/> takes. Hands hold a mouse button for 60 to 150 ms.</summary>
    public const float ClickSeconds = 0.1f;

    /// <summary>The driver that was created last. Its game is still running if a test failed before it could dispose of the driver.</summary>
    static GameDriver? _latest;

    readonly bool _ownsFolder;

    /// <param name="change">Changes other parts of the game's environment, such as its content or the player's languages.</param>
    public GameDriver(int width = 540, int height = 960, string? saveFolder = null, int seed = 1, Func<Platform, Platform>? change = null)
    {
        _latest?.App.Dispose();
        _ownsFolder = saveFolder == null;
        SaveFolder = saveFolder ?? Directory.CreateTempSubdirectory("fletch-test-").FullName;
        var platform = new Platform { Clock = Clock, Random = new Random(seed), SaveFolder = SaveFolder };
        App = new App(change?.Invoke(platform) ?? platform, width, height);
        _latest = this;
    }

    /// <summary>The running game. It changes when the game replaces itself with another one.</summary>
    public App App { get; private set; }

    public ManualClock Clock { get; } = new(new DateTime(2026, 5, 4, 12, 0, 0));
    public string SaveFolder { get; }

    public void Step(float seconds = FrameSeconds)
    {
        Clock.Now += TimeSpan.FromSeconds(seconds);
        App.Step(seconds);
        // Waits for the disk, as simulated time could otherwise run far ahead of it.
        App.FinishSaving();
        App = App.Next();
    }

    /// <summary>Runs the game for this many seconds, frame by frame.</summary>
    public void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= FrameSeconds)
            Step();
    }

    /// <summary>Runs until the condition is true; returns false if the time is up first.</summary>
    public bool RunUntil(Func<bool> condition, float atMostSeconds = 30)
    {
        for (var left = atMostSeconds; left > 0; left -= FrameSeconds)
        {
            if (condition())
                return true;
            Step();
        }
        return condition();
    }

    /// <summary>Resizes the window, in pixels.</summary>
    public void Resize(int width, int height)
    {
        App.Resize(width, height);
        Step();
    }

    /// <summary>Adds an interface element to the scene, on a new canvas.</summary>
    public T Show<T>(T element) where T : UiComponent
    {
        App.World.Add(new Canvas { Children = [element] });
        Step();
        return element;
    }

    /// <summary>
    /// Clicks as a hand does: a few frames pass between the press and the release, in which the game can change. The point is in
    /// window pixels, from the lower left.
    /// </summary>
    public void Click(Vector2 point)
    {
        Press(point);
        // Pressing and releasing take one frame each.
        Run(ClickSeconds - 2 * FrameSeconds);
        Release();
    }

    /// <summary>Clicks in the middle of the component. If something covers it there, that gets the click.</summary>
    public void Click(Component target) => Click(MiddleOf(target));

    /// <summary>Clicks the last button in the scene that has this text.</summary>
    public void Click(string text) =>
        Click(App.World.FindAll<Button>().LastOrDefault(button => button.Object.FindAll<Label>().Any(label => label.Text == text))
            ?? throw new ArgumentException($"There is no button with the text \"{text}\""));

    public void Move(Vector2 to)
    {
        App.Input.Add(new(InputKind.Move, to));
        Step();
    }

    public void Press(Vector2 point)
    {
        App.Input.Add(new(InputKind.Move, point));
        App.Input.Add(new(InputKind.Press, point));
        Step();
    }

    public void Press(Component target) => Press(MiddleOf(target));

    public void Press(Key key)
    {
        App.Input.Add(new(InputKind.Key, Key: key));
        App.Input.Add(new(InputKind.KeyRelease, Key: key));
        Step();
    }

    public void Release()
    {
        App.Input.Add(new(InputKind.Release, App.Input.Position));
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int steps = 12)
    {
        Press(from);
        for (var i = 1; i <= steps; i++)
            Move(Vector2.Lerp(from, to, i / (float)steps));
        Release();
    }

    public void Drag(Component target, Vector2 by, int steps = 12) => Drag(MiddleOf(target), MiddleOf(target) + by, steps);

    /// <summary>Turns the mouse wheel over this point: upwards, or downwards for negative numbers.</summary>
    public void Wheel(Vector2 point, float turns)
    {
        App.Input.Add(new(InputKind.Move, point));
        App.Input.Add(new(InputKind.Wheel, point, turns));
        Step();
    }

    /// <summary>Draws a frame and returns it as a picture.</summary>
    public SKBitmap Shot()
    {
        var bitmap = new SKBitmap(Display.Width, Display.Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        Redrawing.Request(); // an unchanged frame isn't drawn otherwise
        App.Draw(canvas);
        return bitmap;
    }

    public static Vector2 MiddleOf(Component target) => MiddleOf(target.Object);

    /// <summary>Returns the centre of an element or of an object on the board, in window pixels.</summary>
    public static Vector2 MiddleOf(SceneObject target)
    {
        if (target.Transform is RectTransform rect)
            return rect.Middle;
        var middle = Camera.Main!.WorldToWindow(target.Transform.Position);
        return new(middle.X, middle.Y);
    }

    public void Dispose()
    {
        App.Dispose();
        if (_ownsFolder)
            Directory.Delete(SaveFolder, recursive: true);
    }
}
