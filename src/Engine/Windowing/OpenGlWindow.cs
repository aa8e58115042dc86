using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>A window that the graphics card draws. All of it happens on the thread that made it.</summary>
sealed unsafe class OpenGlWindow : DrawnWindow
{
    const uint GlRenderer = 0x1F01;
    const uint GlRgba8 = 0x8058;
    const int StencilBits = 8, BytesPerPixel = 4;

    /// <summary>
    /// The memory for cached textures, in pictures of the window's size. With less, a large window would send the same ones to the
    /// graphics card for every picture.
    /// </summary>
    const long CachedPictures = 8;
    const long MinCacheBytes = 64 << 20;

    /// <summary>
    /// The state that Skia has to set again for each picture, as macOS changes the viewport when the window moves. Skia sets it
    /// together with the render target.
    /// </summary>
    const GRGlBackendState ChangedByMoving = GRGlBackendState.RenderTarget | GRGlBackendState.View;

    static readonly string[] Emulators = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render"];

    readonly Stopwatch _sinceLastPicture = Stopwatch.StartNew();
    SDL_GLContextState* _context;
    GRContext? _skia;
    string _renderer = "";

    /// <summary>OpenGL's function that tells whether the driver has reset the graphics card; null where there is none.</summary>
    delegate* unmanaged<uint> _getResetStatus;

    GRBackendRenderTarget? _target;
    SKSurface? _surface;
    SwapPace _pace = new(SwapPace.WantedPicturesPerSecond);

    public OpenGlWindow(string title, int width, int height) : base(title, width, height, AskForOpenGl())
    {
        try
        {
            Connect();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public override string Painter => $"OpenGL, {_renderer}";

    /// <summary>Whether the processor emulates OpenGL; it draws faster without that.</summary>
    public bool IsEmulated => Emulators.Any(_renderer.Contains);

    // The last picture is lost once it has been shown, so everything is drawn each time.
    public override void Show(Action<SKCanvas> draw, IReadOnlyList<SKRectI> parts)
    {
        if (_skia == null || _getResetStatus != null && _getResetStatus() != 0)
            Reconnect();
        _skia!.ResetContext(ChangedByMoving);
        draw(GetSurface().Canvas);
        _skia.Flush(submit: true);
        SDL_GL_SwapWindow(Handle);
        var seconds = _sinceLastPicture.Elapsed.TotalSeconds;
        _sinceLastPicture.Restart();
        if (_pace.Adapt(seconds))
            FollowPace();
    }

    public override void FollowDisplay()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
        _pace = new(mode == null || mode->refresh_rate <= 0 ? SwapPace.WantedPicturesPerSecond : mode->refresh_rate);
        FollowPace();
    }

    public override void Dispose()
    {
        Disconnect();
        base.Dispose();
    }

    void Connect()
    {
        _context = SDL_GL_CreateContext(Handle);
        if (_context == null)
            throw new WindowException();
        _renderer = ReadRenderer();
        _getResetStatus = SDL_GL_ExtensionSupported("GL_ARB_robustness"u8)
            ? (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : null;
        _skia = ConnectSkia();
        FollowDisplay();
    }

    void Disconnect()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _skia?.Dispose();
        if (_context != null)
            SDL_GL_DestroyContext(_context);
        (_surface, _target, _skia) = (null, null, null);
        _context = null;
    }

    /// <summary>Starts anew with the graphics card, which has lost everything. If it isn't ready yet, the next frame tries again.</summary>
    void Reconnect()
    {
        Log.Error("The graphics card was reset");
        _skia?.AbandonContext();
        Disconnect();
        Connect();
    }

    void FollowPace()
    {
        if (SDL_GL_SetSwapInterval(_pace.RefreshesPerPicture))
            FrameMilliseconds = _pace.FrameMilliseconds;
    }

    static SDL_WindowFlags AskForOpenGl()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, (int)SDL_GLContextResetNotification.SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
        return SDL_WindowFlags.SDL_WINDOW_OPENGL;
    }

    static string ReadRenderer()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        return Marshal.PtrToStringUTF8(getString(GlRenderer)) ?? "";
    }

    static GRContext ConnectSkia()
    {
        // Skia also asks for functions of EGL. With GLX, these are stubs that crash, so it gets none.
        using var functions = GRGlInterface.Create(static name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        return (functions is null ? null : GRContext.CreateGl(functions)) ?? throw new WindowException("This OpenGL can't draw the game");
    }

    /// <summary>Returns the surface of the window, and replaces it if the window's size has changed.</summary>
    SKSurface GetSurface()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Handle, &width, &height);
        if (_surface != null && _target!.Width == width && _target.Height == height)
            return _surface;
        _surface?.Dispose();
        _target?.Dispose();
        _skia!.SetResourceCacheLimit(Math.Max(CachedPictures * width * height * BytesPerPixel, MinCacheBytes));
        _target = new(width, height, sampleCount: 0, StencilBits, new GRGlFramebufferInfo(fboId: 0, GlRgba8));
        return _surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                          ?? throw new WindowException("OpenGL gives no picture to draw into");
    }
}
