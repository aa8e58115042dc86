using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>
/// Shows message boxes of the desktop, for when there is no game to show a message, or the player may not be looking at it.
/// </summary>
public static unsafe class Notice
{
    /// <summary>Whether a question is open. The game is halted until it is answered.</summary>
    internal static bool IsAsking { get; private set; }

    public static void Show(string title, string text)
    {
        Log.Error(text);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, WithPlainApostrophes(text), null);
    }

    /// <summary>
    /// Asks a question and returns the index of the chosen answer, or -1 if the player closes the box. If no box can be shown,
    /// returns the index of the last answer.
    /// </summary>
    public static int Ask(string text, params string[] answers)
    {
        var title = Copy(SDL_GetAppMetadataProperty(SDL_PROP_APP_METADATA_NAME_STRING) ?? "");
        var message = Copy(text);
        var labels = Array.ConvertAll(answers, Copy);
        var buttons = stackalloc SDL_MessageBoxButtonData[answers.Length];
        for (var i = 0; i < answers.Length; i++)
            buttons[i] = new() { buttonID = i, text = (byte*)labels[i] };
        buttons[0].flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT;
        var box = new SDL_MessageBoxData
        {
            // Windows would otherwise show the last answer first.
            flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING | SDL_MessageBoxFlags.SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT,
            title = (byte*)title,
            message = (byte*)message,
            numbuttons = answers.Length,
            buttons = buttons,
        };
        int answer;
        IsAsking = true;
        var isShown = SDL_ShowMessageBox(&box, &answer);
        IsAsking = false;
        Array.ForEach([title, message, .. labels], Marshal.FreeCoTaskMem);
        return isShown ? answer : answers.Length - 1;
    }

    /// <summary>Copies a text to memory that must be freed after use.</summary>
    static nint Copy(string text) => Marshal.StringToCoTaskMemUTF8(WithPlainApostrophes(text));

    /// <summary>Replaces typographic apostrophes, as some systems show another sign instead, or nothing from there on.</summary>
    static string WithPlainApostrophes(string text) => text.Replace('’', '\'');
}
