using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace LevelEditor;

/// <summary>The board being edited. All of its cells can be painted. Arrows take the colour of the paint below them.</summary>
public sealed partial class EditorBoard : Component
{
    /// <summary>The margin around the board, in cells.</summary>
    const float Margin = 0.7f;

    /// <summary>The part of the interface in which the board is centred.</summary>
    SceneObject? _area;

    /// <summary>The size of the board, in cells.</summary>
    public Cell Size => _field.size;

    public LevelGenerator Generator => _generator;

    /// <summary>The level in the board's full size, with empty rows and columns at the edges.</summary>
    public LevelDto Draft
    {
        get
        {
            _riruvu.FinalizeField();
            return _serializer.getLevel(flipHorizontal: false, flipVertical: false).Placed(_riruvu.FieldOffset, Size);
        }
    }

    /// <summary>The level's file text, cropped to the arrows and features.</summary>
    public string Text => _loader.SaveLevel();

    /// <summary>Whether the wheel zooms the board.</summary>
    public bool TakesZoom { set => _zoom.TakesInput = value; }

    public int CountArrows() => _riruvu.Revedo.Count;

    public bool IsEmpty => CountArrows() == 0;

    /// <summary>The painted cells without an arrow or a feature.</summary>
    public IReadOnlyList<Cell> BarePaint => [.. Dots.Where(dot => dot.Region != null && !IsTaken(dot.tile)).Select(static dot => dot.tile)];

    /// <summary>The message of the last <see cref="Validate"/>.</summary>
    public string ValidationMessage => _loader.validationMessage;

    IEnumerable<EditorDot> Dots => _field.Object.FindAll<EditorDot>();

    public bool Validate() => _loader.Validate();

    public void Show(LevelDto level)
    {
        var isOfOtherSize = level.GetSize() != Size;
        _loader.levelAsset = new() { jsonString = LevelText.Of(WithPaintBelowArrows(level)) };
        _loader.LoadLevel();
        if (isOfOtherSize)
            ShowWhole();
    }

    /// <summary>Mirrors the level left to right, or top to bottom, within the board.</summary>
    public void Flip(bool horizontal)
    {
        _riruvu.FinalizeField();
        var (offset, size) = (_riruvu.FieldOffset, _riruvu.FieldSize);
        // The empty columns on the right and the empty rows at the top. Mirroring brings them to the left or to the bottom.
        var emptyBeyond = Size - size - offset;
        var mirroredOffset = horizontal ? offset with { X = emptyBeyond.X } : offset with { Y = emptyBeyond.Y };
        var text = horizontal ? _loader.FlipHorizontal() : _loader.FlipVertical();
        Show(SaveUtility.GetLevelDtoFromJson(text)!.Placed(mirroredOffset, Size));
    }

    /// <summary>Paints these cells. If one belongs to an arrow, paints the whole arrow.</summary>
    public void Paint(IEnumerable<Cell> cells, int region)
    {
        foreach (var cell in cells.SelectMany(cell => FindArrow(cell)?.Tiles ?? [cell]).ToHashSet())
            if (DotAt(cell) is { } dot && dot.Region != region)
                dot.UpdateColor(ColorType.Custom, region);
    }

    /// <summary>Removes the arrows, features and paint from these cells.</summary>
    public void Erase(IEnumerable<Cell> cells)
    {
        foreach (var cell in cells)
        {
            if (FindArrow(cell) is { } arrow)
                _riruvu.DropArrow(arrow);
            _features.DropFeature(cell);
            if (DotAt(cell) is { Region: not null } dot)
                // This colour type removes the paint.
                dot.UpdateColor(ColorType.Random, index: 0);
        }
    }

    /// <param name="cells">The arrow's cells, beginning with the head.</param>
    /// <param name="region">The number of the arrow's colour. Null gives it its own colour or, without one, that of its direction.</param>
    /// <param name="ownColor">The arrow's own colour, which only levels made outside of the editor have.</param>
    public void AddArrow(IReadOnlyList<Cell> cells, int? region, Color ownColor = default)
    {
        var arrow = _riruvu.AddArrow(collected: false, clicked: false, region == null ? ColorType.Random : ColorType.Custom, region ?? 0);
        arrow.color = ownColor;
        foreach (var cell in cells)
            arrow.AddTile(cell);
        arrow.Build();
        _riruvu.FinalizeField();
        if (region is { } color)
            Paint(cells, color);
    }

    /// <summary>Puts a feature onto a cell, and removes the one that was there.</summary>
    public void PutFeature(Cell cell, LevelFeatureType type, object? data)
    {
        _features.DropFeature(cell);
        Create().Forget();

        async Task Create()
        {
            var model = new LevelFeatureModel(_features, type, cell);
            model.SetData(data);
            _features.Register(cell, await _features.CreateFeature(model));
        }
    }

    public Arrow? FindArrow(Cell cell) => _riruvu.TryGetArrow(cell, out var arrow, includeCollected: false) ? arrow : null;

    /// <summary>Returns the type and data of the feature on this cell, without its index; null if there is none.</summary>
    public LevelFeatureDto? FindFeature(Cell cell) =>
        _features.TryGetFeature(cell, out var view) ? (view as ILevelFeatureViewCollector)?.Collect(index: 0) : null;

    public bool IsTaken(Cell cell) => FindArrow(cell) != null || _features.TryGetFeature(cell, out _);

    public bool IsOnBoard(Cell cell) => _field.IsInBounds(cell);

    /// <summary>Moves the arrow with its paint, or the feature, on this cell; false if there is no room for it.</summary>
    public bool TryMove(Cell from, Cell offset)
    {
        if (!CanMove(from, offset))
            return false;
        if (FindArrow(from) is { } arrow)
        {
            Cell[] cells = [.. arrow.Tiles];
            var tail = cells[^1];
            // An arrow on cells of several colours has the one below its tail.
            var region = DotAt(tail)!.Region;
            Erase(cells);
            AddArrow([.. cells.Select(cell => cell + offset)], region, arrow.color);
        }
        else if (FindFeature(from) is { } feature)
        {
            _features.DropFeature(from);
            PutFeature(from + offset, feature.FeatureType, feature.FeatureData);
        }
        return true;
    }

    public bool CanMove(Cell from, Cell offset)
    {
        var arrow = FindArrow(from);
        return (arrow?.Tiles ?? [from]).Select(cell => cell + offset)
            .All(cell => IsOnBoard(cell) && (!IsTaken(cell) || arrow != null && FindArrow(cell) == arrow || cell == from));
    }

    public Cell CellAt(Vector2 windowPoint)
    {
        var point = _camera.WindowToWorld(new(windowPoint, 0));
        return new(Maths.Round(point.X), Maths.Round(point.Z));
    }

    /// <summary>Converts a position on the board to window pixels. Whole numbers are the centres of cells.</summary>
    public Vector2 ToWindow(float x, float y)
    {
        var pixel = _camera.WorldToWindow(new(x, 0, y));
        return new(pixel.X, pixel.Y);
    }

    /// <summary>Centres the whole board in this part of the window.</summary>
    public void FitInto(UiComponent area)
    {
        _area = area.Object;
        ShowWhole();
    }

    protected override void OnEnabled() => _riruvu.onFinalize += CoverDots;
    protected override void OnDisabled() => _riruvu.onFinalize -= CoverDots;

    void CoverDots()
    {
        foreach (var dot in Dots)
            dot.IsCovered = FindArrow(dot.tile) != null;
    }

    void ShowWhole()
    {
        if (_area == null)
            return;
        Span<Vector3> corners = stackalloc Vector3[4];
        _area.Rect.GetWorldCorners(corners);
        var (lowerLeft, upperRight) = (corners[0], corners[2]);
        var unit = Canvas.PixelsPerUnit;
        _camera.Covered = new(lowerLeft.X / unit, (Display.Height - upperRight.Y) / unit, (Display.Width - upperRight.X) / unit, lowerLeft.Y / unit);
        // The zoom is half the height of the visible area.
        _zoom.Maximum = MathF.Max(Size.Y / 2f, Size.X / 2f / _camera.Aspect) + Margin;
        _zoom.Target = _camera.Zoom = _zoom.Maximum;
        (_pan.Min, _pan.Max) = (Vector3.Zero, new(Size.X - 1, 0, Size.Y - 1));
        _rig.Position = new((Size.X - 1) / 2f, 0, (Size.Y - 1) / 2f);
    }

    EditorDot? DotAt(Cell cell) => _field.GetDot(cell)?.Get<EditorDot>();

    static LevelDto WithPaintBelowArrows(LevelDto level)
    {
        var paint = level.ArrowPartData.Where(static painted => painted.colorType == ColorType.Custom)
            .DistinctBy(static painted => painted.point).ToDictionary(static painted => painted.point);
        foreach (var arrow in level.Revedo!.Where(static arrow => arrow.colorType == ColorType.Custom))
            foreach (var cell in arrow.GetTiles(level.XSize))
                paint[cell] = new() { point = cell, colorType = ColorType.Custom, colorIndex = arrow.colorIndex };
        level.ArrowPartData = [.. paint.Values];
        return level;
    }
}
