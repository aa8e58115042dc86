using Engine;
using Gameplay.LevelFeature;

namespace Gameplay.Level.Revedo;

/// <summary>An arrow of a level: the cells that it lies on, and what has become of it. It lies on two cells at least.</summary>
public sealed class Arrow(
    IVuzuroVoriviveru? controller, ILevelFeatureController? featureController,
    bool collected = false, bool clicked = false, ColorType colorType = ColorType.Random, int colorIndex = 0, bool isPreviewMode = false) : IDisposable
{
    readonly List<Cell> _tiles = [];

    public enum Direction { UP, DOWN, LEFT, RIGHT }

    /// <summary>All its cells are known. An arrow that has left the board already never raises it.</summary>
    public event Action<Arrow>? onInitializeComplete;

    /// <summary>It was tapped, or a booster takes it away. The board listens before the arrow's view does.</summary>
    public event Action<ArrowPath>? OnInteraction;

    /// <summary>Its view has ended.</summary>
    public event Action<Arrow>? onRemove;

    /// <summary>Its cells, the head first.</summary>
    public IReadOnlyList<Cell> Tiles => _tiles;

    public Cell Start => _tiles[0];

    /// <summary>The board that it lies on.</summary>
    public IVuzuroVoriviveru? controller { get; private set; } = controller;

    public ILevelFeatureController? featureController { get; private set; } = featureController;

    /// <summary>It has left the board, or is about to.</summary>
    public bool Collected { get; private set; } = collected;

    /// <summary>It was tapped while its way was blocked.</summary>
    public bool Clicked { get; private set; } = clicked;

    public bool Disposed { get; private set; }

    /// <summary>The level's own colour for it; clear when there is none.</summary>
    public Color color { get; set; }

    public ColorType colorType { get; } = colorType;
    public int colorIndex { get; } = colorIndex;

    public DestroyReason DestroyReason { get; private set; }

    /// <summary>It lies on the small board that shows what a feature does.</summary>
    public bool IsPreviewMode { get; } = isPreviewMode;

    /// <summary>Where it points, and flies.</summary>
    public Direction direction => GetDirection(_tiles[1], _tiles[0]);

    public Direction HeadDirection => direction;

    public Direction TailDirection => GetDirection(_tiles[^2], _tiles[^1]);

    public bool CanShrink => _tiles.Count > 2;

    /// <summary>The direction of a step to a neighbour.</summary>
    public static Direction GetDirection(int dx, int dy) => (dx, dy) switch
    {
        (1, 0) => Direction.RIGHT,
        (-1, 0) => Direction.LEFT,
        (0, 1) => Direction.UP,
        (0, -1) => Direction.DOWN,
        _ => throw new ArgumentException($"Invalid direction delta ({dx},{dy}). Expected unit step."),
    };

    /// <summary>The direction between two cells of a row or a column, however far apart.</summary>
    public static Direction GetDirection(Cell from, Cell to) => GetDirection(Math.Sign(to.X - from.X), Math.Sign(to.Y - from.Y));

    /// <summary>The step to the neighbour in this direction.</summary>
    public static Cell GetVector2IntDirection(Direction dir) => dir switch
    {
        Direction.UP => new(0, 1),
        Direction.DOWN => new(0, -1),
        Direction.LEFT => new(-1, 0),
        Direction.RIGHT => new(1, 0),
        _ => throw new ArgumentOutOfRangeException(nameof(dir), dir, null),
    };

    /// <summary>The cell to point at when the arrow is meant.</summary>
    public static Cell GetCenterArrow(Arrow arrow) => arrow._tiles[arrow._tiles.Count / 2];

    /// <summary>Makes the arrow longer at its tail; the first cell is the head.</summary>
    public Arrow AddTile(Cell tile)
    {
        _tiles.Add(tile);
        return this;
    }

    public void Build()
    {
        if (!Collected)
            onInitializeComplete?.Invoke(this);
    }

    public void DropHead()
    {
        if (CanShrink)
            _tiles.RemoveAt(0);
    }

    public void DropTail()
    {
        if (CanShrink)
            _tiles.RemoveAt(_tiles.Count - 1);
    }

    /// <summary>The player taps it. What a booster takes away goes even when its way is blocked.</summary>
    public void OnClick()
    {
        if (Disposed || Collected)
            return;
        var path = ArrowPathBuilder.Build(this);
        Interact(path, leaves: !path.Locked || DestroyReason != DestroyReason.Click);
    }

    /// <summary>The same with a path that is known already.</summary>
    public void CallOnInteraction(ArrowPath path)
    {
        if (!Disposed && !Collected)
            Interact(path, leaves: !path.Locked);
    }

    public void OnRemove() => onRemove?.Invoke(this);

    public void SetDestroyReason(DestroyReason reason) => DestroyReason = reason;

    public void Editor_SetCollected()
    {
        Collected = true;
        OnInteraction?.Invoke(new ArrowPath(this));
    }

    public void Editor_ResetCollected() => Collected = false;

    public void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        (onInitializeComplete, OnInteraction, onRemove) = (null, null, null);
        _tiles.Clear();
        (controller, featureController) = (null, null);
    }

    // Whoever hears of it finds the arrow as it is from now on.
    void Interact(ArrowPath path, bool leaves)
    {
        if (leaves)
            Collected = true;
        else
            Clicked = true;
        // The tap may end the level and begin the next one: those who haven't heard of it yet have a new arrow then.
        foreach (var listener in Delegate.EnumerateInvocationList(OnInteraction))
            if (!Disposed)
                listener(path);
    }
}

/// <summary>What takes an arrow off the board: a tap, which costs a move, or one of two boosters, for which its way needn't be free.</summary>
public enum DestroyReason { Click, Hammer, Magnet }
