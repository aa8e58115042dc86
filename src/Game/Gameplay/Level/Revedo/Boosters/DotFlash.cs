using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.JsonLevel;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Lets a dot below a struck arrow swell and shine in the theme's colours, also while the game's time stands still.</summary>
static class DotFlash
{
    const float Seconds = 1, FadeSeconds = 0.3f, Swelling = 1.2f;

    public static void Play(SceneObject dot)
    {
        if (dot.Find<SpriteRenderer>() is not { } sprite)
            return;
        var (color, scale) = (sprite.Color, dot.Transform.LocalScale);
        var gradient = ColorsConfig.Instance.GetColorGradient(SaveUtility.DarkTheme);
        Run(Tween.Float(0, 1, Seconds, share => sprite.Color = gradient.Evaluate(share)).Ease(Ease.Linear))
            .OnComplete(() => Run(sprite.TweenColor(color, FadeSeconds)));
        Run(dot.Transform.TweenScale(scale * Swelling, Seconds / 2).Ease(Ease.OutSine))
            .OnComplete(() => Run(dot.Transform.TweenScale(scale, Seconds / 2)));

        // A dot from the pool may belong to another level when it is seen next.
        Tween Run(Tween tween) => tween.Real().LinkTo(dot, LinkKind.EndWhenDisabled);
    }
}
