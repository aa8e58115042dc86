using Engine;
using Engine.Tweens;
using Quillon.Vexilar;
using SkiaSharp;

namespace Gameplay.Level.Revedo.View;

/// <summary>Gives an arrow made of meshes its colours: from the tail to the head, each on an equal part of its body.</summary>
public sealed class ArrowColorController(VexilarArrow vexilarArrow, OutlineBodyRenderer outlineBodyRenderer) : Component
{
    const float Highest = 255;

    readonly List<Color> _initialColorsBuffer = [], _animatedColorsBuffer = [];
    Color[]? _baseColors;
    Tween? _activeTempTween;

    /// <summary>Those that <see cref="SetColors"/> leads to.</summary>
    public Color[] colors { get; set; } = [];

    /// <summary>The arrow has these colours from now on, also after the next flash.</summary>
    public void Initialize(Color[] inColors, float duration)
    {
        _baseColors = [.. inColors];
        colors = inColors;
        SetColors(duration);
    }

    public void SetColors(float duration)
    {
        if (duration <= 0)
        {
            ApplyColors(colors);
            return;
        }
        var (ends, shown) = (colors, outlineBodyRenderer.colors);
        _initialColorsBuffer.Clear();
        for (var i = 0; i < ends.Length; i++)
            _initialColorsBuffer.Add(i < shown.Count ? (Color)shown[i].startColor : ends[i]);
        Blend(_initialColorsBuffer, ends, duration);
    }

    /// <summary>Passes over to other colours, and has its own again at once when they are reached.</summary>
    public void AnimateTemporaryColors(Color[] tempColors, float duration)
    {
        _activeTempTween?.End();
        _baseColors ??= colors;
        // Its own may be others by then.
        _activeTempTween = Blend(_baseColors, tempColors, duration).OnComplete(() => ApplyColors(_baseColors));
    }

    public void ApplyColors(IReadOnlyList<Color> newColors)
    {
        var shown = outlineBodyRenderer.colors;
        while (shown.Count < newColors.Count)
            shown.Add(new());
        shown.RemoveRange(newColors.Count, shown.Count - newColors.Count);
        for (var i = 0; i < newColors.Count; i++)
        {
            (shown[i].colorMode, shown[i].percentage) = (PathColorMode.Percentage, 1f / newColors.Count);
            shown[i].startColor = shown[i].endColor = ToNearest(newColors[i]);
        }
        vexilarArrow.UpdateArrow(updatePath: true, updateBodyTipData: true);
    }

    protected override void OnCreated()
    {
        if (colors.Length > 0)
            SetColors(0);
    }

    /// <summary>Whoever uses the arrow next gives it other colours.</summary>
    protected override void OnDisabled() => _baseColors = null;

    Tween Blend(IReadOnlyList<Color> from, Color[] to, float duration) => Tween.Float(0, 1, duration, share =>
    {
        _animatedColorsBuffer.Clear();
        for (var i = 0; i < to.Length; i++)
            _animatedColorsBuffer.Add(Color.Lerp(from[i], to[i], share));
        ApplyColors(_animatedColorsBuffer);
    }).LinkTo(this, LinkKind.EndWhenDisabled);

    static SKColor ToNearest(Color color)
    {
        return new(Channel(color.R), Channel(color.G), Channel(color.B), Channel(color.A));

        static byte Channel(float value) => (byte)Maths.Round(Math.Clamp(value, 0, 1) * Highest);
    }
}
