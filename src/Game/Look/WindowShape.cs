using Engine;
using Engine.Interface;

namespace Look;

/// <summary>
/// What belongs to a board stands above it and below, and in a wide window on both sides: then the board gets the whole height.
/// This arranges something for the one or the other, now and whenever the window has another size.
/// </summary>
public sealed class WindowShape(Action<bool> arrange) : Component
{
    /// <summary>From this width on, as a share of the height, the board gains by it.</summary>
    const float LeastWidth = 1.2f;

    /// <summary>In windows that are wider still, nothing moves further away from the board.</summary>
    const float MostWidth = 3200;

    /// <summary>What is beside the board takes this of each side.</summary>
    const float SideWidth = 540;

    public static bool IsWide => Display.Width >= LeastWidth * Display.Height;

    /// <summary>The room for a board and all around it.</summary>
    public static Place Stage => IsWide ? Place.Fill(left: Inset, right: Inset) : Place.Column();

    public static float StageWidth => IsWide ? MathF.Min(Display.Width / Canvas.PixelsPerUnit, MostWidth) : Canvas.DesignWidth;

    /// <summary>From the sides of a wide window to the board.</summary>
    public static float BesideBoard => Inset + SideWidth;

    static float Inset => MathF.Max(Display.Width / Canvas.PixelsPerUnit - MostWidth, 0) / 2;

    protected override void OnEnabled()
    {
        Display.Resized += Arrange;
        Arrange();
    }

    protected override void OnDisabled() => Display.Resized -= Arrange;

    void Arrange() => arrange(IsWide);
}
