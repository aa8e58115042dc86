using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;
using Engine.Windowing;
using SkiaSharp;

namespace Benchmark;

sealed record Scene(string Name, int Arrows, int Moving, double MostMilliseconds);

/// <summary>Times are milliseconds a frame; the slow one is slower than 95 of 100. Bytes are new objects a frame.</summary>
readonly record struct Result(double Median, double Slow, double Bytes);

/// <summary>Plays scenes as in the window, but into plain memory.</summary>
sealed class Stage : IDisposable
{
    public const int Width = 540, Height = 960;
    public const double MostBytes = 8192;

    const float FrameSeconds = 1 / 60f;
    /// <summary>Until the runtime has translated everything for good.</summary>
    const int WarmUpFrames = 400;

    readonly BandPainter _painter = new();
    readonly PixelMemory _memory = new(Marshal.AllocHGlobal(Width * Height * 4), Width * 4, Width, Height, SKColorType.Bgra8888);

    public Result Measure(Scene scene, int frames)
    {
        using var app = new App(new Platform { SaveFolder = Path.GetTempPath() }, Width, Height);
        Build(app, scene);
        for (var i = 0; i < WarmUpFrames && frames > 1; i++)
            Frame(app);
        var times = new double[frames];
        var before = GC.GetTotalAllocatedBytes(precise: true);
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Frame(app);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var bytes = GC.GetTotalAllocatedBytes(precise: true) - before;
        Array.Sort(times);
        return new(times[frames / 2], times[frames * 95 / 100], bytes / (double)frames);
    }

    public void Dispose()
    {
        _painter.Dispose();
        Marshal.FreeHGlobal(_memory.Start);
    }

    void Frame(App app)
    {
        app.Step(FrameSeconds);
        if (Redrawing.IsDue)
            _painter.Draw(_memory, canvas => app.Draw(canvas));
    }

    static void Build(App app, Scene scene)
    {
        var board = new ArrowBoard(scene.Arrows, Width / (float)Height);
        foreach (var arrow in board.Arrows.Skip(scene.Moving))
            arrow.Enabled = false;
        app.World.Add(board.Root);
        var camera = new Camera { Zoom = board.Height / 2f, Background = Color.Parse("#10242B") };
        camera.Transform.LocalPosition = new(0, 10, 0);
        camera.Transform.LocalEuler = new(90, 0, 0);
        app.World.Add(camera);
    }
}
