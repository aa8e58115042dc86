using Engine;
using Engine.Interface;

namespace Look;

/// <summary>
/// Fills its parent, and shows its content in the same size in every window, as desktop programs do. The game's own screens
/// grow with the window.
/// </summary>
public sealed class DeskArea : UiComponent
{
    /// <summary>Pixels per unit on a display of usual density.</summary>
    const float PixelsPerUnit = 0.4f;

    const float UsualDpi = 96;

    /// <summary>In a window with room for fewer units than this, everything shrinks.</summary>
    public float LeastWidth { get; init; } = 800;

    /// <inheritdoc cref="LeastWidth"/>
    public float LeastHeight { get; init; }

    /// <summary>How wide the window is, in units of this area.</summary>
    public float Width => Display.Width / Scale;

    float Scale => MathF.Min(
        PixelsPerUnit * (Display.Dpi > 0 ? Display.Dpi / UsualDpi : 1),
        MathF.Min(Display.Width / LeastWidth, Display.Height / LeastHeight));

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
