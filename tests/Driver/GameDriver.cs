using System.Numerics;
using Engine;
using Engine.Windowing;
using SkiaSharp;

namespace Driver;

/// <summary>
/// Plays without a window: moves the game frame by frame in simulated time, clicks where a player would click, and
/// reads the picture. Every run begins the same, with its own clock, random numbers and an empty folder for its files.
/// </summary>
public sealed class GameDriver : IDisposable
{
    public const float FrameSeconds = 1 / 60f;

    readonly bool _ownsFolder;

    public GameDriver(int width = 540, int height = 960, string? saveFolder = null, int seed = 1)
    {
        _ownsFolder = saveFolder == null;
        SaveFolder = saveFolder ?? Directory.CreateTempSubdirectory("fletch-test-").FullName;
        App = new App(new Platform { Clock = Clock, Random = new Random(seed), SaveFolder = SaveFolder }, width, height);
    }

    public App App { get; }
    public ManualClock Clock { get; } = new(new DateTime(2026, 5, 4, 12, 0, 0));
    public string SaveFolder { get; }

    public void Step(float seconds = FrameSeconds)
    {
        Clock.Now += TimeSpan.FromSeconds(seconds);
        App.Step(seconds);
    }

    /// <summary>Lets the game run for a while, frame by frame.</summary>
    public void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= FrameSeconds)
            Step();
    }

    /// <summary>Runs until the condition holds; false when it never does within the given time.</summary>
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

    /// <summary>Presses and releases within one frame. The point is in window pixels from the lower left.</summary>
    public void Click(Vector2 point)
    {
        App.Input.Add(new(InputKind.Move, point));
        App.Input.Add(new(InputKind.Press, point));
        App.Input.Add(new(InputKind.Release, point));
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int steps = 12)
    {
        App.Input.Add(new(InputKind.Move, from));
        App.Input.Add(new(InputKind.Press, from));
        for (var i = 1; i <= steps; i++)
        {
            Step();
            App.Input.Add(new(InputKind.Move, Vector2.Lerp(from, to, i / (float)steps)));
        }
        Step();
        App.Input.Add(new(InputKind.Release, to));
        Step();
    }

    public void Wheel(Vector2 point, float turns)
    {
        App.Input.Add(new(InputKind.Move, point));
        App.Input.Add(new(InputKind.Wheel, point, turns));
        Step();
    }

    /// <summary>The picture as the window would show it.</summary>
    public SKBitmap Shot()
    {
        var bitmap = new SKBitmap(Display.Width, Display.Height);
        using var canvas = new SKCanvas(bitmap);
        Redrawing.Request();
        App.Draw(canvas);
        return bitmap;
    }

    public void Dispose()
    {
        App.Dispose();
        if (_ownsFolder)
            Directory.Delete(SaveFolder, recursive: true);
    }
}
