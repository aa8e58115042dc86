using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Monobehaviors;
using Look;

namespace Gameplay.Components.Animations;

/// <summary>
/// A small board that plays by itself as long as it is seen, to show what something does. It stands far from the level's own,
/// in the x-y plane, and a camera of its own shows it here. Its cells are counted from the upper left one; there is one more on
/// either side.
/// </summary>
public class DemoBoard : UiComponent
{
    const int Columns = 9, Rows = 4, ColumnsWithSides = Columns + 2;

    /// <summary>Half the height that is seen, in cells. So there is air above the uppermost arrows.</summary>
    const float Zoom = 2.4f;

    /// <summary>In canvas units.</summary>
    public static readonly Vector2 Size = new(808, 352);

    static readonly Vector3 FarAway = new(-300, 0, -300);

    /// <summary>Row by row.</summary>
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

    /// <summary>Off for one on which nothing keeps to the cells.</summary>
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

    /// <summary>It is active as long as the demonstration is.</summary>
    protected SceneObject Stage { get; } = new("Demonstration") { Active = false };

    /// <summary>Where a cell is on the stage.</summary>
    public static Vector3 PlaceOf(Vector2 cell) => new(cell.X - (Columns - 1) / 2f, (Rows - 1) / 2f - cell.Y, 0);

    /// <summary>The way from the middle of a cell to the edge of the picture.</summary>
    public static float LengthFrom(Vector2 cell, Vector2 way)
    {
        var place = PlaceOf(cell);
        return way.X != 0 ? Zoom * Size.X / Size.Y - way.X * place.X : Zoom + way.Y * place.Y;
    }

    /// <param name="cells">The arrow's ends and bends, from the tail on.</param>
    public SpriteRenderer AddArrow(ThemeColor color, params Vector2[] cells)
    {
        ShowDots(cells, false);
        var (first, last) = (cells.Aggregate(Vector2.Min), cells.Aggregate(Vector2.Max));
        var arrow = new SpriteRenderer
        {
            Picture = new ArrowPicture(color, Array.ConvertAll(cells, cell => cell - first)),
            Size = last - first + Vector2.One,
            SortingOrder = BoardLayers.Arrow,
        };
        return Add(arrow, (first + last) / 2);
    }

    public T Add<T>(T thing, Vector2 cell) where T : Component
    {
        thing.Transform.LocalPosition = PlaceOf(cell);
        Stage.Add(thing.Object);
        return thing;
    }

    public void Play(Clip clip) => Stage.Add(new ClipPlayer { Clips = [clip], PlaysByItself = true });

    /// <summary>Below an arrow they are hidden: beside a bend one would see them.</summary>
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
        dot.Transform.LocalPosition = PlaceOf(cell);
        dot.Object.Add(new BoardColorToggleTheme(Theme.Dot, color => dot.Color = color));
        return dot.Object;
    }
}
