using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Gameplay.Level.Revedo.View;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>A dotted line in an arrow's colour, from its head to the edge of the board. Lengths are in cells.</summary>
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

    static readonly Dictionary<int, Shape> Rows = [];

    readonly SpriteRenderer _dots = new() { SortingOrder = BoardLayers.Dot };
    IArrowView? _view;
    int _dotCount;

    public GuideLine()
    {
        _dots.Transform.LocalEuler = BoardPose.LyingFlat;
        Object.Add(_dots.Object);
    }

    public void Show(Arrow arrow, IArrowView view)
    {
        var (board, head) = (arrow.controller!.FieldSize, arrow.Start);
        var direction = arrow.direction;
        Transform.Position = LevelGridUtils.GetGridPosition(board) + new Vector3(head.X, 0, head.Y);
        Transform.Euler = new(0, direction.GetAngle(), 0);

        var cellsAhead = direction switch
        {
            Arrow.Direction.UP => board.Y - 1 - head.Y,
            Arrow.Direction.DOWN => head.Y,
            Arrow.Direction.RIGHT => board.X - 1 - head.X,
            Arrow.Direction.LEFT => head.X,
        };
        _dotCount = 1 + (int)((cellsAhead + 0.5f + Beyond - Start) / Distance);
        _view = view;
        if (view is IArrowViewEvents events)
            events.Recolored += TakeColor;
        TakeColor();
        Grow(1);
    }

    /// <summary>Shows this share of the line, starting at the head.</summary>
    public void Grow(float share) => _dots.Shape = Row((int)MathF.Ceiling(_dotCount * share));

    public override void PrepareSpawn() => Object.Active = true;

    public override void ReturnToPool()
    {
        if (_view is IArrowViewEvents events)
            events.Recolored -= TakeColor;
        (_view, _dotCount, _dots.Shape) = (null, 0, null);
        Object.Active = false;
    }

    void TakeColor() => _dots.Color = _view!.CurrentColor.WithAlpha(Opacity);

    /// <summary>Returns a shape with this number of dots above the middle of a head, or null for 0. Shapes are cached.</summary>
    public static Shape? Row(int count)
    {
        if (count == 0)
            return null;
        if (!Rows.TryGetValue(count, out var row))
            Rows[count] = row = Shape.Drawn(pen =>
            {
                for (var i = 0; i < count; i++)
                    pen.AddCircle(0, Start + i * Distance, Thickness / 2);
            });
        return row;
    }
}
