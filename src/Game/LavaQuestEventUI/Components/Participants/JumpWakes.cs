using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using SkiaSharp;

namespace LavaQuestEventUI.Components;

/// <summary>Draws dashed trails behind jumping birds. Positions are relative to its pivot, with the y axis pointing up.</summary>
public sealed class JumpWakes : Graphic
{
    /// <summary>The distance between the starts of two dashes, and the length of a dash, as shares of the jump.</summary>
    const float Step = 0.08f, Dash = 0.04f;

    /// <summary>The width of a trail, as a share of the bird's width.</summary>
    const float WidthShare = 0.07f;

    const float Opacity = 0.8f;

    static readonly Color DashColor = ((Color)DesignToken.At("lava.panelText")).WithAlpha(Opacity);

    readonly List<Wake> _wakes = [];

    protected override float Reach => Canvas.DesignHeight;

    /// <summary>Draws a trail that follows a jumping bird, and disappears soon after the landing.</summary>
    /// <param name="height">The height of the jump.</param>
    /// <param name="width">The width of the bird.</param>
    /// <param name="length">The length of the trail behind the bird, as a share of the jump.</param>
    public void Follow(Vector3 from, Vector3 to, float height, float duration, float width, float length)
    {
        var wake = new Wake(from, to, height, WidthShare * width, length);
        _wakes.Add(wake);
        Tween.Float(0, 1 + length, duration * (1 + length), share => wake.Head = share).Ease(Ease.Linear)
            .LinkTo(this, LinkKind.EndWhenDisabled).OnEnded(() => _wakes.Remove(wake));
    }

    /// <summary>Draws a trail that stays, for a picture of a jump.</summary>
    /// <param name="height">The height of the jump.</param>
    /// <param name="width">The width of the bird.</param>
    /// <param name="share">The share of the jump that the trail covers, from its start.</param>
    public void Show(Vector3 from, Vector3 to, float height, float width, float share = 1) =>
        _wakes.Add(new(from, to, height, WidthShare * width, length: 1) { Head = share });

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Translate(-Rect.Rect.Left, Rect.Rect.Bottom);
        foreach (var wake in _wakes)
        {
            var tail = MathF.Max(0, wake.Head - wake.Length);
            var head = MathF.Min(1, wake.Head);
            // The dashes stay in place while the trail passes over them.
            for (var start = MathF.Ceiling(tail / Step) * Step; start + Dash < head; start += Step)
            {
                var (from, to) = (wake.At(start), wake.At(start + Dash));
                canvas.DrawStroke(from.X, -from.Y, to.X, -to.Y, wake.Width, DashColor);
            }
        }
    }

    sealed class Wake(Vector3 from, Vector3 to, float height, float width, float length)
    {
        /// <summary>
        /// The position of the front end, as a share of the jump. It exceeds 1 after the landing, until the whole trail has
        /// disappeared.
        /// </summary>
        public float Head { get; set; }
        public float Width => width;
        public float Length => length;

        /// <summary>Returns the position of the bird after a share of the jump, which is a parabola.</summary>
        public Vector3 At(float share) => Vector3.Lerp(from, to, share) + new Vector3(0, 4 * height * share * (1 - share), 0);
    }
}
