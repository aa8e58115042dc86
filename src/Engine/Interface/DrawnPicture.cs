using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws a picture in its own units: origin in the upper left corner, y down.</summary>
public delegate void DrawPicture(SKCanvas canvas, Color tint);

/// <summary>A picture drawn by code.</summary>
public sealed class DrawnPicture(Vector2 size, DrawPicture draw) : Picture
{
    public override Vector2 Size => size;

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / size.X, to.Height / size.Y);
        draw(canvas, tint);
        canvas.Restore();
    }
}
