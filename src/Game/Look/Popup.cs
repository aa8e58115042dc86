using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The window of a popup, in the middle of the screen and in front of a <see cref="Scrim"/>. What lies in it is measured from
/// its upper left corner.
/// </summary>
public sealed class Popup : Graphic, ISurfaced
{
    /// <summary>The window's width, and how far from its edges its content begins.</summary>
    public static readonly float Width = DesignToken.At("component.popup.width"), Padding = DesignToken.At("component.popup.padding");

    static readonly float Radius = DesignToken.At("radius.popup");

    public Popup(float height)
    {
        Place = Place.Centre(Width, height);
        Object.Add(Group);
    }

    public CanvasGroup Group { get; } = new();

    public Surface Surface => Surface.Panel;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var window = SKRect.Create(size);
        SoftShadow.Popup.Draw(canvas, window, Radius);
        canvas.FillRounded(window, Radius, Surface.Color.Now);
        canvas.DrawPanelLight(window, Radius);
    }
}
