using Engine;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The texts and markings that show a level's difficulty.</summary>
public sealed class DifficultyViewConfig
{
    public ViewParameters[] Parameters { get; init; } = [];
    [TextKey] public string HardKey { get; init; } = "HomeScreen.Difficulty.Title.Hard";
    [TextKey] public string SuperHardKey { get; init; } = "HomeScreen.Difficulty.Title.SuperHard";

    /// <summary>Returns the text key of the difficulty's name. The default difficulty has no such text.</summary>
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

    public PlayButtonParameters? GetButtonParameters(EDifficultyType type) => GetParameters(type)?.PlayButtonParameters;

    public sealed record ViewParameters(EDifficultyType Type, PlayButtonParameters PlayButtonParameters)
    {
        public bool IsSuitableType(EDifficultyType type) => type == Type;
    }

    public sealed record PlayButtonParameters(bool ShowDifficultyLabel);
}
