using System.Numerics;
using Engine;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace UI.RoadMap;

/// <summary>The block of a level on the road map: two tones with an edge down the middle, on a lip of the third.</summary>
public sealed class LevelBlockPicture(ThemeColor face, ThemeColor lip) : Picture
{
    const float LighterShare = 0.14f, DarkerShare = 0.07f;

    static readonly float Side = DesignToken.At("component.levelBlock.size"), Radius = DesignToken.At("component.levelBlock.radius");
    static readonly float LipHeight = DesignToken.At("component.button.lip");
    static readonly SKPaint Paint = new() { IsAntialias = true };

    public override Vector2 Size => new(Side);

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        // Through a faded block one must not see its lip.
        Paint.Color = Color.White.WithAlpha(tint.A);
        canvas.SaveLayer(to, Paint);
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / Side, to.Height / Side);
        var (faceColor, lipColor) = (face.Now, lip.Now);
        FillDownTo(Side, lipColor);
        // On a dark face the same step would look larger.
        var lighter = LighterShare * Math.Max(faceColor.R, Math.Max(faceColor.G, faceColor.B));
        FillDownTo(Side - LipHeight, Color.Lerp(faceColor, Color.White, lighter));
        canvas.ClipRect(SKRect.Create(Side / 2, 0, Side / 2, Side));
        FillDownTo(Side - LipHeight, Color.Lerp(faceColor, lipColor, DarkerShare));
        canvas.Restore();

        void FillDownTo(float y, Color color)
        {
            Paint.Color = color;
            canvas.DrawRoundRect(0, 0, Side, y, Radius, Radius, Paint);
        }
    }
}
