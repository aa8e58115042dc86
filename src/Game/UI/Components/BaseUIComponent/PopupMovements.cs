using Engine;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;

namespace UI.Components.BaseUIComponent;

/// <summary>Creates the tweens that the settings of popups describe. Each starts from the target's current state.</summary>
static class PopupMovements
{
    extension(PopupAnimationsSettings settings)
    {
        public Tween ScaleIn(Transform target) =>
            target.TweenScale(settings.ScaleInEndValue, settings.ScaleInDuration).Delay(settings.ScaleInDelay).Ease(settings.ScaleInCurve);

        public Tween ScaleOut(Transform target) =>
            target.TweenScale(settings.ScaleOutEndValue, settings.ScaleOutDuration).Delay(settings.ScaleOutDelay).Ease(settings.ScaleOutCurve);

        public Tween FadeIn(CanvasGroup group) =>
            group.TweenAlpha(settings.FadeInEndValue, settings.FadeInDuration).Delay(settings.FadeInDelay).Ease(settings.FadeInCurve);

        public Tween FadeOut(CanvasGroup group) =>
            group.TweenAlpha(settings.FadeOutEndValue, settings.FadeOutDuration).Delay(settings.FadeOutDelay).Ease(settings.FadeOutCurve);
    }
}
