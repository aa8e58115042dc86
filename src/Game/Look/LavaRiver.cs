using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A river of lava between dark banks at the window's edges. It fades out below the header and above the lower buttons, and
/// looks the same in both themes.
/// </summary>
public sealed class LavaRiver : Graphic, ISurfaced
{
    const float HeaderHeight = 340, FooterHeight = 240, Fading = 130;
    const float BankWidth = 60, BankStep = 16;

    /// <summary>The share of black in the colour of the buttons' edges; the rest is the ground's colour.</summary>
    const float EdgeShade = 0.45f;

    /// <summary>The area for each streak, and for each bubble, in square canvas units.</summary>
    const float RoomOfStreak = 60_000, RoomOfBubble = 130_000;

    /// <summary>A fixed number, so that the river looks the same each time.</summary>
    const int Seed = 5;

    static readonly KeptScene Scene = new(DrawScene);
    static readonly DesignToken Colors = DesignToken.At("lava");

    /// <summary>The surface of the dark ground above and below the river.</summary>
    public static readonly Surface Shore = Ground("ground") with { Card = Ground("panel"), Pill = Ground("panel") };

    public Surface Surface => Shore;

    protected override bool IsOpaque => true;

    protected override void Draw(SKCanvas canvas, SKSize size) => Scene.Draw(canvas, size);

    static Surface Ground(string name)
    {
        Color text = Colors["panelText"], text2 = Colors["panelText2"];
        return new((Color)Colors[name], text, text2, Mute: text2, Accent: (Color)DesignToken.At("color.brand.gold"))
        {
            Line = (Color)Colors["embers"][1],
            Edge = Color.Lerp(Colors["ground"], Color.Black, EdgeShade),
        };
    }

    static void DrawScene(SKCanvas canvas, SKSize size, bool isDark)
    {
        Color ground = Colors["ground"], bank = Colors["bank"];
        var random = new Random(Seed);
        using var paint = new SKPaint { IsAntialias = true, IsDither = true };
        var (top, bottom) = (HeaderHeight, size.Height - FooterHeight);

        SetGradient([.. Colors["embers"].Items.Select(static color => (SKColor)(Color)color)], 0, size.Height);
        canvas.DrawRect(SKRect.Create(size), paint);
        for (var i = 0; i < size.Width * size.Height / RoomOfStreak; i++)
            DrawStreak(canvas, random, size);
        for (var i = 0; i < size.Width * size.Height / RoomOfBubble; i++)
            canvas.FillCircle(random.NextSingle() * size.Width, random.NextSingle() * size.Height, 8 + 10 * random.NextSingle(), Colors["glow"]);

        paint.Shader = null;
        paint.Color = bank;
        using (var banks = MakeBanks(size))
            canvas.DrawPath(banks, paint);
        SetGradient([ground, ground.WithAlpha(0)], top, top + Fading);
        canvas.DrawRect(new(0, 0, size.Width, top + Fading), paint);
        SetGradient([ground.WithAlpha(0), ground], bottom - Fading, bottom);
        canvas.DrawRect(new(0, bottom - Fading, size.Width, size.Height), paint);

        void SetGradient(SKColor[] colors, float from, float to) =>
            paint.Shader = SKShader.CreateLinearGradient(new(0, from), new(0, to), colors, SKShaderTileMode.Clamp);
    }

    static void DrawStreak(SKCanvas canvas, Random random, SKSize size)
    {
        var x = random.NextSingle() * size.Width;
        var y = random.NextSingle() * size.Height;
        var length = 100 + 200 * random.NextSingle();
        var swing = 8 * (random.Next(2) * 2 - 1);
        var width = 5 + 4 * random.NextSingle();
        Color color = Colors["streaks"][random.Next(2)];
        LavaPool.DrawStreak(canvas, x, y, length, swing, width, color.WithAlpha(0.4f + 0.4f * random.NextSingle()));
    }

    /// <summary>Returns the outline of both banks: the whole screen without the river.</summary>
    static SKPath MakeBanks(SKSize size)
    {
        using var pen = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        pen.AddRect(SKRect.Create(size));
        pen.MoveTo(EdgeAt(0, shift: 0), 0);
        for (var y = 0f; y < size.Height + BankStep; y += BankStep)
            pen.LineTo(EdgeAt(y, shift: 0), y);
        for (var y = size.Height + BankStep; y >= 0; y -= BankStep)
            pen.LineTo(size.Width - EdgeAt(y, shift: 1), y);
        pen.Close();
        return pen.Detach();

        static float EdgeAt(float y, float shift) => BankWidth + 14 * MathF.Sin(y / 74 + shift) + 8 * MathF.Sin(y / 41 + 2 * shift);
    }
}
