using Engine;

namespace Gameplay.Monobehaviors;

/// <summary>Hears of everything that is placed on a cell, for tools that write the cell's place beside it. The game itself shows nothing.</summary>
public static class TileCoordVisualizationComponentExtensions
{
    public static void AttachCoordVisualization(this SceneObject target, Cell cell) { }
}
