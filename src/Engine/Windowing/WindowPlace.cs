using Engine.Saving;
using SDL;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>
/// Saves the position and size of the window, to open it in the same place next time. If the file can't be read, the window opens
/// in its usual place; if it can't be written, the place is forgotten.
/// </summary>
sealed unsafe class WindowPlace
{
    const string Left = "Left", Top = "Top", Width = "Width", Height = "Height", Maximised = "Maximised", FullScreen = "FullScreen";

    /// <summary>The room for a title bar above a window that is moved into the screen.</summary>
    const int TitleBarHeight = 40;

    readonly string _file;
    readonly Dictionary<string, StoredValue> _values;

    public WindowPlace(App app)
    {
        _file = Path.Combine(app.Platform.SaveFolder, "window");
        _values = Read(_file);
    }

    /// <summary>Returns the last place of the window, fitted to the current screens; null if none is saved.</summary>
    public SDL_Rect? Find()
    {
        if (!_values.ContainsKey(Width))
            return null;
        var last = new SDL_Rect { x = Get(Left), y = Get(Top), w = Get(Width), h = Get(Height) };
        SDL_Rect screen;
        return SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&last), &screen) ? MoveInto(screen, last) : last;
    }

    /// <summary>Gives the window its last position and size. Maximises it, or makes it full-screen, if it was so last time.</summary>
    public void Restore(SDL_Window* window)
    {
        if (Find() is { } last)
        {
            // The size of a maximised or full-screen window can't be set.
            var flags = SDL_GetWindowFlags(window);
            var leavesFullScreen = Get(FullScreen) == 0 && flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
            var leavesMaximised = Get(Maximised) == 0 && flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
            if (leavesFullScreen)
                SDL_SetWindowFullscreen(window, false);
            if (leavesMaximised)
                SDL_RestoreWindow(window);
            if (leavesFullScreen || leavesMaximised)
                SDL_SyncWindow(window);
            SDL_SetWindowSize(window, last.w, last.h);
            SDL_SetWindowPosition(window, last.x, last.y);
        }
        if (Get(Maximised) == 1)
            SDL_MaximizeWindow(window);
        if (Get(FullScreen) == 1)
            SDL_SetWindowFullscreen(window, true);
    }

    /// <summary>Saves the window's place. If it is maximised or full-screen, its previous position and size are kept.</summary>
    public void Save(SDL_Window* window)
    {
        Measure(window);
        try
        {
            using var file = Files.Create(_file);
            file.Write(StoreFormat.Write([.. _values]));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>Moves and shrinks a window to fit the screen, unless it already lies within it.</summary>
    internal static SDL_Rect MoveInto(SDL_Rect screen, SDL_Rect window)
    {
        if (window.x >= screen.x && window.y >= screen.y && window.x + window.w <= screen.x + screen.w && window.y + window.h <= screen.y + screen.h)
            return window;
        var (width, height) = (Math.Min(window.w, screen.w), Math.Min(window.h, screen.h - TitleBarHeight));
        return new()
        {
            x = Math.Clamp(window.x, screen.x, screen.x + screen.w - width),
            y = Math.Clamp(window.y, screen.y + TitleBarHeight, screen.y + screen.h - height),
            w = width,
            h = height,
        };
    }

    void Measure(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        if (flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        var isMaximised = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
        var isFullScreen = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        // A full-screen window doesn't count as maximised, even if it will be maximised again when it leaves full screen.
        if (!isFullScreen)
            Set(Maximised, isMaximised ? 1 : 0);
        Set(FullScreen, isFullScreen ? 1 : 0);
        int left, top, width, height;
        if (isMaximised || isFullScreen || !SDL_GetWindowPosition(window, &left, &top) || !SDL_GetWindowSize(window, &width, &height))
            return;
        Set(Left, left);
        Set(Top, top);
        Set(Width, width);
        Set(Height, height);
    }

    int Get(string key) => _values.GetValueOrDefault(key).Bits;
    void Set(string key, int value) => _values[key] = new(ValueKind.Int, value);

    static Dictionary<string, StoredValue> Read(string file)
    {
        try
        {
            return StoreFormat.Read(File.ReadAllBytes(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return [];
        }
    }
}
