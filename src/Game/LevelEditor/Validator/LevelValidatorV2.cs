using Infrastructure.JsonLevel;
using LevelEditor.Validator.New;

namespace LevelEditor.Validator;

/// <summary>Checks whether every arrow of a level can leave the board, and describes the result in one line.</summary>
public static class LevelValidatorV2
{
    /// <exception cref="Exception">The level has a feature of an unsupported type, or one with invalid data.</exception>
    public static bool Validate(string? jsonString, out string message)
    {
        if (string.IsNullOrEmpty(jsonString))
        {
            message = "JSON empty";
            return false;
        }
        LevelDto? level;
        try
        {
            level = SaveUtility.GetLevelDtoFromJson(jsonString);
        }
        catch (Exception)
        {
            message = "JSON parse error";
            return false;
        }
        if (level is not { XSize: > 0, Revedo.Count: > 0 })
        {
            message = "Invalid level data";
            return false;
        }
        var result = LevelSimulation.Solve(level);
        message = result.Solvable ? $"All arrows released in {result.Steps} steps" : $"{result.BlockedArrowIds.Count} arrows remain blocked";
        return result.Solvable;
    }
}
