namespace Tools.Common;

/// <summary>Which kind of thing an object of the scene is, for cameras and hit tests.</summary>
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

/// <summary>The layers as bits, to ask for several at once.</summary>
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

/// <summary>Ground that can be walked on or not.</summary>
public static class NavMeshArea
{
    public const int Walkable = 0;
    public const int NonWalkable = 1;
}

/// <inheritdoc cref="NavMeshArea"/>
public static class NavMeshAreaMask
{
    public const int Walkable = 1 << NavMeshArea.Walkable;
    public const int NonWalkable = 1 << NavMeshArea.NonWalkable;
}
