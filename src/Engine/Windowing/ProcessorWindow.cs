using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>A window that the processor draws, for machines without a graphics card.</summary>
sealed unsafe class ProcessorWindow : DrawnWindow
{
    readonly BandPainter _painter = new();
    PixelMemory _memory;

    public ProcessorWindow(string title, int width, int height) : base(title, width, height, flags: 0)
    {
        // Otherwise SDL would show the picture by way of an emulated OpenGL under X11.
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public override string Painter => "the processor";

    public override void Show(Action<SKCanvas> draw, IReadOnlyList<SKRectI> parts)
    {
        // SDL replaces the surface whenever the size of the window has changed.
        var surface = SDL_GetWindowSurface(Handle);
        if (surface == null)
            throw new WindowException();
        var memory = new PixelMemory(surface->pixels, surface->pitch, surface->w, surface->h, ToSkia(surface->format));
        if (_memory != memory)
            (_memory, parts) = (memory, [SKRectI.Create(memory.Width, memory.Height)]);
        _painter.Draw(memory, parts, draw);
        SDL_Rect[] drawn = [.. parts.Select(static part => new SDL_Rect { x = part.Left, y = part.Top, w = part.Width, h = part.Height })];
        fixed (SDL_Rect* first = drawn)
            SDL_UpdateWindowSurfaceRects(Handle, first, drawn.Length);
    }

    public override void Dispose()
    {
        _painter.Dispose();
        base.Dispose();
    }

    static SKColorType ToSkia(SDL_PixelFormat format) => format switch
    {
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB2101010 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB2101010 => SKColorType.Bgra1010102,
        SDL_PixelFormat.SDL_PIXELFORMAT_XBGR2101010 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR2101010 => SKColorType.Rgba1010102,
        SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
        _ => throw new WindowException($"The screen has pixels of an unknown kind: {format}"),
    };
}
