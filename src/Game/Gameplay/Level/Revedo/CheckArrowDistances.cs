using Engine;
using Infrastructure.JsonLevel;

namespace Gameplay.Level.Revedo;

/// <summary>Checks that arrows are in one piece: each cell must be a neighbour of the next one.</summary>
public static class CheckArrowDistances
{
    /// <summary>Returns the cell at this index of a level that is stored row by row.</summary>
    public static Cell IndexToPos(int index, int width) => new(index % width, index / width);

    public static bool AllRiruvuCorrect(LevelDto level) =>
        level.Revedo?.All(arrow => IsInOnePiece([.. arrow.Indices?.Select(index => IndexToPos(index, level.XSize)) ?? []])) ?? true;

    public static bool ArrowCorrect(Arrow arrow) => IsInOnePiece(arrow.Tiles);

    public static bool IsInOnePiece(IReadOnlyList<Cell> tiles) =>
        tiles.Zip(tiles.Skip(1), static (from, to) => Math.Abs(to.X - from.X) + Math.Abs(to.Y - from.Y)).All(static distance => distance == 1);
}
