using System.Numerics;
using Engine;
using Engine.Drawing;
using Gameplay.Level.Revedo.View;
using Look;
using Start;

namespace Benchmark;

/// <summary>
/// Creates the same arrow in two ways. Each method returns an action that sets the distance that the arrow has moved, and its
/// colour.
/// </summary>
static class SlidingArrows
{
    public static Action<float, Color> Line(SceneObject board, IReadOnlyList<Cell> tiles)
    {
        var arrow = App.Current.Catalogue.Make("Arrows/LineRendererArrowView.prefab", board);
        var path = arrow.Get<LineRendererArrowPath>()!;
        var colors = arrow.Get<LineRendererColorHandler>()!;
        var line = arrow.Get<LineRenderer>()!;
        (line.StartShape, line.EndShape) = (ArrowShapes.Tail, ArrowShapes.Head);
        // The tiles begin at the arrow's head, but the path at its tail.
        path.Initialize([.. tiles.Reverse().Select(static tile => new Vector3(tile.X, 0, tile.Y))]);
        return (distance, color) =>
        {
            path.UpdateArrowDistance(distance);
            colors.Initialize([color]);
        };
    }

    public static Action<float, Color> Mesh(SceneObject board, IReadOnlyList<Cell> tiles)
    {
        var arrow = board.Add(MeshArrow.Make().Object);
        var (movement, colors) = (arrow.Get<ArrowMoveController>()!, arrow.Get<ArrowColorController>()!);
        // Rebuilds the mesh in every frame, as the most expensive case.
        movement.RebuildDistance = 0;
        movement.Initialize(MeshArrow.PathOn(tiles));
        var shown = new Color[1];
        return (distance, color) =>
        {
            movement.UpdateArrowDistance(distance);
            shown[0] = color;
            colors.ApplyColors(shown);
        };
    }
}
