using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The window of a popup, in the middle of the screen and in front of a <see cref="Scrim"/>. Places in it are measured from its
/// upper left corner.
/// </summary>
public sealed class Popup : Graphic, ISurfaced, IPreferredSize
{
    /// <summary>
    /// The distance from the upper edge to the first row, which leaves room for the ribbon and the close button, and that between
    /// the rows.
    /// </summary>
    const float RowsTop = 112, RowsSpacing = 40;

    /// <summary>The width of the window, and the distance between its edges and its content.</summary>
    public static readonly float Width = DesignToken.At("component.popup.width"), Padding = DesignToken.At("component.popup.padding");

    static readonly float Radius = DesignToken.At("radius.popup");

    VerticalList? _rows;

    /// <param name="height">The height of the window. <see cref="AddRows"/> replaces it.</param>
    public Popup(float height)
    {
        Place = Place.Centre(Width, height);
        Object.Add(Group);
    }

    public CanvasGroup Group { get; } = new();

    public Surface Surface => Surface.Panel;

    public Vector2 PreferredSize => new(Width, RowsTop + (_rows?.PreferredSize.Y ?? 0) + Padding);

    /// <summary>Arranges the rows from top to bottom, and fits the height of the window to them.</summary>
    public void AddRows(UiComponent[] rows)
    {
        Add(_rows = new() { Place = Place.TopBar(0, RowsTop, sides: Padding), Spacing = RowsSpacing, With = [new ContentFitter()], Children = rows });
        Object.Add(new ContentFitter());
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var window = SKRect.Create(size);
        SoftShadow.Popup.Draw(canvas, window, Radius);
        canvas.FillRounded(window, Radius, Surface.Color.Now);
        canvas.DrawPanelLight(window, Radius);
    }
}
