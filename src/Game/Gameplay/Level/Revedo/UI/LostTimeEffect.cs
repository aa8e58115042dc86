using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Shows the seconds that a mistake has cost, such as "-3", and lets them fly off the counter.</summary>
sealed class LostTimeEffect : UiComponent
{
    const float MoveSeconds = 1, FadeDelay = 0.2f;
    const float ScaleDelay = 0.2f, ScaleInSeconds = 0.2f, ScaleOutSeconds = 0.35f, PeakScale = 1.3f;

    static readonly Vector2 PositionOffset = new(0, -96);
    static readonly Color Red = DesignToken.At("color.brand.alert");

    readonly Heading _timeText = new() { Color = Red, Active = false };

    public LostTimeEffect() => Add(_timeText);

    public void Show(int seconds)
    {
        var rect = _timeText.Rect;
        Tween.EndAll(rect);
        Tween.EndAll(_timeText);
        _timeText.Text = $"-{seconds}";
        _timeText.Active = true;
        _timeText.Color = Red;
        rect.AnchoredPosition = default;
        rect.LocalScale = Vector3.One;
        _timeText.TweenAlpha(0, MoveSeconds - FadeDelay).Delay(FadeDelay).LinkTo(this);
        rect.TweenAnchoredPosition(PositionOffset, MoveSeconds).Ease(Ease.InOutCubic).LinkTo(this);
        new TweenSequence().Pause(ScaleDelay).Append(rect.TweenScale(PeakScale, ScaleInSeconds)).Append(rect.TweenScale(1, ScaleOutSeconds)).LinkTo(this);
    }
}

/// <summary>Plays a few effects in turn, as one mistake can quickly follow another.</summary>
sealed class LostTimeEffectsPool(IReadOnlyList<LostTimeEffect> pool)
{
    int _index;

    public void ShowEffect(int seconds)
    {
        pool[_index].Show(seconds);
        _index = (_index + 1) % pool.Count;
    }
}
