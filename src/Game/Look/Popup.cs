using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The window of a popup, in the middle of the screen and in front of a <see cref="Scrim"/>. What lies in it is measured from
/// its upper left corner.
/// </summary>
public sealed class Popup : Graphic, ISurfaced, IPreferredSize
{
    /// <summary>Above the first row there is room for the ribbon and the close button.</summary>
    const float RowsTop = 112, RowsSpacing = 40;

    /// <summary>The window's width, and how far from its edges its content begins.</summary>
    public static readonly float Width = DesignToken.At("component.popup.width"), Padding = DesignToken.At("component.popup.padding");

    static readonly float Radius = DesignToken.At("radius.popup");

    VerticalList? _rows;

    /// <param name="height">Without effect on one that gets rows.</param>
    public Popup(float height)
    {
        Place = Place.Centre(Width, height);
        Object.Add(Group);
    }

    public CanvasGroup Group { get; } = new();

    public Surface Surface => Surface.Panel;

    public Vector2 PreferredSize => new(Width, RowsTop + (_rows?.PreferredSize.Y ?? 0) + Padding);

    /// <summary>Puts these below one another, and makes the window as high as they need.</summary>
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
