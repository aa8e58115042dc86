using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Text;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>
/// The window that the game is played in. It runs the game frame by frame, passes the player's input to it, and shows its
/// pictures. Everything happens on the thread that created it, which must be the main thread.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    /// <summary>The share of the screen's height that the window takes at first, which leaves space for its title bar.</summary>
    const float ShareOfScreen = 0.9f;
    const float AspectRatio = 9 / 16f;

    /// <summary>The smallest size at which texts are readable.</summary>
    const int MinWidth = 270, MinHeight = 480;

    const float DotsPerInchAtScale1 = 96;

    /// <summary>The maximum time by which one frame advances the game, so that it doesn't jump after a long interruption.</summary>
    const float LongestFrameSeconds = 0.1f;

    /// <summary>
    /// The delay between the last window event and saving the window's place, as moving, resizing
    /// and maximising raise several events each.
    /// </summary>
    static readonly TimeSpan PlaceSaveDelay = TimeSpan.FromSeconds(0.5);

    /// <summary>The time after which a signal ends the process even if the game hasn't saved everything, as it may hang.</summary>
    static readonly TimeSpan MaxEndingTime = TimeSpan.FromSeconds(30);

    /// <summary>
    /// The time after which a second signal ends the process. An impatient player may send it, but a closed terminal sends two at once
    /// as well, and the game still has to save everything.
    /// </summary>
    static readonly TimeSpan MaxEndingTimeWhenRepeated = TimeSpan.FromSeconds(2);

    static readonly PosixSignal[] SignalsToEnd = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];

    /// <summary>The open window, for <see cref="OnEventAtOnce"/>, which has to be static.</summary>
    static GameWindow? _open;

    readonly DrawnWindow _window;
    readonly Action<SKCanvas> _draw;
    readonly Stopwatch _clock = Stopwatch.StartNew();
    readonly PosixSignalRegistration[] _signals;
    readonly TaskCompletionSource _gameEnded = new();
    App _app;
    WindowInput _input;
    WindowPlace _place;
    TimeSpan _frameBegan, _placeSaveDue = TimeSpan.MaxValue;
    bool _minimised, _askedToEnd, _ended;

    /// <param name="app">The game to run. The window disposes of it, and of each game that replaces it.</param>
    public GameWindow(App app, string title, SKImage icon, DrawingWay way = DrawingWay.Best)
    {
        _draw = Draw;
        Typesetter.WarmUp();
        // Lets a pen act like the mouse, but not fingers, which are handled separately.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        SDL_SetAppMetadata(title, null, title);
        InitVideo();
        _place = new(app);
        var (width, height) = _place.Find() is { } last ? (last.w, last.h) : ChooseSize();
        _window = DrawnWindow.Open(title, width, height, way);
        _place.Restore(_window.Handle);
        Connect(app);
        SDL_SetWindowMinimumSize(_window.Handle, MinWidth, MinHeight);
        SetIcon(icon);
        MeasureDisplay();
        Log.Info($"Drawing with {_window.Painter}");
        _open = this;
        SDL_AddEventWatch(&OnEventAtOnce, 0);
        _signals = Array.ConvertAll(SignalsToEnd, signal => PosixSignalRegistration.Create(signal, EndProperly));
    }

    /// <summary>
    /// Whether everything written so far has been saved. After <see cref="Dispose"/>, that is the player's whole progress.
    /// </summary>
    public bool IsSaved => _app.SaveFailure == null;

    /// <summary>Runs the game until the player closes the window and <see cref="App.MayQuit"/> allows it.</summary>
    /// <exception cref="Exception">The game's <see cref="App.Failure"/>.</exception>
    public void Run()
    {
        // The first picture takes longest. The window comes with it, instead of being black for that time.
        Frame();
        if (_app.Failure == null)
            SDL_ShowWindow(_window.Handle);
        while (!_ended && _app.Failure == null)
        {
            // After App.ReplaceWith, another game continues in this window.
            var next = _app.Next();
            if (next != _app)
            {
                // A game with a save folder of its own has a window place of its own, too.
                _place = new(next);
                _place.Restore(_window.Handle);
                Connect(next);
            }
            TakeEventsUntilNextFrame();
            Frame();
        }
        if (_app.Failure != null)
            throw _app.Failure;
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&OnEventAtOnce, 0);
        _open = null;
        _place.Save(_window.Handle);
        // The game ends first: X11 may end the process when a last message to the window comes too late.
        SDL_HideWindow(_window.Handle);
        _app.Dispose();
        _gameEnded.SetResult();
        // Without these, a signal ends the process at once.
        foreach (var signal in _signals)
            signal.Dispose();
        _window.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>
    /// Connects SDL to the desktop, on X11 without an input method: SDL crashes there after one has been restarted. The game needs none, as
    /// names have plain letters only, and accents and the system's keyboard layouts work without it.
    /// </summary>
    static void InitVideo()
    {
        const string inputMethod = "XMODIFIERS";
        SDL_setenv_unsafe(inputMethod, "@im=none", 1);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new WindowException();
        // Programs that the game opens, such as one for mail, get the player's own setting, of which .NET has kept a copy.
        SDL_setenv_unsafe(inputMethod, Environment.GetEnvironmentVariable(inputMethod) ?? "", 1);
    }

    [MemberNotNull(nameof(_app), nameof(_input))]
    void Connect(App app)
    {
        _app = app;
        _input = new(_window.Handle, app.Input);
        app.Copied += static text => SDL_SetClipboardText(text);
        app.PageOpened += static page => SDL_OpenURL(page.AbsoluteUri);
        app.SizeWanted += Grow;
        app.Pointer.FullScreenLeft += () => SDL_SetWindowFullscreen(_window.Handle, false);
    }

    void TakeEventsUntilNextFrame()
    {
        _input.ReadEventsOfFrame((_clock.Elapsed - _frameBegan).TotalSeconds);
        SDL_Event happened;
        while (!_ended && SDL_WaitEventTimeout(&happened, MillisecondsToNextFrame()))
            Take(happened);
    }

    /// <summary>Returns the time to wait for events. While the game is minimised, it is -1, which stands for no limit.</summary>
    int MillisecondsToNextFrame()
    {
        if (_minimised)
            return -1;
        var passed = (int)(_clock.Elapsed - _frameBegan).TotalMilliseconds;
        return Math.Max(0, _window.FrameMilliseconds - passed);
    }

    void Take(in SDL_Event happened)
    {
        if (happened.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST)
            _placeSaveDue = _clock.Elapsed + PlaceSaveDelay;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                // Skips the game's questions when the desktop's session ends, as there is no time to answer them.
                _ended = _askedToEnd || _app.MayQuit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                SetFocused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                SetFocused(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                SetMinimised(SDL_GetWindowFlags(_window.Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Redrawing.Request();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                _window.FollowDisplay();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when SwitchesFullScreen(happened.key):
                SDL_SetWindowFullscreen(_window.Handle, !SDL_GetWindowFlags(_window.Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
                break;
            default:
                _input.Take(happened);
                break;
        }
    }

    static bool SwitchesFullScreen(in SDL_KeyboardEvent key) =>
        !key.repeat && (key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    /// <summary>
    /// Enlarges the window as far as the screen allows, and centres it so that it doesn't extend beyond the screen.
    /// </summary>
    void Grow(int width, int height)
    {
        SDL_Rect screen;
        int ownWidth, ownHeight;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window.Handle), &screen) || !SDL_GetWindowSize(_window.Handle, &ownWidth, &ownHeight))
            return;
        width = Math.Max(ownWidth, Math.Min(width, (int)(ShareOfScreen * screen.w)));
        height = Math.Max(ownHeight, Math.Min(height, (int)(ShareOfScreen * screen.h)));
        if ((width, height) == (ownWidth, ownHeight))
            return;
        SDL_SetWindowSize(_window.Handle, width, height);
        SDL_SetWindowPosition(_window.Handle, screen.x + (screen.w - width) / 2, screen.y + (screen.h - height) / 2);
    }

    void SetFocused(bool focused)
    {
        _app.SetFocused(focused);
        UpdateScreenSaver();
    }

    void SetMinimised(bool minimised)
    {
        if (_minimised == minimised)
            return;
        _minimised = minimised;
        _app.SetPaused(minimised);
        UpdateScreenSaver();
    }

    /// <summary>Keeps the screen on while the player looks at the game. Otherwise the system may turn it off and lock it.</summary>
    void UpdateScreenSaver()
    {
        if (_app.IsFocused && !_minimised)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    void Frame()
    {
        var now = _clock.Elapsed;
        var seconds = Math.Min((float)(now - _frameBegan).TotalSeconds, LongestFrameSeconds);
        _frameBegan = now;
        try
        {
            MeasureDisplay();
            _app.Step(seconds);
            _input.UpdateTextInput();
            if (Redrawing.IsDue)
                _window.Show(_draw, _app.DirtyParts);
            if (now >= _placeSaveDue)
            {
                _placeSaveDue = TimeSpan.MaxValue;
                _place.Save(_window.Handle);
            }
        }
        catch (Exception error)
        {
            Log.Error(error, "A frame");
        }
    }

    void Draw(SKCanvas canvas)
    {
        canvas.Clear(SKColors.Black);
        _app.Draw(canvas);
    }

    void MeasureDisplay()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window.Handle, &width, &height);
        Display.Dpi = DotsPerInchAtScale1 * SDL_GetWindowDisplayScale(_window.Handle);
        _app.Resize(width, height);
    }

    void SetIcon(SKImage icon)
    {
        var info = new SKImageInfo(icon.Width, icon.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        using var pixels = new SKBitmap(info);
        icon.ReadPixels(info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(_window.Handle, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>
    /// Closes the window on Ctrl+C, when its terminal is closed or at the end of the desktop's session, and waits until everything is
    /// saved. Windows doesn't signal the end of a session, so what has changed in the last half second is lost there. The process ends
    /// at once while a message box blocks the game, and after some time if the game hangs.
    /// </summary>
    void EndProperly(PosixSignalContext signal)
    {
        var patience = _askedToEnd ? MaxEndingTimeWhenRepeated : MaxEndingTime;
        _askedToEnd = true;
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
        // Unless it is cancelled, the signal ends the process.
        signal.Cancel = !Notice.IsAsking && _gameEnded.Task.Wait(patience);
    }

    static (int Width, int Height) ChooseSize()
    {
        SDL_Rect screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &screen))
            return (Display.Width, Display.Height);
        var height = ShareOfScreen * Math.Min(screen.h, screen.w / AspectRatio);
        return ((int)(height * AspectRatio), (int)height);
    }

    /// <summary>Draws frames while the player resizes the window, as some desktops block the event loop meanwhile.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool OnEventAtOnce(nint data, SDL_Event* happened)
    {
        // The first value is 1 while the player resizes the window.
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == 1)
            _open?.Frame();
        return true;
    }
}
