using Engine;
using SkiaSharp;

namespace Look;

/// <summary>The few shapes of which everything on the screens is drawn.</summary>
static class Pen
{
    /// <summary>The light along the upper edge of what floats; on a light theme it can't be seen.</summary>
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

        /// <summary>A frame around the outside of a rounded rectangle.</summary>
        public void DrawRing(SKRect rect, float radius, float width, Color color)
        {
            Inner.SetRect(rect, radius, radius);
            Outer.SetRect(SKRect.Inflate(rect, width, width), radius + width, radius + width);
            Fill.Color = color;
            canvas.DrawRoundRectDifference(Outer, Inner, Fill);
        }

        /// <summary>A thin line of light along the inside of the upper edge.</summary>
        public void DrawTopLight(SKRect rect, float radius, float width, Color color)
        {
            Outer.SetRect(rect, radius, radius);
            Inner.SetRect(rect with { Top = rect.Top + width }, radius, radius);
            Fill.Color = color;
            canvas.DrawRoundRectDifference(Outer, Inner, Fill);
        }

        /// <inheritdoc cref="PanelLightWidth"/>
        public void DrawPanelLight(SKRect rect, float radius) =>
            canvas.DrawTopLight(rect, radius, PanelLightWidth, Color.White.WithAlpha(PanelLightOpacity));

        /// <summary>A straight line with round ends.</summary>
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

        /// <summary>Two flat tones with a hard edge down the middle, the lighter one on the left.</summary>
        public void FillSplit(SKRect rect, float radius, Color lighter, Color darker)
        {
            canvas.FillRounded(rect, radius, lighter);
            canvas.FillPart(rect with { Left = rect.MidX }, rect, radius, darker);
        }

        /// <summary>Two flat tones with a hard edge halfway up, the lighter one on top.</summary>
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

    /// <summary>Chevrons one behind the other, as on a feather; they point to the right, around the height 0.</summary>
    public static SKPath MakeBarbs(int count, float length, float half, float distance)
    {
        using var pen = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            pen.MoveTo(i * distance, -half);
            pen.LineTo(i * distance + length, 0);
            pen.LineTo(i * distance, half);
        }
        return pen.Detach();
    }
}
