using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// Draws everything at the lake that doesn't move. Vertical positions are those on a screen of the usual height.
/// </summary>
static class LakeScenery
{
    public const float MoonY = 372;

    /// <summary>
    /// The horizontal distance between the middles of the window and of the moon: in canvas units, and for a wide window as a
    /// share of its width.
    /// </summary>
    const float MoonBeside = 360, MoonShareBeside = 0.21f;

    const float MoonRadius = 74, HaloRadius = 112;
    const float WaterTop = 1120, ShoreTop = 1538, ShoreSwing = 40, ShoreLength = 1010;

    /// <summary>The horizontal distance between the points of an outline, in canvas units.</summary>
    const float Step = 12;

    /// <summary>The glints on the water: the left end, the right end and the vertical position of each.</summary>
    static readonly (float Left, float Right, float Y)[] Glints =
    [
        (165, 266, 1149), (319, 438, 1158), (2, 174, 1172), (819, 1071, 1191), (673, 828, 1215), (453, 627, 1245), (105, 254, 1279),
        (144, 451, 1319), (733, 1027, 1364), (706, 898, 1414), (235, 512, 1470), (640, 960, 1530),
    ];

    /// <summary>The horizontal distance from the middle of the window to that of the moon, in canvas units.</summary>
    public static float MoonX => WindowShape.IsWide ? MoonShareBeside * Display.Width / Canvas.PixelsPerUnit : MoonBeside;

    public static void Draw(SKCanvas canvas, SKSize size, bool isDark)
    {
        var colors = DesignToken.At(isDark ? "scene.dark" : "scene.light");
        using var paint = new SKPaint { IsAntialias = true, IsDither = true };
        var columnLeft = (size.Width - Canvas.DesignWidth) / 2;

        SetGradient(colors["sky"], 0, size.Height);
        canvas.DrawRect(SKRect.Create(size), paint);
        paint.Shader = null;
        canvas.FillCircle(size.Width / 2 + MoonX, MoonY, HaloRadius, colors["halo"]);
        canvas.FillCircle(size.Width / 2 + MoonX, MoonY, MoonRadius, colors["disc"]);

        // In a higher window, the moon stays at the upper end, and the land at the lower one.
        canvas.Translate(columnLeft, size.Height - Canvas.DesignHeight);
        var (left, right) = (-columnLeft, size.Width - columnLeft);
        foreach (var (hill, color) in DesignToken.At("scene.hills").Items.Zip(colors["hills"].Items))
        {
            paint.Color = (Color)color;
            using var shape = Below(x => HillTop(hill, x), left, right);
            canvas.DrawPath(shape, paint);
        }

        SetGradient(colors["water"], WaterTop, Canvas.DesignHeight);
        canvas.DrawRect(new(left, WaterTop, right, Canvas.DesignHeight), paint);
        // On both sides of the column, the same glints are repeated. Every other copy is mirrored, which makes the repetition
        // hard to notice.
        for (var tile = (int)MathF.Floor(left / Canvas.DesignWidth); tile * Canvas.DesignWidth < right; tile++)
            DrawGlints(canvas, tile, colors["glint"]);

        void SetGradient(DesignToken colors, float top, float bottom)
        {
            SKColor[] shades = [.. colors.Items.Select(static color => (SKColor)(Color)color)];
            paint.Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), shades, SKShaderTileMode.Clamp);
        }
    }

    public static SKPath MakeShore(float width)
    {
        var columnLeft = (width - Canvas.DesignWidth) / 2;
        return Below(x => ShoreTop + ShoreSwing * MathF.Cos((x - columnLeft - Canvas.DesignWidth / 2) * MathF.Tau / ShoreLength), 0, width);
    }

    static float HillTop(DesignToken hill, float x) =>
        hill["base"] + hill["a"] * MathF.Sin(x / hill["lengthA"] + hill["phaseA"]) + hill["b"] * MathF.Sin(x / hill["lengthB"] + hill["phaseB"]);

    static void DrawGlints(SKCanvas canvas, int tile, Color color)
    {
        canvas.Save();
        canvas.Translate(tile * Canvas.DesignWidth, 0);
        if (tile % 2 != 0)
            canvas.Scale(-1, 1, Canvas.DesignWidth / 2, 0);
        // The nearer to the player, the thicker the glints are.
        foreach (var (from, to, y) in Glints)
            canvas.DrawStroke(from, y, to, y, 3 + (y - WaterTop) / 130, color);
        canvas.Restore();
    }

    /// <summary>Returns the area between a line and the lower end of the screen.</summary>
    static SKPath Below(Func<float, float> yAt, float left, float right)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(left, Canvas.DesignHeight);
        for (var x = left; x < right + Step; x += Step)
            pen.LineTo(x, yAt(x));
        pen.LineTo(right + Step, Canvas.DesignHeight);
        pen.Close();
        return pen.Detach();
    }
}
