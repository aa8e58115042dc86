using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>The way in which the window's picture is drawn.</summary>
public enum DrawingWay
{
    /// <summary>The graphics card where there is one, else the processor.</summary>
    Best,
    OpenGl,
    Processor,
}

/// <summary>A window of the desktop with a way to draw into it. It is hidden at first.</summary>
abstract unsafe class DrawnWindow : IDisposable
{
    const SDL_WindowFlags CommonFlags =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    protected DrawnWindow(string title, int width, int height, SDL_WindowFlags flags)
    {
        Handle = SDL_CreateWindow(title, width, height, CommonFlags | flags);
        if (Handle == null)
            throw new WindowException();
    }

    public SDL_Window* Handle { get; }

    /// <summary>The name of what draws the picture, for the log.</summary>
    public abstract string Painter { get; }

    /// <summary>The minimum time between the beginnings of two frames, a little less than a 60th of a second.</summary>
    public int FrameMilliseconds { get; protected set; } = 16;

    /// <summary>Draws the picture and shows it.</summary>
    /// <param name="parts">The parts that have changed. The rest may be drawn again or kept.</param>
    public abstract void Show(Action<SKCanvas> draw, IReadOnlyList<SKRectI> parts);

    /// <summary>
    /// Adapts the frame rate to the display that the window is on. Call it after the window has moved to another one, or the display
    /// has changed its mode.
    /// </summary>
    public virtual void FollowDisplay() { }

    public virtual void Dispose() => SDL_DestroyWindow(Handle);

    // Without these devices, Linux only emulates OpenGL. Opening a window to find that out would take half of the time to the first picture.
    static bool MayHaveGraphicsCard => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/dxg");

    public static DrawnWindow Open(string title, int width, int height, DrawingWay way)
    {
        if (way == DrawingWay.Processor || way == DrawingWay.Best && !MayHaveGraphicsCard)
            return new ProcessorWindow(title, width, height);
        try
        {
            var window = new OpenGlWindow(title, width, height);
            if (way == DrawingWay.OpenGl || !window.IsEmulated)
                return window;
            window.Dispose();
        }
        catch (WindowException) when (way == DrawingWay.Best)
        {
        }
        return new ProcessorWindow(title, width, height);
    }
}

/// <summary>Thrown when no window can be opened, or none that can be drawn into.</summary>
public sealed class WindowException(string? reason = null) : Exception($"There is no window to play in: {reason ?? SDL_GetError()}");
