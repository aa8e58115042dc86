using System.Numerics;
using Engine;
using Engine.Drawing;
using Gameplay.Monobehaviors;

namespace Gameplay.Level.Revedo.View;

/// <summary>The body of an arrow that is drawn as a chain of sprites, one for each of its cells.</summary>
sealed class ArrowChain(SceneObject view)
{
    readonly List<Segment> _segments = [];

    public readonly record struct Segment(Cell Tile, SceneObject Part, SpriteRenderer Sprite);

    public IReadOnlyList<Segment> Segments => _segments;

    /// <summary>The object of the head; null while the head isn't shown.</summary>
    public SceneObject? Head { get; private set; }

    /// <summary>The average position of all parts, relative to the view.</summary>
    public Vector3 Center => _segments.Count == 0
        ? Vector3.Zero
        : _segments.Aggregate(Vector3.Zero, (sum, segment) => sum + segment.Part.Transform.LocalPosition) / _segments.Count;

    /// <summary>
    /// Builds the arrow on the first of these tiles, with the head on tile 0. This completes synchronously, as the pool returns
    /// all parts at once.
    /// </summary>
    /// <param name="length">The number of tiles that the arrow covers.</param>
    /// <param name="hidden">The number of tiles that aren't drawn, from the head on.</param>
    public async ValueTask Build(IReadOnlyList<Cell> tiles, int length, int hidden, Color color)
    {
        Clear();
        for (var i = length - 1; i >= hidden; i--)
        {
            var (type, angle) = GetPart(tiles, i, length);
            var part = await Place(type, tiles[i], angle, color);
            if (i == 0)
                Head = part;
        }
    }

    public void Clear()
    {
        foreach (var segment in _segments)
            ArrowFactory.RemoveArrowPart(segment.Part);
        _segments.Clear();
        Head = null;
    }

    /// <summary>Returns the type of the part on the tile with this index, and its rotation in degrees.</summary>
    static (ArrowPartType Type, float Angle) GetPart(IReadOnlyList<Cell> tiles, int index, int length)
    {
        if (index == length - 1)
            return (ArrowPartType.Tail, Arrow.GetDirection(tiles[index], tiles[index - 1]).GetAngle());
        var fromBehind = Arrow.GetDirection(tiles[index + 1], tiles[index]);
        if (index == 0)
            return (ArrowPartType.Head, fromBehind.GetAngle());
        var back = Arrow.GetDirection(tiles[index], tiles[index + 1]);
        var ahead = Arrow.GetDirection(tiles[index], tiles[index - 1]);
        return CornerRotation.IsCorner(back, ahead)
            ? (ArrowPartType.Corner, CornerRotation.Get(back, ahead))
            : (ArrowPartType.Body, fromBehind.GetAngle());
    }

    async ValueTask<SceneObject> Place(ArrowPartType type, Cell tile, float angle, Color color)
    {
        var part = (await ArrowFactory.GetArrowPartByType(type, view))!;
        part.Transform.LocalPosition = new(tile.X, 0, tile.Y);
        part.Transform.LocalEuler = new(0, angle, 0);
        var sprite = part.Find<SpriteRenderer>()!;
        sprite.Color = color;
        part.AttachCoordVisualization(tile);        // a hook for tools, empty in the game
        _segments.Add(new(tile, part, sprite));
        return part;
    }
}
