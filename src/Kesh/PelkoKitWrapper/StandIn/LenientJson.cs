using Engine;
using Engine.Assets;
using Newtonsoft.Json;

namespace PelkoKitWrapper.StandIn;

/// <summary>Reads records. The log hears of one that can't be read, and it counts as none.</summary>
static class LenientJson
{
    /// <summary>From the game's content.</summary>
    public static T? ReadContent<T>(string file) where T : class => ReadContent<T>(App.Current.Content, file);

    /// <summary>From a content that no game runs with yet.</summary>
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
