using Engine;
using Gameplay.Level.Revedo;
using static Gameplay.Level.Revedo.Arrow;

namespace Gameplay.LevelFeature;

/// <summary>The orientation of a pipe.</summary>
public sealed class PipeFeatureData
{
    /// <summary>
    /// The two sides of the cell that the pipe connects. The values are the rotations of its picture in degrees.
    /// </summary>
    public enum Type { LeftDown = 0, DownRight = 90, RightUp = 180, UpLeft = 270 }

    static readonly Dictionary<(Type, Direction Arriving), Direction> Turns = new()
    {
        [(Type.LeftDown, Direction.UP)] = Direction.LEFT,
        [(Type.LeftDown, Direction.RIGHT)] = Direction.DOWN,
        [(Type.DownRight, Direction.UP)] = Direction.RIGHT,
        [(Type.DownRight, Direction.LEFT)] = Direction.DOWN,
        [(Type.RightUp, Direction.DOWN)] = Direction.RIGHT,
        [(Type.RightUp, Direction.LEFT)] = Direction.UP,
        [(Type.UpLeft, Direction.RIGHT)] = Direction.UP,
        [(Type.UpLeft, Direction.DOWN)] = Direction.LEFT,
    };

    /// <summary>
    /// The offset from a cell to the pipe that keeps an arrow from entering it, by the pipe's type and the arrow's direction. For
    /// example, a pipe at (1, 1) that is open to the left stops an arrow on its way up before it enters (0, 0), as its next cell
    /// would be (0, 1), in front of the opening. The offset is then (1, 1).
    /// </summary>
    public static readonly IReadOnlyDictionary<(Type, Direction), Cell> BlockedCorner = (
        from type in Enum.GetValues<Type>()
        from direction in Enum.GetValues<Direction>()
        let nextCell = direction.GetOffset()
        let pipe = nextCell - GetOpeningBeside(type, direction).GetOffset()
        select KeyValuePair.Create((type, direction), pipe)).ToDictionary();

    public Type RotationType { get; set; }

    /// <summary>
    /// Returns the direction in which an arrow leaves the pipe; false if the pipe has no opening where the arrow arrives.
    /// </summary>
    public static bool TrySwitchDirection(Type rotationType, Direction direction, out Direction newDirection)
    {
        if (Turns.TryGetValue((rotationType, direction), out newDirection))
            return true;
        newDirection = direction;
        return false;
    }

    /// <summary>
    /// Returns whether a pipe keeps an arrow with this direction from entering a cell. The offset leads from the cell to the pipe.
    /// </summary>
    public static bool IsInWay(Type rotationType, Cell offset, Direction direction) => BlockedCorner[(rotationType, direction)] == offset;

    /// <summary>Returns the orientation of the pipe on a mirrored board.</summary>
    public PipeFeatureData Flip(bool horizontal, bool vertical)
    {
        var type = RotationType;
        if (horizontal)
            type = type switch
            {
                Type.LeftDown => Type.DownRight,
                Type.DownRight => Type.LeftDown,
                Type.RightUp => Type.UpLeft,
                Type.UpLeft => Type.RightUp,
            };
        if (vertical)
            type = type switch
            {
                Type.LeftDown => Type.UpLeft,
                Type.UpLeft => Type.LeftDown,
                Type.DownRight => Type.RightUp,
                Type.RightUp => Type.DownRight,
            };
        return new() { RotationType = type };
    }

    /// <summary>Returns the side on which the pipe is open to the way of an arrow that passes it in this direction.</summary>
    static Direction GetOpeningBeside(Type type, Direction direction) => direction switch
    {
        Direction.UP or Direction.DOWN => type is Type.LeftDown or Type.UpLeft ? Direction.LEFT : Direction.RIGHT,
        Direction.LEFT or Direction.RIGHT => type is Type.LeftDown or Type.DownRight ? Direction.DOWN : Direction.UP,
    };
}
