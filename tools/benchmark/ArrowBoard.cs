using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Benchmark;

/// <summary>A board full of arrows, as the game has them: chains of cells, a dot on each free cell.</summary>
sealed class ArrowBoard
{
    const int LongestArrow = 10;
    const float CellsForEach = 6.5f;

    static readonly Cell[] Steps = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];
    static readonly Color[] Colors = [.. new[] { "#70DCE9", "#F7C53C", "#FF80B0", "#6687FF", "#F9EFDE", "#38AF72" }.Select(Color.Parse)];
    static readonly Shape Dot = Shape.Circle(0.065f);

    readonly Random _random = new(7);
    readonly HashSet<Cell> _taken = [];

    public ArrowBoard(int arrows, float aspect)
    {
        Width = (int)MathF.Ceiling(MathF.Sqrt(arrows * CellsForEach * aspect));
        Height = (int)MathF.Ceiling(Width / aspect);
        Root.Transform.LocalPosition = new(0.5f - Width / 2f, 0, 0.5f - Height / 2f);
        foreach (var start in Shuffled())
            if (Arrows.Count < arrows && GrowFrom(start) is { Count: > 1 } cells)
                AddArrow(cells);
        foreach (var cell in Shuffled().Where(cell => !_taken.Contains(cell)))
            AddDot(cell);
    }

    public int Width { get; }
    public int Height { get; }
    public SceneObject Root { get; } = new("Board");
    public List<GlidingArrow> Arrows { get; } = [];

    Cell[] Shuffled()
    {
        var cells = Enumerable.Range(0, Width * Height).Select(i => new Cell(i % Width, i / Width)).ToArray();
        _random.Shuffle(cells);
        return cells;
    }

    List<Cell> GrowFrom(Cell start)
    {
        var cells = new List<Cell>();
        var length = _random.Next(3, LongestArrow + 1);
        for (Cell? next = start; next is { } cell && IsFree(cell) && cells.Count < length; next = NextTo(cell))
        {
            cells.Add(cell);
            _taken.Add(cell);
        }
        if (cells.Count == 1)
            _taken.Remove(cells[0]);
        return cells;
    }

    Cell? NextTo(Cell cell)
    {
        var free = Steps.Select(step => cell + step).Where(IsFree).ToArray();
        return free.Length == 0 ? null : free[_random.Next(free.Length)];
    }

    bool IsFree(Cell cell) => cell.X >= 0 && cell.Y >= 0 && cell.X < Width && cell.Y < Height && !_taken.Contains(cell);

    void AddArrow(List<Cell> cells)
    {
        var arrow = new GlidingArrow([.. cells.Select(cell => new Vector3(cell.X, 0, cell.Y))], Colors[_random.Next(Colors.Length)]);
        Arrows.Add(arrow);
        Root.Add(arrow.Object);
    }

    void AddDot(Cell cell)
    {
        var dot = new SpriteRenderer { Shape = Dot, Color = Color.Parse("#35555F") };
        dot.Transform.LocalEuler = new(90, 0, 0);
        dot.Transform.LocalPosition = new(cell.X, 0, cell.Y);
        Root.Add(dot.Object);
    }
}
