using DataStorage;
using Gameplay.Configs;

namespace Gameplay;

/// <summary>The result of a level, taken at its end before the player's progress is updated.</summary>
/// <param name="LevelIndex">The player's position in the list of usual levels. Replays and golden levels don't change it.</param>
/// <param name="LevelNumber">The number of the player's next new level, which differs from this level in a replay.</param>
/// <param name="IsFirstCompletion">False if the player has replayed the level from the road map.</param>
/// <param name="PrevScore">The stars that the player already had for the level, not an earlier <paramref name="Score"/>.</param>
/// <param name="Score">The moves, seconds or stars that were left.</param>
public readonly record struct LevelCompletionArgs(
    GameMode GameMode,
    int LevelIndex,
    int LevelNumber,
    EDifficultyType Difficulty,
    bool IsFirstCompletion,
    int PrevScore,
    int Score,
    int GoldReward)
{
    public bool Success => GameMode == GameMode.Win;
}
