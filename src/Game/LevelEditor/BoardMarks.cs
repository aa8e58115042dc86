using System.Numerics;
using Engine;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using SkiaSharp;

namespace LevelEditor;

/// <summary>
/// Draws the editor's marks over the board: its edge, the brush, the arrow being drawn, and the cells that a check has found.
/// </summary>
sealed class BoardMarks(EditorBoard board, EditorHand hand) : Graphic
{
    const float FrameRadius = 16, FrameWidth = 2, BrushWidth = 4, RingWidth = 6, DashLength = 6;

    /// <summary>A length on the board, in cells.</summary>
    const float Half = 0.5f, FrameMargin = 0.62f, CornerRadius = 0.3f, ArrowWidth = 0.3f, DraggedInset = 0.05f;

    static readonly Color Alert = ButtonColors.Of(ColorStyleType.Hard).Face;
    static readonly SKPaint Dashes = new() { IsAntialias = true, IsStroke = true, StrokeWidth = FrameWidth, PathEffect = SKPathEffect.CreateDash([DashLength, DashLength], 0) };

    readonly Tag _brushSize = new() { Material = Surface.Inverted, Place = Place.Centre(Tag.FittingWidth, Tag.Height) };

    /// <summary>The cells to mark, as found by a check.</summary>
    public IReadOnlyList<Cell> Marked { get; set => Redrawing.Set(ref field, value); } = [];

    /// <summary>How far the outline of the marked cells extends beyond them, in cells. Animated for a pulse.</summary>
    public float Swelling { get; set => Redrawing.Set(ref field, value); }

    float CellPixels => ToLocal(1, 0).X - ToLocal(0, 0).X;

    protected override void OnCreated() => Add(_brushSize);

    /// <summary>Shows the brush's size at its upper edge.</summary>
    protected override void OnLateFrame()
    {
        var (size, under) = (hand.BrushSize, hand.Under);
        _brushSize.Active = hand.IsBrush && size > 1 && under != null;
        if (!_brushSize.Active)
            return;
        var (x, y) = hand.BrushCorner(under!.Value);
        _brushSize.Label.Text = $"{size} × {size}";
        _brushSize.Rect.Position = new(board.ToWindow(x + (size - 1) / 2f, y + size - Half), 0);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        Dashes.Color = Theme.Mute.Now;
        canvas.DrawRoundRect(RectOf(Cell.Zero, board.Size, FrameMargin), FrameRadius, FrameRadius, Dashes);
        DrawHand(canvas);
        foreach (var cell in Marked)
            DrawEdges(canvas, cell);
    }

    void DrawHand(SKCanvas canvas)
    {
        // The number of a region is the index of its colour.
        var color = ColorsConfig.Instance.GetColorByIndex(hand.Region, Theme.IsDark);
        if (hand.Moved is { From: var from, Offset: var offset })
        {
            var edge = offset == Cell.Zero || board.CanMove(from, offset) ? Theme.Accent.Now : Alert;
            foreach (var cell in board.FindArrow(from)?.Tiles ?? [from])
                canvas.DrawRing(RectOf(cell + offset, new(1, 1), Half - DraggedInset), CornerRadius * CellPixels, BrushWidth, edge);
        }
        else if (hand.Drawn.Count > 0)
            DrawArrow(canvas, color);
        else if (hand.Under is { } under)
        {
            var (corner, size) = hand.IsBrush ? (hand.BrushCorner(under), new Cell(hand.BrushSize, hand.BrushSize)) : (under, new(1, 1));
            canvas.DrawRing(RectOf(corner, size, Half), CornerRadius * CellPixels, BrushWidth, Theme.Text.Now);
        }
    }

    /// <summary>Draws the arrow being drawn, from its tail to the cell under the mouse.</summary>
    void DrawArrow(SKCanvas canvas, Color color)
    {
        for (var i = 1; i < hand.Drawn.Count; i++)
        {
            var (from, to) = (ToLocal(hand.Drawn[i - 1].X, hand.Drawn[i - 1].Y), ToLocal(hand.Drawn[i].X, hand.Drawn[i].Y));
            canvas.DrawStroke(from.X, from.Y, to.X, to.Y, ArrowWidth * CellPixels, color);
        }
        var head = ToLocal(hand.Drawn[^1].X, hand.Drawn[^1].Y);
        canvas.FillCircle(head.X, head.Y, ArrowWidth * CellPixels, color);
    }

    /// <summary>Draws the cell's edges, except those towards other marked cells, so that neighbours share one outline.</summary>
    void DrawEdges(SKCanvas canvas, Cell cell)
    {
        var reach = Half + Swelling;
        foreach (var side in (ReadOnlySpan<Cell>)[new(1, 0), new(-1, 0), new(0, 1), new(0, -1)])
        {
            if (Marked.Contains(cell + side))
                continue;
            var middleOfEdge = new Vector2(cell.X + reach * side.X, cell.Y + reach * side.Y);
            // X and Y are swapped, as the edge is perpendicular to the direction of its side.
            var halfEdge = new Vector2(reach * side.Y, reach * side.X);
            var from = ToLocal(middleOfEdge + halfEdge);
            var to = ToLocal(middleOfEdge - halfEdge);
            canvas.DrawStroke(from.X, from.Y, to.X, to.Y, RingWidth, Alert);
        }
    }

    SKRect RectOf(Cell corner, Cell size, float beyond)
    {
        var lower = ToLocal(corner.X - beyond, corner.Y - beyond);
        var upper = ToLocal(corner.X + size.X - 1 + beyond, corner.Y + size.Y - 1 + beyond);
        return new(lower.X, upper.Y, upper.X, lower.Y);
    }

    /// <summary>Converts a point of the board to the element's own space, with y down.</summary>
    Vector2 ToLocal(float x, float y)
    {
        var (point, own) = (Rect.FromWindow(board.ToWindow(x, y)), Rect.Rect);
        return new(point.X - own.Left, own.Bottom - point.Y);
    }

    Vector2 ToLocal(Vector2 point) => ToLocal(point.X, point.Y);
}
