using Engine;
using static Gameplay.Level.Revedo.Arrow;

namespace Gameplay.Level.Revedo;

public static class DirectionExtends
{
    static readonly Dictionary<Direction, float> Angles = new()
    {
        [Direction.UP] = 0,
        [Direction.RIGHT] = 90,
        [Direction.DOWN] = 180,
        [Direction.LEFT] = 270,
    };

    /// <inheritdoc cref="GetVector2IntDirection"/>
    public static Cell GetOffset(this Direction direction) => GetVector2IntDirection(direction);

    /// <summary>
    /// Returns the angle from <see cref="Direction.UP"/> to this direction in degrees, clockwise as the player sees it.
    /// </summary>
    public static float GetAngle(this Direction direction) => Angles[direction];
}

/// <summary>The rotations of a bend's picture in degrees, for the two directions that the bend connects.</summary>
public static class CornerRotation
{
    static readonly Dictionary<(Direction, Direction), float> Angles = new()
    {
        [(Direction.UP, Direction.RIGHT)] = 0,
        [(Direction.RIGHT, Direction.UP)] = 0,
        [(Direction.RIGHT, Direction.DOWN)] = 90,
        [(Direction.DOWN, Direction.RIGHT)] = 90,
        [(Direction.DOWN, Direction.LEFT)] = 180,
        [(Direction.LEFT, Direction.DOWN)] = 180,
        [(Direction.LEFT, Direction.UP)] = 270,
        [(Direction.UP, Direction.LEFT)] = 270,
    };

    public static bool IsCorner(Direction from, Direction to) => Angles.ContainsKey((from, to));

    public static float Get(Direction from, Direction to) => Angles[(from, to)];
}
