using SkiaSharp;

/// <summary>Draws the game's icon for the window and the taskbar: a golden arrow with a light and a dark side.</summary>
static class AppIcon
{
    const int Size = 256;
    const float GroundCorner = 60;
    const float PixelsPerUnit = 104;
    const float RoundingOfCorners = 0.08f;

    static readonly SKColor Ground = new(0xFF1B3841);
    static readonly SKColor Lit = new(0xFFFFD766);
    static readonly SKColor Shaded = new(0xFFE79B1E);

    /// <summary>The outline of one half of the arrow, which points along x, from its tip to the notch in its tail.</summary>
    static readonly SKPoint[] Half =
    [
        new(0.98f, 0), new(0.18f, -0.50f), new(0.36f, -0.16f), new(-0.20f, -0.16f), new(-0.56f, -0.44f), new(-1.06f, -0.44f), new(-0.78f, 0),
    ];

    public static SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        var canvas = surface.Canvas;
        using var paint = new SKPaint { IsAntialias = true, Color = Ground };
        canvas.DrawRoundRect(0, 0, Size, Size, GroundCorner, GroundCorner, paint);

        canvas.Translate(Size / 2f, Size / 2f);
        canvas.RotateDegrees(-45);
        canvas.Scale(PixelsPerUnit);
        using var arrow = MakeArrow();
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = RoundingOfCorners;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.Color = Shaded;
        canvas.DrawPath(arrow, paint);

        // Only the half above the shaft is lit.
        canvas.Save();
        canvas.ClipRect(new(-2, -2, 2, 0), antialias: true);
        paint.Color = Lit;
        canvas.DrawPath(arrow, paint);
        canvas.Restore();

        // A slit in the feathers on each side of the shaft.
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeWidth = 0.075f;
        paint.Color = Ground;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            canvas.DrawLine(-0.92f, side * 0.56f, -0.62f, side * 0.22f, paint);
        return surface.Snapshot();
    }

    static SKPath MakeArrow()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(Half[0]);
        foreach (var point in Half.AsSpan(1))
            path.LineTo(point);
        for (var i = Half.Length - 2; i > 0; i--)
            path.LineTo(new(Half[i].X, -Half[i].Y));
        path.Close();
        return path.Detach();
    }
}
