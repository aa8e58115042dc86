using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.JsonLevel;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// Makes a dot below a struck arrow grow and glow in the theme's colours. The animation runs in real time, so also while the
/// game's time is stopped.
/// </summary>
static class DotFlash
{
    const float Seconds = 1, FadeSeconds = 0.3f, Swelling = 1.2f;

    public static void Play(SceneObject dot)
    {
        if (dot.Find<SpriteRenderer>() is not { } sprite)
            return;
        var scale = dot.Transform.LocalScale;
        var gradient = ColorsConfig.Instance.GetColorGradient(SaveUtility.DarkTheme);
        Run(Tween.Float(0, 1, Seconds, share => sprite.Color = gradient.Evaluate(share)).Ease(Ease.Linear))
            .OnComplete(() => Run(sprite.TweenColor(ColorsConfig.Instance.GetDotColor(SaveUtility.DarkTheme), FadeSeconds)));
        Run(dot.Transform.TweenScale(scale * Swelling, Seconds / 2).Ease(Ease.OutSine))
            .OnComplete(() => Run(dot.Transform.TweenScale(scale, Seconds / 2)));

        // The animation ends when the dot is disabled, as the dot may belong to another level when it is next taken from the
        // pool.
        Tween Run(Tween tween) => tween.Real().LinkTo(dot, LinkKind.EndWhenDisabled);
    }
}
