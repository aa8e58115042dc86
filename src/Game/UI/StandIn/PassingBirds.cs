using Engine;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace UI.StandIn;

/// <summary>Birds that cross the window, one after the other and each at its own height.</summary>
sealed class PassingBirds : Graphic
{
    /// <summary>The seconds from one edge to the other, and how far beyond the edges the birds appear and disappear.</summary>
    const float CrossingSeconds = 7, Beyond = 160;

    /// <summary>The length of a wing, and how far its tip and the body move up and down from the middle.</summary>
    const float WingLength = 66, TipMovement = 40, BodyMovement = 14;

    const float BeatSeconds = 0.7f, LineWidth = 13;

    readonly double _start = Time.RealNow;

    protected override void OnFrame() => Redrawing.Request();

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var seconds = (float)(Time.RealNow - _start);
        foreach (var (index, color) in Birds.All.Index())
        {
            // The birds are spread evenly over the way, and the first one is visible at once.
            var share = (seconds / CrossingSeconds + 0.2f + (float)index / Birds.All.Count) % 1;
            // With steps of the golden ratio, no two birds fly at the same height.
            var height = index * 0.618f % 1;
            var beat = MathF.Sin(MathF.Tau * (seconds / BeatSeconds + height));
            canvas.Save();
            canvas.Translate(-Beyond + share * (size.Width + 2 * Beyond), height * size.Height - BodyMovement * beat);
            canvas.Scale(0.7f + 0.4f * height);
            DrawBird(canvas, TipMovement * beat, color.Now);
            canvas.Restore();
        }
    }

    /// <summary>Draws two wings that meet in the middle. Their tips move furthest with the beat.</summary>
    static void DrawBird(SKCanvas canvas, float beat, Color color)
    {
        using var pen = new SKPathBuilder();
        pen.MoveTo(-WingLength, 0.4f * TipMovement - beat);
        pen.QuadTo(-0.45f * WingLength, -0.7f * TipMovement - 0.4f * beat, 0, 0);
        pen.QuadTo(0.45f * WingLength, -0.7f * TipMovement - 0.4f * beat, WingLength, 0.4f * TipMovement - beat);
        using var wings = pen.Detach();
        canvas.DrawLine(wings, LineWidth, color);
    }
}
