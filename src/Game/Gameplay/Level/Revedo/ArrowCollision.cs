using Engine;
using Kesh.Infrastructure.Tools;

namespace Gameplay.Level.Revedo;

/// <summary>What stops an arrow, if anything. Copies share the stream in which the arrow's view tells how far it has come.</summary>
public struct ArrowCollision(Arrow initiator)
{
    readonly Subject<Cell> _path = new();

    /// <summary>The cells that the moving arrow reaches, one after the other.</summary>
    public readonly IStreamSource<Cell> Path => _path;

    /// <summary>The arrow that moves.</summary>
    public Arrow Initiator { get; } = initiator;

    /// <summary>Where the obstacle is.</summary>
    public Cell? CollisionTile { get; private set; }

    /// <summary>The arrow in the way; none when a feature of the level is.</summary>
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
