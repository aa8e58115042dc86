using Engine;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace Gameplay.Level.Revedo.View;

public sealed partial class FlashController
{
    readonly CanvasGroup _canvas;

    public FlashController() => Add(_canvas = new CanvasGroup { BlocksRays = false, With = [new Glow()] });

    /// <summary>A glow along the edges of the screen, transparent in the middle, where the board is.</summary>
    sealed class Glow : Graphic
    {
        const float Strength = 0.35f, ClearShare = 0.6f;

        /// <summary>The radii of an ellipse through the corners of a rectangle, as a share of its width and height.</summary>
        const float CornerRadius = 0.71f;

        readonly SKPaint _paint = new();
        SKSize _painted;

        protected override float Reach => 0;
        protected override bool IsOneShape => true;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            if (_painted != size)
            {
                _painted = size;
                var color = (Color)DesignToken.At("color.brand.alert");
                _paint.Shader?.Dispose();
                _paint.Shader = SKShader.CreateRadialGradient(
                    new(0, 0), 1, [color.WithAlpha(0), color.WithAlpha(0), color.WithAlpha(Strength)], [0, ClearShare, 1], SKShaderTileMode.Clamp,
                    SKMatrix.CreateTranslation(size.Width / 2, size.Height / 2).PreConcat(SKMatrix.CreateScale(size.Width * CornerRadius, size.Height * CornerRadius)));
            }
            _paint.Color = Tint;
            canvas.DrawRect(0, 0, size.Width, size.Height, _paint);
        }
    }
}
