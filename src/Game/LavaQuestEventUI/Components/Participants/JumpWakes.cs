using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using SkiaSharp;

namespace LavaQuestEventUI.Components;

/// <summary>Dashes in the air behind birds that jump. They follow, and are gone soon after the landing.</summary>
public sealed class JumpWakes : Graphic
{
    /// <summary>Shares of the way: from dash to dash, and a dash.</summary>
    const float Step = 0.08f, Dash = 0.04f;

    /// <summary>Of the bird.</summary>
    const float WidthShare = 0.07f;

    const float Opacity = 0.8f;

    static readonly Color White = ((Color)DesignToken.At("lava.panelText")).WithAlpha(Opacity);

    readonly List<Wake> _wakes = [];

    protected override float Reach => Canvas.DesignHeight;

    /// <param name="width">The bird's.</param>
    /// <param name="length">How far the last dash is behind, as a share of the way.</param>
    public void Follow(Vector3 from, Vector3 to, float height, float duration, float width, float length)
    {
        var wake = new Wake(from, to, height, WidthShare * width, length);
        _wakes.Add(wake);
        Tween.Float(0, 1 + length, duration * (1 + length), share => wake.Head = share).Ease(Ease.Linear)
            .LinkTo(this, LinkKind.EndWhenDisabled).OnEnded(() => _wakes.Remove(wake));
    }

    /// <summary>Shows the whole wake of a bird that stands still after this share of its way.</summary>
    /// <param name="width">The bird's.</param>
    public void Show(Vector3 from, Vector3 to, float height, float width, float share = 1) =>
        _wakes.Add(new(from, to, height, WidthShare * width, length: 1) { Head = share });

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Translate(size.Width / 2, size.Height / 2);
        foreach (var wake in _wakes)
            for (var share = MathF.Ceiling(MathF.Max(0, wake.Head - wake.Length) / Step) * Step; share + Dash < MathF.Min(1, wake.Head); share += Step)
            {
                var (from, to) = (wake.At(share), wake.At(share + Dash));
                canvas.DrawStroke(from.X, -from.Y, to.X, -to.Y, wake.Width, White);
            }
    }

    sealed class Wake(Vector3 from, Vector3 to, float height, float width, float length)
    {
        public float Head { get; set; }
        public float Width => width;
        public float Length => length;

        public Vector3 At(float share) => Vector3.Lerp(from, to, share) + new Vector3(0, 4 * height * share * (1 - share), 0);
    }
}
