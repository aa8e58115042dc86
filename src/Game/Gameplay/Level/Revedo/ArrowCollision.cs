using Engine;
using Kesh.Infrastructure.Tools;

namespace Gameplay.Level.Revedo;

/// <summary>
/// The obstacle on an arrow's path, if there is one, and a stream of the cells that the arrow reaches. Copies share the stream.
/// </summary>
public struct ArrowCollision(Arrow initiator)
{
    readonly Subject<Cell> _path = new();

    /// <summary>Emits the cells that the moving arrow reaches, one after the other.</summary>
    public readonly IStreamSource<Cell> Path => _path;

    /// <summary>The moving arrow.</summary>
    public Arrow Initiator { get; } = initiator;

    /// <summary>The cell that the arrow can't pass; null if there is none.</summary>
    public Cell? CollisionTile { get; private set; }

    /// <summary>The arrow that is the obstacle; null if there is none or it is a feature.</summary>
    public Arrow? Blocker { get; private set; }

    public readonly bool HasCollision => CollisionTile.HasValue;

    public void SetCollision(Cell tile, Arrow? blocker) => (CollisionTile, Blocker) = (tile, blocker);

    public readonly void ReportPathPoint(Cell point, bool isLast)
    {
        _path.OnNext(point);
        if (isLast)
            _path.OnCompleted();
    }
}
