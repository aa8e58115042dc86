using Engine;
using Gameplay.LevelFeature;

namespace Gameplay.Level.Revedo;

/// <summary>An arrow of a level: its cells, of which there are at least two, and its state.</summary>
public sealed class Arrow(
    IVuzuroVoriviveru? controller, ILevelFeatureController? featureController,
    bool collected = false, bool clicked = false, ColorType colorType = ColorType.Random, int colorIndex = 0, bool isPreviewMode = false) : IDisposable
{
    readonly List<Cell> _tiles = [];

    public enum Direction { UP, DOWN, LEFT, RIGHT }

    /// <summary>Raised when all cells have been added. An arrow that has already left the board doesn't raise it.</summary>
    public event Action<Arrow>? onInitializeComplete;

    /// <summary>
    /// Raised when the arrow is tapped or a booster removes it. The board handles it before the arrow's view does.
    /// </summary>
    public event Action<ArrowPath>? OnInteraction;

    /// <summary>Raised when the arrow has flown off and its view can be released.</summary>
    public event Action<Arrow>? onRemove;

    /// <summary>The arrow's cells, from the head to the tail.</summary>
    public IReadOnlyList<Cell> Tiles => _tiles;

    public Cell Start => _tiles[0];

    /// <summary>The board on which the arrow lies.</summary>
    public IVuzuroVoriviveru? controller { get; private set; } = controller;

    public ILevelFeatureController? featureController { get; private set; } = featureController;

    /// <summary>Whether the arrow has left the board or is leaving it.</summary>
    public bool Collected { get; private set; } = collected;

    /// <summary>Whether the arrow was tapped while it was blocked.</summary>
    public bool Clicked { get; private set; } = clicked;

    public bool Disposed { get; private set; }

    /// <summary>The colour that the level itself gives this arrow; transparent if there is none.</summary>
    public Color color { get; set; }

    public ColorType colorType { get; } = colorType;
    public int colorIndex { get; } = colorIndex;

    public DestroyReason DestroyReason { get; private set; }

    /// <summary>Whether the arrow is part of a feature's preview, not of the level.</summary>
    public bool IsPreviewMode { get; } = isPreviewMode;

    /// <summary>The direction in which the arrow points and flies.</summary>
    public Direction direction => GetDirection(_tiles[1], _tiles[0]);

    /// <summary>The <see cref="direction"/> under the name that matches <see cref="TailDirection"/>.</summary>
    public Direction HeadDirection => direction;

    /// <summary>The direction in which the tail points, away from the arrow.</summary>
    public Direction TailDirection => GetDirection(_tiles[^2], _tiles[^1]);

    /// <summary>Whether a cell can be removed, as an arrow needs two.</summary>
    public bool CanShrink => _tiles.Count > 2;

    /// <summary>Returns the direction of a step to a neighbouring cell.</summary>
    public static Direction GetDirection(int dx, int dy) => (dx, dy) switch
    {
        (1, 0) => Direction.RIGHT,
        (-1, 0) => Direction.LEFT,
        (0, 1) => Direction.UP,
        (0, -1) => Direction.DOWN,
        _ => throw new ArgumentException($"Invalid direction delta ({dx},{dy}). Expected unit step."),
    };

    /// <summary>Returns the direction from one cell to another in the same row or column, however far apart they are.</summary>
    public static Direction GetDirection(Cell from, Cell to) => GetDirection(Math.Sign(to.X - from.X), Math.Sign(to.Y - from.Y));

    /// <summary>Returns the step to the neighbouring cell in this direction.</summary>
    public static Cell GetVector2IntDirection(Direction dir) => dir switch
    {
        Direction.UP => new(0, 1),
        Direction.DOWN => new(0, -1),
        Direction.LEFT => new(-1, 0),
        Direction.RIGHT => new(1, 0),
        _ => throw new ArgumentOutOfRangeException(nameof(dir), dir, null),
    };

    /// <summary>Returns the middle one of the arrow's cells.</summary>
    public static Cell GetCenterArrow(Arrow arrow) => arrow._tiles[arrow._tiles.Count / 2];

    /// <summary>Adds a cell at the arrow's tail. The first cell added is the head.</summary>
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

    /// <summary>Removes the first cell if two others remain. The game itself doesn't use this.</summary>
    public void DropHead()
    {
        if (CanShrink)
            _tiles.RemoveAt(0);
    }

    /// <summary>Removes the last cell if two others remain. The game itself doesn't use this.</summary>
    public void DropTail()
    {
        if (CanShrink)
            _tiles.RemoveAt(_tiles.Count - 1);
    }

    /// <summary>Lets the arrow leave if its path is free or a booster removes it, and marks it as blocked otherwise.</summary>
    public void OnClick()
    {
        if (Disposed || Collected)
            return;
        var path = ArrowPathBuilder.Build(this);
        Interact(path, leaves: !path.Locked || DestroyReason != DestroyReason.Click);
    }

    /// <summary>
    /// Does the same as <see cref="OnClick"/> with a path that the caller has built, as the preview of a feature does. The path
    /// alone decides, as boosters can't be used there.
    /// </summary>
    public void CallOnInteraction(ArrowPath path)
    {
        if (!Disposed && !Collected)
            Interact(path, leaves: !path.Locked);
    }

    public void OnRemove() => onRemove?.Invoke(this);

    public void SetDestroyReason(DestroyReason reason) => DestroyReason = reason;

    /// <summary>Removes the arrow without a path, for tools that edit levels. The game itself doesn't use this.</summary>
    public void Editor_SetCollected()
    {
        Collected = true;
        OnInteraction?.Invoke(new ArrowPath(this));
    }

    /// <summary>Reverses <see cref="Editor_SetCollected"/>.</summary>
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

    // The state is set first, so that handlers see the new one.
    void Interact(ArrowPath path, bool leaves)
    {
        if (leaves)
            Collected = true;
        else
            Clicked = true;
        // A handler may end the level, which disposes the arrow. The remaining handlers must not run then: their views may
        // already show another arrow.
        foreach (var listener in Delegate.EnumerateInvocationList(OnInteraction))
            if (!Disposed)
                listener(path);
    }
}

/// <summary>What removes an arrow: a tap, which costs a move, or one of two boosters, which also remove blocked arrows.</summary>
public enum DestroyReason { Click, Hammer, Magnet }
