using DynamicDebugMenu.Elements;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace DynamicDebugMenu;

/// <summary>
/// Draws the background of a page's rows: a card for each group between two dividers, and thin lines between its rows.
/// </summary>
sealed class RowGroups : Graphic, ISurfaced
{
    const float Radius = 44, LineWidth = 3, LineOpacity = 0.4f;

    public Surface Surface => Surface.Panel;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var group = SKRect.Empty;
        var lines = new List<float>();
        foreach (var row in Object.Children)
        {
            if (!row.Active || row.Get<DDMElement>() is not { } element)
                continue;
            var top = -row.Rect.OffsetMax.Y;
            var bottom = top + row.Rect.Height;
            if (element is DDMLabel { IsDivider: true })
            {
                DrawGroup(canvas, group, lines);
                group = SKRect.Empty;
                continue;
            }
            if (group.IsEmpty)
                group = new(0, top, size.Width, bottom);
            else
                lines.Add(top);
            group.Bottom = bottom;
        }
        DrawGroup(canvas, group, lines);
    }

    void DrawGroup(SKCanvas canvas, SKRect group, List<float> lines)
    {
        if (!group.IsEmpty)
            canvas.FillRounded(group, Radius, Surface.Color.Now);
        foreach (var y in lines)
            canvas.FillRounded(new(DDMElement.Sides, y - LineWidth / 2, group.Right - DDMElement.Sides, y + LineWidth / 2), 0, Surface.Line.Now.Faded(LineOpacity));
        lines.Clear();
    }
}
