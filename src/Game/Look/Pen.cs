using Engine;
using SkiaSharp;

namespace Look;

/// <summary>Draws the basic shapes of which all screens are made.</summary>
static class Pen
{
    /// <summary>The width and the opacity of the highlight along the upper edge of panels and popups.</summary>
    const float PanelLightWidth = 3, PanelLightOpacity = 0.065f;

    static readonly SKPaint Fill = new() { IsAntialias = true };
    static readonly SKPaint Line = new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    static readonly SKRoundRect Outer = new(), Inner = new();

    extension(SKCanvas canvas)
    {
        public void FillRounded(SKRect rect, float radius, Color color)
        {
            Fill.Color = color;
            canvas.DrawRoundRect(rect, radius, radius, Fill);
        }

        public void FillCircle(float x, float y, float radius, Color color)
        {
            Fill.Color = color;
            canvas.DrawCircle(x, y, radius, Fill);
        }

        public void FillOval(SKRect rect, Color color)
        {
            Fill.Color = color;
            canvas.DrawOval(rect, Fill);
        }

        public void FillPath(SKPath path, Color color)
        {
            Fill.Color = color;
            canvas.DrawPath(path, Fill);
        }

        public void ClipRounded(SKRect rect, float radius)
        {
            Outer.SetRect(rect, radius, radius);
            canvas.ClipRoundRect(Outer, antialias: true);
        }

        /// <summary>Draws a frame around the outside of a rounded rectangle.</summary>
        public void DrawRing(SKRect rect, float radius, float width, Color color)
        {
            Inner.SetRect(rect, radius, radius);
            Outer.SetRect(SKRect.Inflate(rect, width, width), radius + width, radius + width);
            Fill.Color = color;
            canvas.DrawRoundRectDifference(Outer, Inner, Fill);
        }

        /// <summary>Draws a thin highlight along the inside of a rounded rectangle's upper edge.</summary>
        public void DrawTopLight(SKRect rect, float radius, float width, Color color)
        {
            Outer.SetRect(rect, radius, radius);
            Inner.SetRect(rect with { Top = rect.Top + width }, radius, radius);
            Fill.Color = color;
            canvas.DrawRoundRectDifference(Outer, Inner, Fill);
        }

        /// <summary>Draws the highlight along the upper edge of panels and popups. It can't be seen in the light theme.</summary>
        public void DrawPanelLight(SKRect rect, float radius) =>
            canvas.DrawTopLight(rect, radius, PanelLightWidth, Color.White.WithAlpha(PanelLightOpacity));

        /// <summary>Draws a straight line with round ends.</summary>
        public void DrawStroke(float fromX, float fromY, float toX, float toY, float width, Color color)
        {
            (Line.Color, Line.StrokeWidth) = (color, width);
            canvas.DrawLine(fromX, fromY, toX, toY, Line);
        }

        public void DrawLine(SKPath line, float width, Color color)
        {
            (Line.Color, Line.StrokeWidth) = (color, width);
            canvas.DrawPath(line, Line);
        }

        /// <summary>Fills a rounded rectangle with two flat tones, the lighter one in the left half.</summary>
        public void FillSplit(SKRect rect, float radius, Color lighter, Color darker)
        {
            canvas.FillRounded(rect, radius, lighter);
            canvas.FillPart(rect with { Left = rect.MidX }, rect, radius, darker);
        }

        /// <summary>Fills a rounded rectangle with two flat tones, the lighter one in the upper half.</summary>
        public void FillSplitLevel(SKRect rect, float radius, Color lighter, Color darker)
        {
            canvas.FillRounded(rect, radius, lighter);
            canvas.FillPart(rect with { Top = rect.MidY }, rect, radius, darker);
        }

        void FillPart(SKRect part, SKRect rect, float radius, Color color)
        {
            canvas.Save();
            canvas.ClipRect(part, antialias: true);
            canvas.FillRounded(rect, radius, color);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Returns a row of chevrons that point to the right, like the barbs of a feather. Their tips are at the height 0.
    /// </summary>
    public static SKPath MakeBarbs(int count, float length, float halfHeight, float distance)
    {
        using var pen = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            pen.MoveTo(i * distance, -halfHeight);
            pen.LineTo(i * distance + length, 0);
            pen.LineTo(i * distance, halfHeight);
        }
        return pen.Detach();
    }
}
