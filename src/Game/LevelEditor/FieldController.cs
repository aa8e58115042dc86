using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;
using Themes;

namespace LevelEditor;

/// <summary>Creates the field of the editor: a dot for each cell of the board and of a margin around it.</summary>
public sealed class FieldController(string dotTemplate, VuzuroVoriviveru vuzuroVoriviveru) : ItemsController
{
    readonly Dictionary<Cell, SceneObject> _dots = [];

    /// <summary>The width of the margin, in cells.</summary>
    public int outline { get; init; } = 20;

    /// <summary>The size of the board without the margin, in cells.</summary>
    public Cell size { get; private set; }

    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level)
    {
        size = level.GetSize();
        Redraw();
        foreach (var painted in level.ArrowPartData)
            GetDot(painted.point)?.Get<EditorDot>()!.Show(painted.colorIndex);
    }

    public SceneObject? GetDot(Cell cell) => _dots.GetValueOrDefault(cell);

    public bool IsInBounds(Cell cell) =>
        LevelGridUtils.IsInside(cell, new(-outline, -outline), size + new Cell(2 * outline, 2 * outline));

    public void Redraw()
    {
        foreach (var dot in _dots.Values)
            dot.Destroy();
        _dots.Clear();
        for (var x = -outline; x < size.X + outline; x++)
            for (var y = -outline; y < size.Y + outline; y++)
                _dots[new(x, y)] = MakeDot(new(x, y));
    }

    SceneObject MakeDot(Cell tile)
    {
        var dot = App.Current.Catalogue.Make(dotTemplate, Object);
        dot.Add(new EditorDot()).SetController(tile, vuzuroVoriviveru);
        dot.Transform.Position = new(tile.X, 0, tile.Y);
        return dot;
    }
}
