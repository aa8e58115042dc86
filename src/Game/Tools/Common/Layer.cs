namespace Tools.Common;

/// <summary>
/// The layers of scene objects, by which hit tests can select them. The game itself only uses the first and that of the interface:
/// it has no figures, walls or doors.
/// </summary>
public static class Layer
{
    public const int Default = 0;
    public const int Input = 3;
    public const int Ui = 5;
    public const int Figure = 6;
    public const int Wall = 7;
    public const int Door = 8;
    public const int DoubleFigure = 9;
    public const int Mask = 10;
    public const int Fx = 11;
    public const int Outline = 12;
    public const int AboveOutline = 13;
}

/// <summary>The layers as bit masks, which can be combined. The game doesn't use them yet.</summary>
public static class LayerMasks
{
    public const int Default = 1 << Layer.Default;
    public const int Input = 1 << Layer.Input;
    public const int Ui = 1 << Layer.Ui;
    public const int Figure = 1 << Layer.Figure;
    public const int Wall = 1 << Layer.Wall;
    public const int Door = 1 << Layer.Door;
    public const int DoubleFigure = 1 << Layer.DoubleFigure;
    public const int Mask = 1 << Layer.Mask;
    public const int Fx = 1 << Layer.Fx;
    public const int GamplayObjects = Figure | Wall | Door;
}

/// <summary>The areas for path finding, which the game doesn't have yet.</summary>
public static class NavMeshArea
{
    public const int Walkable = 0;
    public const int NonWalkable = 1;
}

/// <summary>The areas for path finding as bit masks, which can be combined. The game doesn't use them yet.</summary>
public static class NavMeshAreaMask
{
    public const int Walkable = 1 << NavMeshArea.Walkable;
    public const int NonWalkable = 1 << NavMeshArea.NonWalkable;
}
