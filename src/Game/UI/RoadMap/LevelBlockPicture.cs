using System.Numerics;
using Engine;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace UI.RoadMap;

/// <summary>The block of a level on the road map: two tones of its face, on a lip.</summary>
public sealed class LevelBlockPicture(ThemeColor face, ThemeColor lip) : Picture
{
    const float LighterShare = 0.14f, DarkerShare = 0.07f;

    static readonly float Side = DesignToken.At("component.levelBlock.size"), Radius = DesignToken.At("component.levelBlock.radius");
    static readonly float LipHeight = DesignToken.At("component.button.lip");
    static readonly SKPaint Fading = new();

    public override Vector2 Size => new(Side);

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        var (faceColor, lipColor) = (face.Now, lip.Now);
        // On a dark face the same step would look larger.
        var lighterShare = LighterShare * Math.Max(faceColor.R, Math.Max(faceColor.G, faceColor.B));

        // Through a faded block one must not see its lip.
        Fading.Color = Color.White.WithAlpha(tint.A);
        canvas.SaveLayer(to, Fading);
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / Side, to.Height / Side);
        canvas.FillRounded(SKRect.Create(Side, Side), Radius, lipColor);
        canvas.FillSplit(SKRect.Create(Side, Side - LipHeight), Radius,
            Color.Lerp(faceColor, Color.White, lighterShare), Color.Lerp(faceColor, lipColor, DarkerShare));
        canvas.Restore();
    }
}
