using SkiaSharp;

namespace Look;

/// <summary>A stem that stands in the water near the left edge of the window and leans away from it.</summary>
sealed class Reed
{
    const float Bottom = 1590, Width = 7, CattailWidth = 18, CattailLength = 70, CattailLean = 5;
    const float SwaySeconds = 5, Sway = 6;

    /// <summary>The area that the reeds at the left edge take up while they sway.</summary>
    public static readonly SKRect AreaAtLeft = new(0, 1085, 210, Bottom);

    static readonly Reed[] Left =
    [
        new(4, 1148, 15), new(18, 1102, 17, hasCattail: true), new(32, 1180, 22), new(56, 1250, 25), new(70, 1221, 27, hasCattail: true),
        new(82, 1267, 31), new(103, 1287, 34), new(120, 1336, 36, hasCattail: true), new(132, 1361, 40), new(150, 1341, 43),
    ];

    // These are drawn mirrored, so x is the distance from the right edge of the window.
    static readonly Reed[] Right =
    [
        new(5, 1097, 16), new(20, 1127, 18, hasCattail: true), new(33, 1206, 22), new(54, 1183, 25), new(68, 1274, 28, hasCattail: true),
        new(83, 1285, 31), new(99, 1260, 35), new(115, 1284, 38, hasCattail: true), new(137, 1368, 40), new(149, 1366, 43),
    ];

    static readonly ThemeColor Near = Color(0), Far = Color(1), Brown = ThemeColor.At("scene", "cattail");

    readonly SKPath _stem;
    readonly float _x, _top, _lean;
    readonly bool _hasCattail;

    Reed(float x, float top, float lean, bool hasCattail = false)
    {
        _x = x;
        _top = top;
        _lean = lean;
        _hasCattail = hasCattail;
        using var pen = new SKPathBuilder();
        pen.MoveTo(x, Bottom);
        pen.QuadTo(x + lean * 0.15f, float.Lerp(Bottom, top, 0.6f), x + lean, top);
        _stem = pen.Detach();
    }

    /// <summary>Draws the reeds at both edges of the window as they sway in the wind.</summary>
    /// <param name="seconds">The time, which determines how far each reed leans.</param>
    public static void DrawAll(SKCanvas canvas, float width, double seconds)
    {
        Draw(canvas, Left, seconds);
        canvas.Save();
        canvas.Scale(-1, 1, width / 2, 0);
        Draw(canvas, Right, seconds);
        canvas.Restore();
    }

    static void Draw(SKCanvas canvas, Reed[] reeds, double seconds)
    {
        for (var i = 0; i < reeds.Length; i++)
        {
            reeds[i].SaveLeaning(canvas, seconds);
            canvas.DrawLine(reeds[i]._stem, Width, (i % 2 == 0 ? Near : Far).Now);
            canvas.Restore();
        }
        foreach (var reed in reeds)
        {
            if (!reed._hasCattail)
                continue;
            reed.SaveLeaning(canvas, seconds);
            var x = reed._x + reed._lean;
            canvas.DrawStroke(x, reed._top, x - CattailLean, reed._top + CattailLength, CattailWidth, Brown.Now);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Saves the canvas, and skews it so that the top of the reed sways while its foot stays in place. Each reed sways a little
    /// later than the one before.
    /// </summary>
    void SaveLeaning(SKCanvas canvas, double seconds)
    {
        var lean = Sway / (Bottom - _top) * (float)Math.Sin(Math.Tau * seconds / SwaySeconds - _x / 60);
        canvas.Save();
        canvas.Translate(lean * Bottom, 0);
        canvas.Skew(-lean, 0);
    }

    static ThemeColor Color(int index) => new(DesignToken.At("scene.dark.reed")[index], DesignToken.At("scene.light.reed")[index]);
}
