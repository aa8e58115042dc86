using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The texts and markings that show a level's difficulty.</summary>
public sealed class DifficultyViewConfig
{
    public ViewParameters[] Parameters { get; init; } = [];
    [TextKey] public string HardKey { get; init; } = "HomeScreen.Difficulty.Title.Hard";
    [TextKey] public string SuperHardKey { get; init; } = "HomeScreen.Difficulty.Title.SuperHard";

    /// <summary>Returns the text key of the difficulty's name. The default difficulty is never shown and has no text.</summary>
    public string GetDifficultyKey(EDifficultyType type) => type switch
    {
        EDifficultyType.SuperHard => SuperHardKey,
        EDifficultyType.Hard => HardKey,
        _ => type.ToString(),
    };

    public ViewParameters? GetParameters(EDifficultyType type)
    {
        var parameters = Array.Find(Parameters, parameters => parameters.IsSuitableType(type));
        if (parameters is null)
            Log.Error($"Difficulty {type} not found");
        return parameters;
    }

    /// <summary>Returns the settings of the play button for this difficulty. The game itself doesn't use them.</summary>
    public PlayButtonParameters? GetButtonParameters(EDifficultyType type) => GetParameters(type)?.PlayButtonParameters;

    public sealed record ViewParameters(EDifficultyType Type, PlayButtonParameters PlayButtonParameters)
    {
        public bool IsSuitableType(EDifficultyType type) => type == Type;
    }

    public sealed record PlayButtonParameters(bool ShowDifficultyLabel);
}
