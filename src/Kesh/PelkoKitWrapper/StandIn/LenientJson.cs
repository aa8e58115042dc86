using Engine;
using Engine.Assets;
using Newtonsoft.Json;

namespace PelkoKitWrapper.StandIn;

/// <summary>Reads records. One that can't be read is logged, and counts as missing.</summary>
static class LenientJson
{
    /// <summary>From the game's content.</summary>
    public static T? ReadContent<T>(string file) where T : class => ReadContent<T>(App.Current.Content, file);

    /// <summary>From any content folder, also before a game runs.</summary>
    public static T? ReadContent<T>(ContentFolder content, string file) where T : class
    {
        try
        {
            return content.Has(file) ? Read<T>(file, content.ReadText(file)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be read: {error.Message}");
            return null;
        }
    }

    /// <param name="place">Where the text comes from.</param>
    public static T? Read<T>(string place, string text) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException error)
        {
            Log.Error($"{place} can't be read: {error.Message}");
            return null;
        }
    }
}
