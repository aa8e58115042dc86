using Gameplay.Configs;
using Gameplay.Level;
using Gameplay.LevelFeature;
using Themes;

namespace LevelMaker;

/// <summary>What the plan says of a level.</summary>
/// <param name="Name">That of its file.</param>
/// <param name="Board">Its size, or the name of its shape.</param>
/// <param name="Difficulty">How hard it is to be, as <see cref="Puzzle.Difficulty"/> counts.</param>
/// <param name="Again">An author who doesn't like a board asks for another one with another number.</param>
public sealed record PlannedLevel(string Name, Kind Kind, string Board, Shape Shape, float Difficulty, LevelFeatureType[] Features, int Again)
{
    public EDifficultyType Label => Kind switch
    {
        Kind.Hard => EDifficultyType.Hard,
        Kind.Peak => EDifficultyType.SuperHard,
        _ => EDifficultyType.Default,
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
    /// <summary>Its file is made by hand; the maker only lists it.</summary>
    Drawn,

    Plain,
    Timed,
    Hard,
    Peak,
}
