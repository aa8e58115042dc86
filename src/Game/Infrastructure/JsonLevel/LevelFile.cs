using Newtonsoft.Json;

namespace Infrastructure.JsonLevel;

/// <summary>Reads levels, and refuses those that can't be played.</summary>
public static class LevelFile
{
    /// <exception cref="InvalidDataException">It can't be played. The message names the level and the reason.</exception>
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

    /// <summary>What keeps a level from being played; null when nothing does.</summary>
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
        // An arrow without cells is nowhere. Counted, it would keep the saved board from being known as this level's.
        level.Revedo?.RemoveAll(static arrow => arrow is { Indices: null or [] });
        new LevelCheck(level).Run();
        return level;
    }
}
