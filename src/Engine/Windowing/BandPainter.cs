using SkiaSharp;

namespace Engine.Windowing;

/// <summary>The memory of a picture, and the format of its pixels.</summary>
public readonly record struct PixelMemory(nint Start, int RowBytes, int Width, int Height, SKColorType Format);

/// <summary>
/// Draws a picture into plain memory with all processors: the picture is recorded once and then drawn in horizontal bands,
/// several at a time.
/// </summary>
public sealed class BandPainter : IDisposable
{
    /// <summary>More bands than threads, so that a thread with an easy band helps with the others.</summary>
    const int BandsPerThread = 3;
    const int MinRowsPerBand = 16;

    /// <summary>The largest area that is drawn by one thread, as waking the others would take longer.</summary>
    const int MaxPixelsAlone = 400_000;

    /// <summary>The number of threads that there are bands for. With more, the bands would be too small to be worth their overhead.</summary>
    static readonly int Threads = Math.Min(Environment.ProcessorCount, 8);

    readonly SKPictureRecorder _recorder = new();
    readonly List<(SKSurface Surface, SKCanvas Canvas)> _bands = [];
    PixelMemory _memory;
    IReadOnlyList<SKRectI> _parts = [];
    SKPicture? _picture;
    int _rowsPerBand;

    public void Draw(in PixelMemory memory, Action<SKCanvas> draw) => Draw(memory, [SKRectI.Create(memory.Width, memory.Height)], draw);

    /// <param name="parts">The parts to draw. The rest of the memory stays unchanged.</param>
    public void Draw(in PixelMemory memory, IReadOnlyList<SKRectI> parts, Action<SKCanvas> draw)
    {
        if (_memory != memory)
            Divide(memory);
        _parts = parts;
        var all = parts.Count == 0 ? SKRectI.Empty : parts.Aggregate(SKRectI.Union);
        var canvas = _recorder.BeginRecording(new SKRect(0, 0, memory.Width, memory.Height), useRTree: true);
        canvas.ClipRect(all);
        draw(canvas);
        using (_picture = _recorder.EndRecording())
            DrawBands(all.Top / _rowsPerBand, Math.Min((all.Bottom - 1) / _rowsPerBand + 1, _bands.Count));
    }

    public void Dispose()
    {
        DisposeBands();
        _recorder.Dispose();
    }

    void DrawBands(int first, int end)
    {
        if (_parts.Sum(static part => part.Width * part.Height) > MaxPixelsAlone)
            Parallel.For(first, end, DrawBand);
        else
            for (var i = first; i < end; i++)
                DrawBand(i);
    }

    void DrawBand(int index)
    {
        var canvas = _bands[index].Canvas;
        foreach (var part in _parts)
        {
            canvas.Save();
            canvas.ClipRect(part);
            if (!canvas.IsClipEmpty)
                canvas.DrawPicture(_picture);
            canvas.Restore();
        }
    }

    void Divide(in PixelMemory memory)
    {
        DisposeBands();
        _memory = memory;
        _rowsPerBand = Math.Max(MinRowsPerBand, memory.Height / (Threads * BandsPerThread) + 1);
        for (var top = 0; top < memory.Height; top += _rowsPerBand)
        {
            var info = new SKImageInfo(memory.Width, Math.Min(_rowsPerBand, memory.Height - top), memory.Format, SKAlphaType.Premul);
            var surface = SKSurface.Create(info, memory.Start + top * memory.RowBytes, memory.RowBytes);
            surface.Canvas.Translate(0, -top);
            _bands.Add((surface, surface.Canvas));
        }
    }

    void DisposeBands()
    {
        foreach (var (surface, _) in _bands)
            surface.Dispose();
        _bands.Clear();
    }
}
