using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.LevelFeature;
using LevelEditor;
using Themes;

namespace LevelMaker;

/// <summary>The plan of a level.</summary>
/// <param name="Name">The name of the level and of its file.</param>
/// <param name="Board">The size of the board, or the name of its shape.</param>
/// <param name="Source">The file and the line of the plan.</param>
public sealed record PlannedLevel(string Name, Kind Kind, string Board, Shape Shape, string Source)
{
    /// <summary>
    /// Whether the level's file is made by hand. The tool then only lists it and finds its limit of moves or time.
    /// </summary>
    public bool IsMadeByHand { get; init; }

    /// <summary>The difficulty, as measured by <see cref="Puzzle.Difficulty"/>.</summary>
    public float Difficulty { get; init; }

    /// <summary>The share of arrows that can leave at the start. A smaller share is harder.</summary>
    public float Free { get; init; }

    public LevelFeatureType[] Features { get; init; } = [];

    /// <summary>Whether both halves of the board should look the same.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>
    /// Whether one arrow points the opposite way to its mirrored copy, so that one half must be cleared before the other.
    /// </summary>
    public bool HasOddOne { get; init; }

    /// <summary>The limit of moves or time; null to let simulated players find it.</summary>
    public int? Value { get; init; }

    /// <summary>A number that changes the generated board. Authors increase it if they don't like the board.</summary>
    public int Again { get; init; }

    public EDifficultyType Label => Kind switch
    {
        Kind.Hard => EDifficultyType.Hard,
        Kind.Peak => EDifficultyType.SuperHard,
        Kind.First or Kind.Plain or Kind.Timed => EDifficultyType.Default,
    };

    public LoseConditionType LoseCondition => Kind == Kind.Timed ? LoseConditionType.Time : LoseConditionType.Steps;

    public LevelColorThemeType Colours =>
        Shape.HasColours || Label == EDifficultyType.Default ? LevelColorThemeType.Colored : LevelColorThemeType.Monochrome;

    /// <summary>Whether the board can be mirrored left to right, as all boards can but letters.</summary>
    public bool MayFlipHorizontally => !Board.StartsWith("letters/");

    /// <summary>Whether the board can be mirrored top to bottom. Only patterns and plain boards can.</summary>
    public bool MayFlipVertically => !Board.Contains('/') || Board.StartsWith("patterns/");
}

public enum Kind
{
    /// <summary>One of the first levels, which can't be lost.</summary>
    First,

    Plain,
    Timed,
    Hard,

    /// <summary>A very hard level, which ends a series of easier ones.</summary>
    Peak,
}
