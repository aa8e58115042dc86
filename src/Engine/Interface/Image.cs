using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>The side from which an image is filled.</summary>
public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>Draws a picture that fills the rectangle, or without a picture a plain rectangle.</summary>
public class Image : Graphic, IPreferredSize
{
    static readonly SKPaint Plain = new() { IsAntialias = true };

    public Picture? Picture
    {
        get;
        set
        {
            Redrawing.Set(ref field, value);
            Layout.Changed(Rect);
        }
    }

    /// <summary>
    /// The borders of the picture that keep their thickness when it is stretched: its corners aren't stretched, and its sides
    /// only lengthwise. In the picture's own units.
    /// </summary>
    public Edges Border { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The factor for the thickness of the borders.</summary>
    public float BorderScale { get; set => Redrawing.Set(ref field, value); } = 1;

    /// <summary>The share of the image that is visible, starting from <see cref="FillFrom"/>.</summary>
    public virtual float FillAmount { get; set => SetAndRedrawAlone(ref field, Math.Clamp(value, 0, 1)); } = 1;

    public FillFrom FillFrom { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The picture's own size.</summary>
    public Vector2 PreferredSize => Picture?.Size ?? Vector2.Zero;

    protected internal override float Reach => 0;
    protected internal override bool IsOneShape => true;

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        if (FillAmount <= 0)
            return;
        if (FillAmount < 1)
            canvas.ClipRect(FilledPart(size), antialias: true);
        if (Picture is null)
        {
            Plain.Color = Tint;
            canvas.DrawRect(0, 0, size.Width, size.Height, Plain);
        }
        else if (Border == default)
            Picture.Draw(canvas, SKRect.Create(size), Tint);
        else
            DrawSliced(canvas, size, Picture);
    }

    SKRect FilledPart(SKSize size)
    {
        var (width, height) = (size.Width * FillAmount, size.Height * FillAmount);
        return FillFrom switch
        {
            FillFrom.Left => new(0, 0, width, size.Height),
            FillFrom.Right => new(size.Width - width, 0, size.Width, size.Height),
            FillFrom.Bottom => new(0, size.Height - height, size.Width, size.Height),
            FillFrom.Top => new(0, 0, size.Width, height),
        };
    }

    // Draws each of the nine parts by stretching the whole picture until that part fits, and clipping it to the part.
    void DrawSliced(SKCanvas canvas, SKSize size, Picture picture)
    {
        var own = picture.Size;
        // The borders shrink if the image is too small for both sides.
        var scale = MathF.Min(BorderScale, MathF.Min(size.Width / (Border.Left + Border.Right), size.Height / (Border.Top + Border.Bottom)));
        ReadOnlySpan<float> fromX = [0, Border.Left, own.X - Border.Right, own.X];
        ReadOnlySpan<float> fromY = [0, Border.Top, own.Y - Border.Bottom, own.Y];
        ReadOnlySpan<float> toX = [0, Border.Left * scale, size.Width - Border.Right * scale, size.Width];
        ReadOnlySpan<float> toY = [0, Border.Top * scale, size.Height - Border.Bottom * scale, size.Height];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var part = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (part.Width <= 0 || part.Height <= 0)
                    continue;
                var stretchX = part.Width / (fromX[column + 1] - fromX[column]);
                var stretchY = part.Height / (fromY[row + 1] - fromY[row]);
                var whole = SKRect.Create(part.Left - fromX[column] * stretchX, part.Top - fromY[row] * stretchY, own.X * stretchX, own.Y * stretchY);
                canvas.Save();
                canvas.ClipRect(part);
                picture.Draw(canvas, whole, Tint);
                canvas.Restore();
            }
    }
}
