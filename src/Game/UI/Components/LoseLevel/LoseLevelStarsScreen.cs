using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;

namespace UI.Components.LoseLevel;

/// <summary>
/// Sells new stars. The first click on the close button shows what the player would lose, and the second one gives up.
/// </summary>
[Template(ScreenNames.LoseLevelStarsScreen)]
public sealed partial class LoseLevelStarsScreen : LoseLevelScreenBase
{
    const float FadeSeconds = 0.15f;

    /// <summary>Whether the close button has been clicked once, so that the next click gives up.</summary>
    bool _isSecondCloseClick;

    private protected override string? Sound => null;
    private protected override bool OffersVideo => base.OffersVideo && Data.Meta.Ads.RewardedState.AdBoostersEnabled.Value;

    protected override void OnInit(LoseLevelData data)
    {
        base.OnInit(data);
        _goldWay.ShowAmount("x", data.ExtraValue.GoldValue);
        _adWay.ShowAmount("x", data.ExtraValue.AdsValue);
        _adWay.Active = OffersVideo && data.ButtonVariants != ViewVariants.OnlyGold;
        _goldWay.Active = !_adWay.Active || data.ButtonVariants != ViewVariants.OnlyAd;
    }

    protected override void OnCloseButtonClicked()
    {
        if (_isSecondCloseClick)
        {
            base.OnCloseButtonClicked();
            return;
        }
        _isSecondCloseClick = true;
        Fade(_reviveView, 0);
        Fade(_acceptView, 1);
    }

    void Fade(CanvasGroup view, float alpha)
    {
        view.BlocksRays = alpha > 0;
        view.TweenAlpha(alpha, FadeSeconds).LinkTo(this, LinkKind.EndWhenDisabled);
    }
}
