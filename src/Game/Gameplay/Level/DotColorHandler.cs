using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.JsonLevel;
using Data = DataStorage.Data;

namespace Gameplay.Monobehaviors;

/// <summary>Lights up a dot of the grid.</summary>
public sealed class DotColorHandler : Component
{
    SpriteRenderer? _spriteRenderer;

    /// <summary>Shows the dot in this colour, which then fades back to that of the theme's dots.</summary>
    public void SetColor(Color targetColor)
    {
        _spriteRenderer ??= Object.Find<SpriteRenderer>(inactiveToo: true)!;
        Tween.EndAll(_spriteRenderer);
        _spriteRenderer.Color = targetColor;
        _spriteRenderer.TweenColor(ColorsConfig.Instance.GetDotColor(SaveUtility.DarkTheme), seconds: Data.Configs.Animations.ArrowAnimations.TimeColorDots).LinkTo(this);
    }
}
