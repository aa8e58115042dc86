using Newtonsoft.Json;

namespace Infrastructure.JsonLevel;

/// <summary>Reads levels, and throws an exception for those that can't be played.</summary>
public static class LevelFile
{
    /// <exception cref="InvalidDataException">The level can't be played. The message names the level and the reason.</exception>
    public static LevelDto Read(string name, string json)
    {
        try
        {
            return Read(json);
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            throw new InvalidDataException($"Level \"{name}\" can't be played: {error.Message}", error);
        }
    }

    /// <summary>Returns the reason why a level can't be played; null if it can.</summary>
    public static string? FindFault(string json)
    {
        try
        {
            Read(json);
            return null;
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            return error.Message;
        }
    }

    static LevelDto Read(string json)
    {
        var level = SaveUtility.GetLevelDtoFromJson(json) ?? throw new InvalidDataException("it is empty");
        // An arrow without cells isn't on the board. If it were counted, a saved board would no longer match its level.
        level.Revedo?.RemoveAll(static arrow => arrow is { Indices: null or [] });
        new LevelCheck(level).Run();
        return level;
    }
}
