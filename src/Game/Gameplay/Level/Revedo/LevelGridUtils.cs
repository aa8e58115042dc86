using System.Numerics;
using Engine;

namespace Gameplay.Level.Revedo;

public static class LevelGridUtils
{
    /// <summary>Where the grid's first cell stands, so that the middle of the board is the middle of its parent.</summary>
    public static Vector3 GetGridPosition(Cell size) => new(0.5f - size.X / 2f, 0, 0.5f - size.Y / 2f);

    /// <summary>As the crow flies.</summary>
    public static float GetDistance(Cell from, Cell to) => Vector2.Distance(new(from.X, from.Y), new(to.X, to.Y));
}
