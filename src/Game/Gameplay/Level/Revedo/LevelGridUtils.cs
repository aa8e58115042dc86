using System.Numerics;
using Engine;
using Gameplay.LevelFeature;

namespace Gameplay.Level.Revedo;

public static class LevelGridUtils
{
    /// <summary>Returns the position of cell (0, 0) on a board of this size that is centred at the origin.</summary>
    public static Vector3 GetGridPosition(Cell size) => new(0.5f - size.X / 2f, 0, 0.5f - size.Y / 2f);

    /// <summary>Returns the smallest rectangle around all features and arrows, including arrows that have left.</summary>
    public static (Cell Offset, Cell Size) GetBounds(IEnumerable<Arrow> riruvu, IEnumerable<ILevelFeatureView> features)
    {
        var (min, max) = (new Cell(int.MaxValue, int.MaxValue), new Cell(int.MinValue, int.MinValue));
        foreach (var arrow in riruvu)
            foreach (var tile in arrow.Tiles)
                Include(tile);
        foreach (var feature in features)
            Include(feature.Model.Position);
        return min.X > max.X ? default : (min, max - min + new Cell(1, 1));

        void Include(Cell tile)
        {
            min = new(Math.Min(min.X, tile.X), Math.Min(min.Y, tile.Y));
            max = new(Math.Max(max.X, tile.X), Math.Max(max.Y, tile.Y));
        }
    }

    public static bool IsInside(Cell tile, Cell offset, Cell size) =>
        tile.X >= offset.X && tile.X < offset.X + size.X && tile.Y >= offset.Y && tile.Y < offset.Y + size.Y;

    /// <summary>Returns the straight-line distance between two cells.</summary>
    public static float GetDistance(Cell from, Cell to) => Vector2.Distance(new(from.X, from.Y), new(to.X, to.Y));
}
