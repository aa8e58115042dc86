using Engine;
using Infrastructure.JsonLevel;
using Data = DataStorage.Data;

namespace GameTests;

/// <summary>Finds levels of the game's campaign that suit a test, as the campaign can change.</summary>
static class ShippedLevels
{
    static IEnumerable<(int Number, LevelDto Level)> All => Data.Configs.Levels.GetAllLevelData().Select(static (entry, index) =>
        (index + 1, LevelFile.Read(entry.LevelName, App.Current.Content.ReadText($"levels/{entry.LevelName}.json"))));

    /// <summary>Returns the number of the first level that is suitable.</summary>
    public static int First(Func<LevelDto, bool> isSuitable) => All.First(entry => isSuitable(entry.Level)).Number;

    /// <summary>Returns the number of the level with the largest size.</summary>
    /// <param name="size">Measures a level.</param>
    public static int Largest(Func<LevelDto, int> size) => All.MaxBy(entry => size(entry.Level)).Number;
}
