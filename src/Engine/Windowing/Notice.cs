using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>Tells the player something when there is no game to show it in.</summary>
public static unsafe class Notice
{
    public static void Show(string title, string text)
    {
        Log.Error(text);
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }
}
