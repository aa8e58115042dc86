using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A background with a lava river that flows from the setting sun towards the player, between dark banks. The near bank has room
/// for texts. On a screen taller than usual, the scene stays in the middle.
/// </summary>
public sealed class LavaSunset : Graphic, ISurfaced
{
    const float SunX = 540, SunY = 448, SunRadius = 146;
    const float Horizon = 559, NearBank = 1272, NearBankRise = 72;
    const int Streaks = 26, Bubbles = 9;

    /// <summary>A fixed number, so that the river looks the same each time.</summary>
    const int Seed = 11;

    /// <summary>
    /// Half the river's width at the horizon, how much it grows with each unit downwards, and how far the shores swing to the
    /// sides.
    /// </summary>
    const float FarHalf = 86, Widening = 0.92f, ShoreSwing = 12;

    /// <summary>The distance between the points of an outline, in canvas units.</summary>
    const float LineStep = 12;

    const float ReedFoot = 1055;

    static readonly (float X, float Top, float Lean, bool HasCattail)[] Reeds =
    [
        (-6, 760, 6, false), (18, 700, 14, true), (4, 905, 4, false), (52, 742, 22, true), (84, 742, 34, false), (120, 792, 42, false),
    ];

    static readonly DesignToken Colors = DesignToken.At("lava");
    static readonly KeptScene Scene = new(DrawScene);

    public Surface Surface => LavaRiver.Shore;

    protected override bool IsOpaque => true;

    protected override void Draw(SKCanvas canvas, SKSize size) => Scene.Draw(canvas, size);

    static void DrawScene(SKCanvas canvas, SKSize size, bool isDark)
    {
        Color ground = Colors["ground"], bank = Colors["bank"], red = Colors["embers"][0], sun = Colors["embers"][2];
        var (left, top) = ((size.Width - Canvas.DesignWidth) / 2, (size.Height - Canvas.DesignHeight) / 2);
        using var paint = new SKPaint { IsAntialias = true, IsDither = true };
        canvas.Clear(ground);
        canvas.Translate(left, top);

        SetGradient(ground, red, 0, Horizon);
        canvas.DrawRect(new(-left, 0, size.Width - left, Horizon), paint);
        paint.Shader = null;
        LavaSun.Draw(canvas, SunX, SunY, SunRadius);
        DrawHills(Color.Lerp(red, bank, 0.35f), y: 470, swing: 32, length: 330, shift: 0.6f);
        DrawHills(Color.Lerp(red, bank, 0.75f), y: 545, swing: 14, length: 250, shift: 2.6f);

        paint.Color = bank;
        canvas.DrawRect(new(-left, Horizon, size.Width - left, NearBank), paint);
        using (var river = MakeRiver())
        {
            SetGradient(Colors["embers"][1], sun, Horizon, NearBank);
            canvas.DrawPath(river, paint);
            paint.Shader = null;
            canvas.Save();
            canvas.ClipPath(river, antialias: true);
            DrawSurface(canvas);
            canvas.Restore();
        }
        DrawReeds(canvas, -left);
        canvas.Save();
        canvas.Scale(-1, 1, Canvas.DesignWidth / 2, 0);
        DrawReeds(canvas, -left);
        canvas.Restore();

        paint.Color = ground;
        using var nearBank = MakeNearBank(-left, size.Width - left, size.Height);
        canvas.DrawPath(nearBank, paint);

        void SetGradient(Color from, Color to, float fromY, float toY) =>
            paint.Shader = SKShader.CreateLinearGradient(new(0, fromY), new(0, toY), [from, to], SKShaderTileMode.Clamp);

        void DrawHills(Color color, float y, float swing, float length, float shift)
        {
            using var hills = new SKPathBuilder();
            hills.MoveTo(-left, Horizon);
            for (var x = -left; x < size.Width - left + LineStep; x += LineStep)
                hills.LineTo(x, y + swing * MathF.Sin(x / length + shift) + 0.4f * swing * MathF.Sin(x / length * 2.3f));
            hills.LineTo(size.Width - left, Horizon);
            using var shape = hills.Detach();
            paint.Color = color;
            canvas.DrawPath(shape, paint);
        }
    }

    /// <summary>Returns the outline of the near bank, on which the player's bird and the texts are.</summary>
    static SKPath MakeNearBank(float left, float right, float bottom)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(left, NearBank);
        // A curve rises half as high as its control point.
        pen.QuadTo(Canvas.DesignWidth / 2, NearBank - 2 * NearBankRise, right, NearBank);
        pen.LineTo(right, bottom);
        pen.LineTo(left, bottom);
        return pen.Detach();
    }

    static SKPath MakeRiver()
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(Canvas.DesignWidth / 2 - HalfAt(Horizon, -1), Horizon);
        for (var y = Horizon; y <= NearBank; y += LineStep)
            pen.LineTo(Canvas.DesignWidth / 2 - HalfAt(y, -1), y);
        for (var y = NearBank; y >= Horizon; y -= LineStep)
            pen.LineTo(Canvas.DesignWidth / 2 + HalfAt(y, 1), y);
        return pen.Detach();

        // Returns half the width of the river. The nearer to the player, the wider the shores swing.
        static float HalfAt(float y, int side)
        {
            var below = y - Horizon;
            return FarHalf + Widening * below + ShoreSwing * below / 200 * MathF.Sin(below / 62 + side);
        }
    }

    /// <summary>Draws streaks and bubbles on the lava. The nearer they are to the player, the larger they are.</summary>
    static void DrawSurface(SKCanvas canvas)
    {
        var random = new Random(Seed);
        for (var i = 0; i < Streaks; i++)
        {
            // The root moves most streaks to the near part of the river, which is wider.
            var near = MathF.Sqrt(random.NextSingle());
            var (x, y) = (SunX + 1000 * near * (random.NextSingle() - 0.5f), float.Lerp(Horizon + 20, NearBank - 60, near));
            Color color = Colors["streaks"][random.Next(2)];
            LavaPool.DrawStreak(canvas, x, y, 40 + 160 * near, 2 + 4 * near, 2 + 5 * near, color.WithAlpha(0.5f + 0.4f * random.NextSingle()));
        }
        for (var i = 0; i < Bubbles; i++)
        {
            var near = random.NextSingle();
            var (x, y) = (SunX + 900 * near * (random.NextSingle() - 0.5f), float.Lerp(Horizon + 40, NearBank - 80, near));
            canvas.FillCircle(x, y, 4 + 10 * near, Colors["glow"]);
        }
    }

    static void DrawReeds(SKCanvas canvas, float edge)
    {
        Color near = Colors["panel"], far = Color.Lerp(Colors["bank"], Colors["embers"][0], 0.25f), brown = Color.Lerp(Colors["panel"], Colors["embers"][1], 0.4f);
        for (var i = 0; i < Reeds.Length; i++)
        {
            var (x, top, lean, hasCattail) = Reeds[i];
            using var pen = new SKPathBuilder();
            // The shore slants: the farther a reed is from the edge, the higher it begins.
            pen.MoveTo(edge + x, ReedFoot - x);
            pen.QuadTo(edge + x + lean * 0.2f, float.Lerp(ReedFoot, top, 0.6f), edge + x + lean, top);
            using var stem = pen.Detach();
            canvas.DrawLine(stem, 8, i % 2 == 0 ? near : far);
            if (hasCattail)
                canvas.DrawStroke(edge + x + lean, top - 66, edge + x + lean - 4, top, 19, brown);
        }
    }
}
