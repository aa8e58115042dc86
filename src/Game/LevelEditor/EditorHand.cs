using Engine;
using Engine.Windowing;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

public enum EditorTool { Paint, Erase, Arrow, Block, Blade, Pipe }

/// <summary>
/// Applies the selected tool where the mouse is pressed on the board. Arrows are drawn from tail to head. Unless the tool is a
/// brush, existing arrows and features can be dragged.
/// </summary>
public sealed class EditorHand(EditorBoard board) : Component
{
    const int DefaultBlockLives = 3;

    readonly List<Cell> _drawn = [];

    /// <summary>The cell under the mouse in the last frame; null while the button isn't pressed.</summary>
    Cell? _lastCell;

    /// <summary>Whether the mouse has left the pressed cell, so that the press is no click, even if the mouse comes back.</summary>
    bool _hasLeft;

    /// <summary>How far the wheel has been turned over a block since its number last changed.</summary>
    float _turned;

    /// <summary>Raised when the mouse is released after using a tool, and when the wheel has changed a block.</summary>
    public event Action? Done;

    /// <summary>
    /// Raised when a press wasn't meant for the tool: the system cancels it, a second finger joins it, or the window is minimised. The
    /// handler has to undo what has changed since the press.
    /// </summary>
    public event Action? Cancelled;

    public EditorTool Tool { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The number of the colour to paint with.</summary>
    public int Region { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The side length of the square brush, in cells.</summary>
    public int BrushSize { get; set => Redrawing.Set(ref field, value); } = 1;

    public bool IsBrush => Tool is EditorTool.Paint or EditorTool.Erase;

    /// <summary>The cell under the mouse. Null if the mouse isn't over the board, unless a tool is being used.</summary>
    public Cell? Under { get; private set => Redrawing.Set(ref field, value); }

    /// <summary>The cells of the arrow being drawn, beginning with the tail.</summary>
    public IReadOnlyList<Cell> Drawn => _drawn;

    /// <summary>The cell where the drag began, and its distance to the mouse; null if nothing is being dragged.</summary>
    public (Cell From, Cell Offset)? Moved { get; private set => Redrawing.Set(ref field, value); }

    /// <summary>Returns the brush's lower left cell when its middle is on this cell.</summary>
    public Cell BrushCorner(Cell middle) => middle - new Cell((BrushSize - 1) / 2, (BrushSize - 1) / 2);

    /// <summary>
    /// Cancels the drag in progress: no arrow is added or moved, and <see cref="Done"/> isn't raised when the mouse is released.
    /// </summary>
    public void LetGo()
    {
        _drawn.Clear();
        (_lastCell, Moved) = (null, null);
        Redrawing.Request();
    }

    protected override void OnFrame()
    {
        var pointer = App.Current.Pointer;
        // The mouse may have moved since it was pressed or released, even within this frame.
        foreach (var happened in pointer.BoardEvents)
            if (happened.Kind == InputKind.Press)
                Begin(board.CellAt(happened.Position));
            else if (happened.IsCancelled)
                Cancel();
            else if (_lastCell != null)
            {
                Follow(board.CellAt(happened.Position));
                End();
            }
        // Two fingers zoom the board.
        if (App.Current.Input.Touches.Count > 1)
            Cancel();
        var cell = board.CellAt(pointer.Position);
        if (_lastCell != null)
            Follow(cell);
        Under = _lastCell != null || board.IsOnBoard(cell) && !pointer.IsOverInterface(pointer.Position) ? cell : null;
        TurnBlock(App.Current.Input.Wheel);
    }

    protected override void OnDisabled() => LetGo();

    void Cancel()
    {
        if (_lastCell == null)
            return;
        LetGo();
        Cancelled.Raise(this);
    }

    void Begin(Cell cell)
    {
        (_lastCell, _hasLeft) = (cell, false);
        if (IsBrush)
            Brush(cell);
        else if (board.IsTaken(cell))
            Moved = (cell, Cell.Zero);
        else if (Tool == EditorTool.Arrow && board.IsOnBoard(cell))
            _drawn.Add(cell);
        else if (board.IsOnBoard(cell))
        {
            var feature = NewFeature(Tool);
            board.PutFeature(cell, feature.FeatureType, feature.FeatureData);
        }
    }

    /// <summary>
    /// Applies the tool to every cell from the last position of the mouse to this one, so that fast movements leave no gaps.
    /// </summary>
    void Follow(Cell to)
    {
        if (_lastCell is not { } at || at == to)
            return;
        if (Moved is { } moved)
            Moved = moved with { Offset = to - moved.From };
        while (at != to)
        {
            var offset = to - at;
            at += Math.Abs(offset.X) >= Math.Abs(offset.Y) ? new(Math.Sign(offset.X), 0) : new Cell(0, Math.Sign(offset.Y));
            if (IsBrush)
                Brush(at);
            else if (_drawn.Count > 0)
                Draw(at);
        }
        (_lastCell, _hasLeft) = (to, true);
        Redrawing.Request();
    }

    void End()
    {
        if (_drawn.Count > 1)
            board.AddArrow([.. _drawn.AsEnumerable().Reverse()], Region);
        if (Moved is { From: var from, Offset: var offset })
        {
            if (offset != Cell.Zero)
                board.TryMove(from, offset);
            else if (!_hasLeft && board.FindFeature(from) is { } feature)
                board.PutFeature(from, feature.FeatureType, Next(feature));
        }
        LetGo();
        Done.Raise(this);
    }

    /// <summary>
    /// Changes the number of the block under the mouse if that is the selected tool. Otherwise the wheel zooms the board.
    /// </summary>
    void TurnBlock(float wheel)
    {
        var block = Tool == EditorTool.Block && Under is { } cell && board.FindFeature(cell) is { } feature && feature.IsBlock() ? feature : null;
        board.TakesZoom = block == null;
        _turned = block == null ? 0 : _turned + wheel;
        // A touchpad turns by fractions.
        var steps = (int)_turned;
        if (block == null || steps == 0)
            return;
        _turned -= steps;
        board.PutFeature(Under!.Value, LevelFeatureType.Block, Block(Math.Max(1, block.GetCount() + steps)));
        Done.Raise(this);
    }

    void Brush(Cell middle)
    {
        var corner = BrushCorner(middle);
        var cells = Enumerable.Range(0, BrushSize * BrushSize)
            .Select(number => corner + new Cell(number % BrushSize, number / BrushSize))
            .Where(board.IsOnBoard);
        if (Tool == EditorTool.Paint)
            board.Paint(cells, Region);
        else
            board.Erase(cells);
    }

    /// <summary>Adds the cell to the arrow being drawn. Moving back to the cell before removes the last one.</summary>
    void Draw(Cell cell)
    {
        if (_drawn.Count > 1 && _drawn[^2] == cell)
            _drawn.RemoveAt(_drawn.Count - 1);
        else if (board.IsOnBoard(cell) && !board.IsTaken(cell) && !_drawn.Contains(cell) && IsBeside(_drawn[^1], cell))
            _drawn.Add(cell);
    }

    static bool IsBeside(Cell a, Cell b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y) == 1;

    static LevelFeatureDto NewFeature(EditorTool tool) => tool switch
    {
        EditorTool.Block => new() { FeatureType = LevelFeatureType.Block, FeatureData = Block(DefaultBlockLives) },
        EditorTool.Blade => new() { FeatureType = LevelFeatureType.Blade },
        EditorTool.Pipe => new() { FeatureType = LevelFeatureType.Pipe, FeatureData = new PipeFeatureData() },
        EditorTool.Paint or EditorTool.Erase or EditorTool.Arrow => throw new ArgumentOutOfRangeException(nameof(tool), tool, "It makes no feature"),
    };

    /// <summary>Returns the feature's data after a click: a block needs one arrow more, a pipe is turned by 90 degrees.</summary>
    static object? Next(LevelFeatureDto feature) => feature.FeatureType switch
    {
        LevelFeatureType.Block => Block(feature.GetCount() + 1),
        LevelFeatureType.Pipe => Turned(feature.ParseData<PipeFeatureData>()),
        LevelFeatureType.Blade or LevelFeatureType.None => feature.FeatureData,
    };

    static BlockFeatureData Block(int lives) => new() { Value = lives, CurrentValue = lives };

    static PipeFeatureData Turned(PipeFeatureData pipe) => new() { RotationType = (PipeFeatureData.Type)(((int)pipe.RotationType + 90) % 360) };
}
