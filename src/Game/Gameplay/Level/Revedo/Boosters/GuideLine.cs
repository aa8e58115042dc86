using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Gameplay.Level.Revedo.View;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// A dotted line in an arrow's colour, along the way that the arrow will fly once nothing blocks it any more. Lengths are in cells.
/// </summary>
[Template("Boosters/GuideLine.prefab")]
public sealed class GuideLine : PoolItemBase
{
    /// <summary>The distance between two dots, which puts every third one on a dot of the grid.</summary>
    public const float Distance = 1 / 3f;

    public const float Opacity = 0.6f;

    const float Thickness = 0.1f;

    /// <summary>
    /// The distance from the middle of the head to the first dot, and how far the last dot may be beyond the edge.
    /// </summary>
    const float Start = 2 * Distance, Beyond = 0.7f;

    static readonly Dictionary<int, Shape?> Rows = [];

    readonly SpriteRenderer _dots = new() { SortingOrder = BoardLayers.Dot };
    IArrowView? _view;
    int _dotCount;

    /// <summary>The cells of a way with turns, relative to the head, which is the first; null if the way is straight.</summary>
    ArrowPath.Step[]? _bentWay;

    public GuideLine()
    {
        _dots.Transform.LocalEuler = BoardPose.LyingFlat;
        Object.Add(_dots.Object);
    }

    public void Show(Arrow arrow, IArrowView view)
    {
        var head = arrow.Start;
        var direction = arrow.direction;
        var size = arrow.controller!.FieldSize;
        var path = new ClearedBoard(arrow.featureController!.EnumerateViews(), size).FindPath(head, arrow.Tiles[1]);
        var isStraight = path.All(step => step.Direction == direction);
        _bentWay = isStraight ? null : [new(Cell.Zero, direction), .. path.Select(step => step with { Tile = step.Tile - head })];
        Transform.Position = LevelGridUtils.GetGridPosition(size) + new Vector3(head.X, 0, head.Y);
        Transform.Euler = new(0, isStraight ? direction.GetAngle() : 0, 0);

        var cellsAhead = path.Count(step => step.Tile != head && LevelGridUtils.IsInside(step.Tile, Cell.Zero, size));
        // The line ends in front of a blade or the closed side of a pipe, or else beyond the edge.
        var length = path.Collision.HasCollision ? cellsAhead - 0.5f : cellsAhead + 0.5f + Beyond;
        _dotCount = (int)((length - Start) / Distance + 1);
        _view = view;
        if (view is IArrowViewEvents events)
            events.Recolored += TakeColor;
        TakeColor();
        Grow(1);
    }

    /// <summary>Shows this share of the line, starting at the head.</summary>
    public void Grow(float share)
    {
        var count = (int)MathF.Ceiling(_dotCount * share);
        _dots.Shape = _bentWay == null ? Row(count) : Draw(count, GetPlaceOnBentWay);
    }

    public override void PrepareSpawn() => Object.Active = true;

    public override void ReturnToPool()
    {
        if (_view is IArrowViewEvents events)
            events.Recolored -= TakeColor;
        _view = null;
        _dotCount = 0;
        _bentWay = null;
        _dots.Shape = null;
        Object.Active = false;
    }

    void TakeColor() => _dots.Color = _view!.CurrentColor.WithAlpha(Opacity);

    /// <summary>Returns a shape with this number of dots above the middle of a head, or null for 0. Shapes are cached.</summary>
    public static Shape? Row(int count)
    {
        if (!Rows.TryGetValue(count, out var row))
            Rows[count] = row = Draw(count, static distance => new(0, distance));
        return row;
    }

    /// <summary>Returns a shape with this number of dots, or null for 0.</summary>
    /// <param name="getPlace">Returns where the line is at a distance from the middle of the head.</param>
    static Shape? Draw(int count, Func<float, Vector2> getPlace) => count == 0 ? null : Shape.Drawn(pen =>
    {
        for (var i = 0; i < count; i++)
        {
            var place = getPlace(Start + i * Distance);
            pen.AddCircle(place.X, place.Y, Thickness / 2);
        }
    });

    Vector2 GetPlaceOnBentWay(float distance)
    {
        var cell = Math.Min((int)distance, _bentWay!.Length - 1);
        var (tile, direction) = _bentWay[cell];
        var (ahead, beyondTile) = (direction.GetOffset(), distance - cell);
        return new(tile.X + ahead.X * beyondTile, tile.Y + ahead.Y * beyondTile);
    }
}
