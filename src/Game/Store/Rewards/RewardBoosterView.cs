using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Extensions;
using Look;

namespace UI.Store.Rewards;

/// <summary>Shows a booster and its amount, which counts up to the new value.</summary>
public sealed class RewardBoosterView : UiComponent
{
    const float Width = 150, Height = 180, IconSize = 116;

    // In seconds.
    const float HideDuration = 0.22f, CounterDelay = 0.08f, CounterDuration = 0.35f, CountBounceDuration = 0.2f;
    const float CountBounceScale = 1.15f;

    /// <summary>The colour of the amount after it has risen.</summary>
    static readonly ThemeColor CounterActiveColor = new(ButtonColors.Of(ColorStyleType.Green).Lip, ButtonColors.Of(ColorStyleType.Green).Face);

    readonly Image _iconImage = new Icon { Place = Place.Top(4, IconSize, IconSize) };
    readonly Text _countText = new Heading { Place = Place.BottomBar(56) };
    readonly CanvasGroup _canvasGroup = new();

    public RewardBoosterView()
    {
        Place = Place.Centre(Width, Height);
        Object.Add(_canvasGroup);
        Add(_iconImage, _countText);
    }

    public void Init(ItemVisualData visualData, int oldValue)
    {
        _iconImage.Picture = visualData.Sprite;
        ShowCount(oldValue);
    }

    public void PlayAnimation(int oldValue, int newValue) => new TweenSequence()
        .Pause(CounterDelay)
        .Append(Tween.Float(oldValue, newValue, CounterDuration, value => ShowCount((int)value)).Ease(Ease.OutQuad))
        .Call(() => _countText.Ink = CounterActiveColor)
        .Append(_countText.Transform.TweenScale(CountBounceScale, CountBounceDuration).Ease(Ease.OutBack))
        .Append(_countText.Transform.TweenScale(1, CountBounceDuration).Ease(Ease.OutQuad))
        .Real().LinkTo(this);

    /// <summary>Fades out, and then destroys the view.</summary>
    public void DeInit() => _canvasGroup.TweenAlpha(0, HideDuration).Ease(Ease.OutQuad).Real().LinkTo(this).OnComplete(Object.Destroy);

    void ShowCount(int count) => _countText.Text = count.Grouped();
}
