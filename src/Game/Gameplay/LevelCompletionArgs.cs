using DataStorage;
using Gameplay.Configs;

namespace Gameplay;

/// <summary>A level as it was when it ended, before anything is counted for it.</summary>
/// <param name="LevelIndex">Its place in the usual list.</param>
/// <param name="IsFirstCompletion">The player has not chosen it again on the road map.</param>
/// <param name="PrevScore">The stars that they had for it before.</param>
/// <param name="Score">What was left of its moves or seconds.</param>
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
