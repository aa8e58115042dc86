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
    Tween? _change, _activeTempTween;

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
        _change?.End();
        if (duration <= 0)
        {
            ApplyColors(colors);
            return;
        }
        _initialColorsBuffer.Clear();
        foreach (var shown in outlineBodyRenderer.colors)
            _initialColorsBuffer.Add((Color)shown.startColor);
        _change = Blend(_initialColorsBuffer, colors, duration);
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

    /// <summary>A stretch that wasn't there before has its colour at once.</summary>
    Tween Blend(IReadOnlyList<Color> from, Color[] to, float duration) => Tween.Float(0, 1, duration, share =>
    {
        _animatedColorsBuffer.Clear();
        for (var i = 0; i < to.Length; i++)
            _animatedColorsBuffer.Add(i < from.Count ? Color.Lerp(from[i], to[i], share) : to[i]);
        ApplyColors(_animatedColorsBuffer);
    }).LinkTo(this, LinkKind.EndWhenDisabled);

    static SKColor ToNearest(Color color)
    {
        return new(Channel(color.R), Channel(color.G), Channel(color.B), Channel(color.A));

        static byte Channel(float value) => (byte)Maths.Round(Math.Clamp(value, 0, 1) * Highest);
    }
}
