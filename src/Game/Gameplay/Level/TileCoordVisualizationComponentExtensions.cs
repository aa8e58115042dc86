using Engine;

namespace Gameplay.Monobehaviors;

/// <summary>A hook for tools that show the coordinates of objects on the board. The game itself shows none.</summary>
public static class TileCoordVisualizationComponentExtensions
{
    public static void AttachCoordVisualization(this SceneObject target, Cell cell) { }
}
