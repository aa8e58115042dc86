using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Monobehaviors;
using Look;

namespace Gameplay.Components.Animations;

/// <summary>
/// A small board in the user interface whose looping animation shows what a booster does. Its objects are placed in the x-y
/// plane, far from the level's board, and a camera of its own renders them into an image. Cells are counted from the upper left
/// one; there is one more column on either side.
/// </summary>
public class DemoBoard : UiComponent
{
    const int Columns = 9, Rows = 4, ColumnsWithSides = Columns + 2;

    /// <summary>
    /// Half the height of the camera's view, in cells. It leaves a margin above and below the <see cref="Rows"/>.
    /// </summary>
    const float Zoom = 2.4f;

    /// <summary>The size of the image, in canvas units.</summary>
    public static readonly Vector2 Size = new(808, 352);

    static readonly Vector3 FarAway = new(-300, 0, -300);

    /// <summary>The dots of the grid, row by row. Each row begins with column -1.</summary>
    readonly SceneObject[] _dots = [.. Enumerable.Range(0, ColumnsWithSides * Rows).Select(static i => MakeDot(new(i % ColumnsWithSides - 1, i / ColumnsWithSides)))];

    readonly Image _sceneTarget = new();
    readonly Camera _camera = new() { Background = Color.Clear, Zoom = Zoom };
    CameraPicture? _renderTarget;

    public DemoBoard()
    {
        Place = Place.Centre(Size);
        Add(_sceneTarget);
        Stage.Transform.Position = FarAway;
        Stage.Add(_camera.Object);
        foreach (var dot in _dots)
            Stage.Add(dot);
    }

    /// <summary>Whether the grid has dots; false for arrows that don't keep to the cells.</summary>
    public bool HasDots
    {
        get;
        init
        {
            field = value;
            foreach (var dot in _dots)
                dot.Active = value;
        }
    } = true;

    /// <summary>The root of the demonstration's objects, active only while this component is enabled.</summary>
    protected SceneObject Stage { get; } = new("Demonstration") { Active = false };

    /// <summary>Returns a cell's position relative to <see cref="Stage"/>.</summary>
    public static Vector3 PositionOf(Vector2 cell) => new(cell.X - (Columns - 1) / 2f, (Rows - 1) / 2f - cell.Y, 0);

    /// <summary>Returns the distance from the middle of a cell to the edge of the image in this direction, in cells.</summary>
    public static float LengthFrom(Vector2 cell, Vector2 direction)
    {
        var position = PositionOf(cell);
        // Directions count rows downwards, but positions have their y axis upwards.
        var up = -direction.Y;
        return direction.X != 0 ? Zoom * Size.X / Size.Y - direction.X * position.X : Zoom - up * position.Y;
    }

    /// <param name="cells">The cells of the arrow's ends and bends, from the tail to the head.</param>
    public SpriteRenderer AddArrow(ThemeColor color, params Vector2[] cells)
    {
        ShowDots(cells, visible: false);
        var (upperLeft, lowerRight) = (cells.Aggregate(Vector2.Min), cells.Aggregate(Vector2.Max));
        var arrow = new SpriteRenderer
        {
            Picture = new ArrowPicture(color, Array.ConvertAll(cells, cell => cell - upperLeft)),
            Size = lowerRight - upperLeft + Vector2.One,
            SortingOrder = BoardLayers.Arrow,
        };
        return Add(arrow, (upperLeft + lowerRight) / 2);
    }

    public T Add<T>(T component, Vector2 cell) where T : Component
    {
        component.Transform.LocalPosition = PositionOf(cell);
        Stage.Add(component.Object);
        return component;
    }

    public void Play(Clip clip) => Stage.Add(new ClipPlayer { Clips = [clip], PlaysByItself = true });

    /// <summary>
    /// Shows or hides the dots on these cells. Dots below an arrow are hidden, as they would show beside its bends.
    /// </summary>
    public void ShowDots(IEnumerable<Vector2> cells, bool visible)
    {
        if (!HasDots)
            return;
        foreach (var cell in cells)
            DotOn(cell).Active = visible;
    }

    protected SceneObject DotOn(Vector2 cell) => _dots[(int)cell.Y * ColumnsWithSides + (int)cell.X + 1];

    protected override void OnCreated() => App.Current.World.Add(Stage);

    protected override void OnEnabled()
    {
        _camera.Target = _renderTarget = new((int)Size.X, (int)Size.Y);
        _sceneTarget.Picture = _renderTarget;
        Stage.Active = true;
    }

    protected override void OnDisabled()
    {
        Stage.Active = false;
        _renderTarget?.Dispose();
    }

    protected override void OnDestroyed() => Stage.Destroy();

    static SceneObject MakeDot(Vector2 cell)
    {
        var dot = new SpriteRenderer { Shape = Shape.Circle(ArrowShapes.DotRadius), SortingOrder = BoardLayers.Dot };
        dot.Transform.LocalPosition = PositionOf(cell);
        dot.Object.Add(new BoardColorToggleTheme(Theme.Dot, color => dot.Color = color));
        return dot.Object;
    }
}
