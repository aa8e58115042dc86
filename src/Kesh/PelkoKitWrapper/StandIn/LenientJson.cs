using Engine;
using Engine.Assets;
using Newtonsoft.Json;

namespace PelkoKitWrapper.StandIn;

/// <summary>Reads records from JSON. If that fails, logs the error and returns null.</summary>
public static class LenientJson
{
    /// <summary>Reads a file from the content of the running game.</summary>
    public static T? ReadContent<T>(string file) where T : class => ReadContent<T>(App.Current.Content, file);

    /// <summary>Reads a file from a content folder, which also works before a game runs.</summary>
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

    /// <param name="place">The origin of the text, for the log.</param>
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
