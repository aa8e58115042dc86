using Engine;
using Engine.Interface;

namespace Look;

/// <summary>
/// Fills its parent, and keeps its content at the same size in every window, as desktop programs do. The game's own screens scale
/// with the window instead.
/// </summary>
public sealed class DeskArea : UiComponent
{
    /// <summary>Pixels per unit on a display of usual density.</summary>
    const float PixelsPerUnit = 0.4f;

    const float DefaultDpi = 96;

    /// <summary>The minimum width of the area, in its own units. In a smaller window the content shrinks.</summary>
    public float MinWidth { get; init; } = 800;

    /// <summary>The minimum height of the area, in its own units; 0 for none. In a smaller window the content shrinks.</summary>
    public float MinHeight { get; init; }

    /// <summary>The width of the window, in units of this area.</summary>
    public float Width => Display.Width / Scale;

    float Scale => MathF.Min(
        PixelsPerUnit * (Display.Dpi > 0 ? Display.Dpi / DefaultDpi : 1),
        // Without a minimum height, the second ratio is infinite and has no effect.
        MathF.Min(Display.Width / MinWidth, Display.Height / MinHeight));

    protected override void OnEnabled()
    {
        Fit();
        Display.Resized += Fit;
    }

    protected override void OnDisabled() => Display.Resized -= Fit;

    void Fit()
    {
        var scale = Scale / Canvas.PixelsPerUnit;
        Place = Place.FillScaled(scale);
        Transform.LocalScale = new(scale);
    }
}
