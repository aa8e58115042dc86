using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.LevelFeature;
using LevelEditor;
using Themes;

namespace LevelMaker;

/// <summary>What the plan says of a level.</summary>
/// <param name="Name">That of its file.</param>
/// <param name="Board">Its size, or the name of its shape.</param>
public sealed record PlannedLevel(string Name, Kind Kind, string Board, Shape Shape)
{
    /// <summary>Its file is made by hand. The maker only lists it and finds its budget.</summary>
    public bool IsDrawn { get; init; }

    /// <summary>How far the player has to look, as <see cref="Puzzle.Difficulty"/> counts.</summary>
    public float Difficulty { get; init; }

    /// <summary>The share of its arrows that can leave at once: the fewer, the harder.</summary>
    public float Free { get; init; }

    public LevelFeatureType[] Features { get; init; } = [];

    /// <summary>Its halves are to be alike.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>One arrow points the other way than its twin, so that one half opens first and gives way to the other.</summary>
    public bool HasOddOne { get; init; }

    /// <summary>The budget, where simulated players aren't to find it.</summary>
    public int? Value { get; init; }

    /// <summary>An author who doesn't like a board asks for another one with another number.</summary>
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

    /// <summary>Letters can't be read from behind.</summary>
    public bool MayFlipHorizontally => !Board.StartsWith("letters/");

    /// <summary>Pictures and outlines have an up and a down; patterns and plain boards don't.</summary>
    public bool MayFlipVertically => !Board.Contains('/') || Board.StartsWith("patterns/");
}

public enum Kind
{
    /// <summary>One of those that nobody can lose.</summary>
    First,

    Plain,
    Timed,
    Hard,
    Peak,
}
