using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>Reads the languages that the player has set in the operating system.</summary>
public static unsafe class SystemLanguages
{
    /// <summary>Returns codes such as "de-AT" or "en", the preferred one first.</summary>
    public static string[] Get()
    {
        using var locales = SDL_GetPreferredLocales();
        if (locales is null)
            return [];
        var codes = new string[locales.Count];
        for (var i = 0; i < codes.Length; i++)
        {
            var language = Marshal.PtrToStringUTF8((nint)locales[i].language);
            codes[i] = locales[i].country == null ? $"{language}" : $"{language}-{Marshal.PtrToStringUTF8((nint)locales[i].country)}";
        }
        return codes;
    }
}
