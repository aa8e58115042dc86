using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A rectangular piece of the lava river, as the background of a small scene.</summary>
/// <param name="streaks">The left ends and the lengths of the light streaks on the lava.</param>
public sealed class LavaPool(params (float X, float Y, float Length)[] streaks) : Graphic
{
    const float StreakSwing = 7, StreakWidth = 6, StreakOpacity = 0.55f;

    static readonly DesignToken Colors = DesignToken.At("lava");
    static readonly Color Upper = Color.Lerp(Colors["embers"][0], Colors["embers"][1], 0.75f), Lower = Color.Lerp(Colors["embers"][1], Colors["embers"][2], 0.45f);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        using var glow = SKShader.CreateLinearGradient(default, new(0, size.Height), [Upper, Lower], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = glow, IsDither = true };
        canvas.DrawRect(SKRect.Create(size), paint);
        for (var i = 0; i < streaks.Length; i++)
        {
            var (x, y, length) = streaks[i];
            Color color = Colors["streaks"][i % 2];
            DrawStreak(canvas, x, y, length, StreakSwing, StreakWidth, color.WithAlpha(StreakOpacity));
        }
    }

    /// <summary>Draws a light streak on the lava: a line that curves down and then up.</summary>
    internal static void DrawStreak(SKCanvas canvas, float x, float y, float length, float swing, float width, Color color)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(x, y);
        pen.CubicTo(x + length * 0.35f, y + 2 * swing, x + length * 0.6f, y - 2 * swing, x + length, y);
        using var streak = pen.Detach();
        canvas.DrawLine(streak, width, color);
    }
}
