using Engine;
using Engine.Assets;
using Engine.Drawing;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Look;

namespace LevelEditor;

/// <summary>A cell of the field that can be painted. Its colour is that of its region.</summary>
public sealed class EditorDot : Component
{
    const float CellSize = 0.94f, CellCorner = 0.2f, CellOpacity = 0.19f, CellDepth = 0.1f;

    VuzuroVoriviveru? _vuzuroVoriviveru;

    public Cell tile { get; private set; }

    /// <summary>The number of the cell's colour; null if it isn't painted.</summary>
    public int? Region { get; private set; }

    public Color Color { get; private set; } = Theme.Dot.Now;

    /// <summary>Whether an arrow covers the cell. This hides the dot, but not the paint around it.</summary>
    public bool IsCovered
    {
        get;
        set
        {
            field = value;
            ColorDot();
        }
    }

    public void SetController(Cell tile, VuzuroVoriviveru vuzuroVoriviveru) => (this.tile, _vuzuroVoriviveru) = (tile, vuzuroVoriviveru);

    /// <summary>Paints the cell. <see cref="ColorType.Random"/> removes the paint.</summary>
    public void UpdateColor(ColorType colorType, int index)
    {
        if (colorType == ColorType.Random)
            _vuzuroVoriviveru?.TryRemoveDotData(tile);
        else
            _vuzuroVoriviveru?.TryAddDotData(tile, index);
        Show(colorType == ColorType.Random ? null : index);
    }

    /// <summary>Updates the cell's look without changing the level.</summary>
    public void Show(int? region)
    {
        Region = region;
        Color = region is { } index ? ColorsConfig.Instance.GetColorByIndex(index, Theme.IsDark) : Theme.Dot.Now;
        // The dot's child is the paint around it.
        Object.Children[0].Get<SpriteRenderer>()!.Color = Color.WithAlpha(region == null ? 0 : CellOpacity);
        ColorDot();
    }

    void ColorDot() => Object.Get<SpriteRenderer>()!.Color = IsCovered ? Color.Clear : Color;

    /// <summary>Creates the pictures of a cell. <see cref="FieldController"/> adds the <see cref="EditorDot"/> to them.</summary>
    [Template("Editor/Dot.prefab")]
    static SpriteRenderer Make()
    {
        var dot = new SpriteRenderer { Shape = Shape.Circle(ArrowShapes.DotRadius), Color = Theme.Dot.Now, SortingOrder = BoardLayers.Dot };
        dot.Transform.LocalEuler = new(90, 0, 0);
        var cell = new SpriteRenderer { Shape = Shape.Rectangle(CellSize, CellSize, CellCorner), Color = Color.Clear, SortingOrder = BoardLayers.Dot };
        cell.Transform.LocalPosition = new(0, 0, CellDepth);
        dot.Object.Add(cell.Object);
        return dot;
    }
}
