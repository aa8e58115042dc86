using Engine;
using Engine.Interface;

namespace Look;

/// <summary>
/// Arranges a component for the shape of the window, at once and whenever the window is resized. In a wide window the controls
/// are on both sides of the board, which gets the whole height; otherwise they are above and below it.
/// </summary>
/// <param name="arrange">Arranges the component. The argument is whether the window is wide.</param>
public sealed class WindowShape(Action<bool> arrange) : Component
{
    /// <summary>The minimum ratio of width to height of a wide window.</summary>
    const float MinAspectRatio = 1.2f;

    /// <summary>
    /// The largest width of the stage, in canvas units. In wider windows, the controls don't move further away from the board.
    /// </summary>
    const float MaxWidth = 3200;

    /// <summary>The width of the room for the controls on each side of the board, in canvas units.</summary>
    const float SideWidth = 540;

    public static bool IsWide => Display.Width >= MinAspectRatio * Display.Height;

    /// <summary>The place of the board together with all its controls.</summary>
    public static Place Stage => IsWide ? Place.Fill(left: Inset, right: Inset) : Place.Column();

    public static float StageWidth => IsWide ? MathF.Min(Display.Width / Canvas.PixelsPerUnit, MaxWidth) : Canvas.DesignWidth;

    /// <summary>The distance between either side of a wide window and the board, in canvas units.</summary>
    public static float BesideBoard => Inset + SideWidth;

    static float Inset => MathF.Max(Display.Width / Canvas.PixelsPerUnit - MaxWidth, 0) / 2;

    protected override void OnEnabled()
    {
        Display.Resized += Arrange;
        Arrange();
    }

    protected override void OnDisabled() => Display.Resized -= Arrange;

    void Arrange() => arrange(IsWide);
}
