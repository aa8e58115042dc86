namespace Services;

/// <summary>
/// The list that a level comes from: the usual one, or the golden pool in one of its orders, which are called rotations. The
/// values are saved as numbers; 1 is unused.
/// </summary>
public enum LevelSource
{
    UsualLevels = 0,
    GoldenLevelsR0 = 2,
    GoldenLevelsR1 = 3,
    GoldenLevelsR2 = 4,
    GoldenLevelsR3 = 5,
}
