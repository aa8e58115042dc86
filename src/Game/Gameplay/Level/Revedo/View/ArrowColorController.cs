using Engine;
using Engine.Tweens;
using Quillon.Vexilar;
using SkiaSharp;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// Sets the colours of an arrow that is built of meshes. Each colour covers an equal part of the body, from the tail to the head. The
/// game doesn't use it yet.
/// </summary>
public sealed class ArrowColorController(VexilarArrow vexilarArrow, OutlineBodyRenderer outlineBodyRenderer) : Component
{
    readonly List<Color> _initialColorsBuffer = [], _animatedColorsBuffer = [];

    /// <summary>The colours to which the arrow returns after temporary ones: those of the last <see cref="Initialize"/>.</summary>
    Color[]? _baseColors;

    Tween? _change, _activeTempTween;

    /// <summary>The colours to which <see cref="SetColors"/> changes the arrow.</summary>
    public Color[] colors { get; set; } = [];

    /// <summary>Changes the arrow's colours within this duration. They are also restored after temporary colours.</summary>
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

    /// <summary>Fades from the arrow's own colours to temporary ones within this duration, and then restores its own at once.</summary>
    public void AnimateTemporaryColors(Color[] tempColors, float duration)
    {
        _activeTempTween?.End();
        _baseColors ??= colors;
        // Evaluated at the end, as the arrow's own colours may have changed by then.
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

    /// <summary>Forgets the arrow's own colours, as its next use sets others.</summary>
    protected override void OnDisabled() => _baseColors = null;

    /// <summary>
    /// Fades from one list of colours to another. A colour without a counterpart in the first list appears at once.
    /// </summary>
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

        static byte Channel(float value) => (byte)Maths.Round(Math.Clamp(value, 0, 1) * byte.MaxValue);
    }
}
