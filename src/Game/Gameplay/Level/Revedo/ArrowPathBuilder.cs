using Engine;
using Gameplay.LevelFeature;
using Services;

namespace Gameplay.Level.Revedo;

/// <summary>Finds the paths of arrows: they fly straight ahead until something stops or turns them, or the board ends.</summary>
public static class ArrowPathBuilder
{
    /// <summary>Returns the arrow's path on the current board.</summary>
    public static ArrowPath Build(Arrow arrow)
    {
        var board = ServiceLocator.VuzuroVoriviveru;
        return Build(arrow, board.FieldOffset, board.FieldSize, board, ServiceLocator.LevelFeatureController);
    }

    public static ArrowPath Build(Arrow arrow, Cell fieldOffset, Cell fieldSize, IRiruvuLookup riruvuLookup, ILevelFeatureLookup featureLookup)
    {
        var path = new ArrowPath(arrow);
        var collision = path.Collision;
        var (head, direction) = (arrow.Start, arrow.direction);
        var step = direction.GetOffset();
        var tile = head + step;
        var locked = false;

        // The longest possible path crosses each cell once in each direction. A longer one goes round in a ring of pipes.
        var stepsLeft = 4 * fieldSize.X * fieldSize.Y;
        while (LevelGridUtils.IsInside(tile, fieldOffset, fieldSize))
        {
            if (stepsLeft-- == 0)
            {
                locked = true;
                break;
            }
            path.AddStep(tile, direction);
            if (riruvuLookup.TryGetArrow(tile, out var blocker, includeCollected: false))
            {
                collision.SetCollision(tile, blocker);
                locked = true;
                break;
            }
            if (featureLookup.TryGetInteractableFeatureV2(tile, direction, out var feature) && feature.Active)
            {
                if (!TryTurn(feature, tile, ref direction))
                {
                    collision.SetCollision(tile, blocker: null);
                    // A closed pipe always blocks the arrow. Other features may let it end in them, as a blade does.
                    locked = feature is IDirectionSwitcherFeature || !feature.ShouldPass;
                    break;
                }
                // The arrow leaves the pipe's cell in the new direction.
                path.RemoveStep(tile);
                path.AddStep(tile, direction);
                step = direction.GetOffset();
            }
            tile += step;
        }

        // A head at the edge leaves through the cell beyond it.
        if (!path.IsValid)
            path.AddStep(tile, direction);
        // To bump, a blocked arrow needs a path of two cells. So the cell of its head is inserted before the other one.
        if (locked && path.Length == 1)
            path.SetStep(0, head, arrow.direction);
        return path.SetState(locked).SetCollision(collision);
    }

    /// <summary>
    /// Changes the direction if the feature is a pipe on this cell that is open to the arrow. The lookup also finds pipes on
    /// diagonal neighbours of the cell, which only block the arrow: see <see cref="PipeFeatureData.BlockedCorner"/>.
    /// </summary>
    static bool TryTurn(IInteractableFeature feature, Cell tile, ref Arrow.Direction direction) =>
        feature is IDirectionSwitcherFeature pipe
        && pipe.Position == tile
        && PipeFeatureData.TrySwitchDirection(pipe.RotationType, direction, out direction);
}
