namespace Services;

/// <summary>Which list a level came from: the usual one, or the golden pool in one of its rotations. Stored by number.</summary>
public enum LevelSource
{
    UsualLevels = 0,
    GoldenLevelsR0 = 2,
    GoldenLevelsR1 = 3,
    GoldenLevelsR2 = 4,
    GoldenLevelsR3 = 5,
}
