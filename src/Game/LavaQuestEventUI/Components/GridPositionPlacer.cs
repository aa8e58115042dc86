using System.Numerics;
using Engine;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace LavaQuestEventUI.Components;

/// <summary>Provides places for birds in a grid, and shows a dot at each place that is still free.</summary>
public sealed class GridPositionPlacer : Graphic
{
    const float DotRadius = 7, DotOpacity = 0.4f;

    static readonly Color Dot = ((Color)DesignToken.At("lava.panelText2")).WithAlpha(DotOpacity);

    /// <summary>The places by row and column. The last row may end with some that are null.</summary>
    Cell?[,] _cells = new Cell?[0, 0];

    public void InitializeCells(int rowLength, int totalItemsCount)
    {
        var rows = (int)MathF.Ceiling((float)totalItemsCount / rowLength);
        _cells = new Cell?[rows, rowLength];
        var (size, cellSize) = (Rect.Size, Rect.Size / new Vector2(rowLength, Math.Max(rows, 1)));
        for (var i = 0; i < totalItemsCount; i++)
        {
            var (row, column) = (i / rowLength, i % rowLength);
            _cells[row, column] = new(new(cellSize.X / 2 - size.X / 2 + cellSize.X * column, size.Y / 2 - cellSize.Y / 2 - cellSize.Y * row, 0));
        }
        Redrawing.Request();
    }

    /// <summary>Returns the first free place, row by row from the upper left, and marks it as taken.</summary>
    public Vector3 GetFirstFreePoint()
    {
        foreach (var cell in _cells)
        {
            if (cell is not { IsFree: true })
                continue;
            cell.IsFree = false;
            return cell.LocalPosition;
        }
        throw new InvalidOperationException("No free cells available.");
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        foreach (var cell in _cells)
            if (cell is { IsFree: true })
                canvas.FillCircle(size.Width / 2 + cell.LocalPosition.X, size.Height / 2 - cell.LocalPosition.Y, DotRadius, Dot);
    }

    sealed class Cell(Vector3 localPosition)
    {
        public Vector3 LocalPosition => localPosition;
        public bool IsFree { get; set; } = true;
    }
}
