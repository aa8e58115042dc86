using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;

namespace Kesh.LavaQuestEventUI.Components.Animations;

/// <summary>Counts the number in a text from the old value to the new one.</summary>
public sealed class TextCounterAnimationComponent : Component
{
    Label? _target;

    public float AnimationDuration { get; init; } = 0.35f;
    public Ease AnimationEase { get; init; } = Ease.OutCubic;

    public void SetTarget(Label label) => _target = label;

    public void Play(int currentPlayersCount, int prevPlayersCount, int totalPlayersCount, string format)
    {
        if (_target is not { } label)
            return;
        Tween.Int(prevPlayersCount, currentPlayersCount, AnimationDuration, count =>
        {
            label.EqualWidthDigits = count != currentPlayersCount;
            SetLabel(count, totalPlayersCount, format);
        }).Ease(AnimationEase).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    public void SetLabel(int currentPlayersCount, int totalPlayersCount, string format) =>
        _target?.Text = string.Format(format, currentPlayersCount, totalPlayersCount);
}

/// <summary>Enlarges and highlights a text for a moment.</summary>
public sealed class TextPulseColorAnimationComponent : Component
{
    Label? _target;
    Tween? _animationSequence;
    Vector3 _defaultScale;
    Color _defaultColor;

    public float ScaleUpMultiplier { get; init; } = 1.15f;
    public float HalfAnimationDuration { get; init; } = 0.2f;
    public float IntervalDuration { get; init; } = 0.2f;
    public Color HighlightColor { get; init; } = DesignToken.At("color.brand.gold");

    public void SetTarget(Label label)
    {
        if (_target == label)
            return;
        _target = label;
        (_defaultScale, _defaultColor) = (label.Transform.LocalScale, label.Color);
    }

    /// <param name="immediately">Whether to play nothing, and only end the effect that is still playing.</param>
    public void Play(bool immediately)
    {
        if (_target == null)
            return;
        _animationSequence?.End();
        ResetVisualState();
        if (immediately)
            return;
        var (text, half) = (_target, HalfAnimationDuration);
        _animationSequence = new TweenSequence()
            .Append(text.Transform.TweenScale(_defaultScale * ScaleUpMultiplier, half).Ease(Ease.OutCubic))
            .Join(text.TweenColor(HighlightColor, half))
            .Pause(IntervalDuration)
            .Append(text.Transform.TweenScale(_defaultScale, half))
            .Append(text.TweenColor(_defaultColor, half))
            .LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(text, LinkKind.EndWhenDisabled);
    }

    public void ResetVisualState()
    {
        if (_target != null)
            (_target.Transform.LocalScale, _target.Color) = (_defaultScale, _defaultColor);
    }
}
