using System.Diagnostics;
using System.Runtime.InteropServices;
using Driver;
using Engine;
using Engine.Windowing;
using SkiaSharp;

namespace Benchmark;

/// <summary>Runs a game that is drawn into memory instead of a window, and measures its frames.</summary>
sealed class DrawnGame : IDisposable
{
    const float FrameSeconds = 1 / 60f;

    readonly BandPainter _painter = new();
    readonly PixelMemory _memory;

    public DrawnGame(int width, int height)
    {
        _memory = new(Marshal.AllocHGlobal(width * height * 4), width * 4, width, height, SKColorType.Bgra8888);
        Driver = new(width, height);
        Log.Lowest = LogLevel.Error;
    }

    public GameDriver Driver { get; }
    public App App => Driver.App;

    /// <summary>Runs and draws one frame, and returns its cost.</summary>
    public Cost Frame() => Measure(() =>
    {
        App.Step(FrameSeconds);
        if (Redrawing.IsDue)
            _painter.Draw(_memory, App.DirtyParts, canvas => App.Draw(canvas));
    });

    /// <summary>Runs and draws frames, and returns the cost of each.</summary>
    public Cost[] Run(int frames)
    {
        var costs = new Cost[frames];
        for (var i = 0; i < frames; i++)
            costs[i] = Frame();
        return costs;
    }

    public void Dispose()
    {
        Driver.Dispose();
        _painter.Dispose();
        Marshal.FreeHGlobal(_memory.Start);
    }

    /// <summary>Runs an action and returns its cost. Memory that other threads allocate isn't counted.</summary>
    public static Cost Measure(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        var processor = Environment.CpuUsage.TotalTime;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        action();
        return new(
            Stopwatch.GetElapsedTime(start).TotalMilliseconds,
            (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds,
            (GC.GetAllocatedBytesForCurrentThread() - bytes) / 1024.0);
    }
}
