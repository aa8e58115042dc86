using Engine.Interface;
using Engine.Tweens;

namespace UI.Components;

/// <summary>
/// Hides a group while it is held down, so that the player can see what is behind it. Meant for new screens; the game doesn't use
/// it yet.
/// </summary>
public sealed class HoldToHideButton : UiComponent, IPointerDown, IPointerUp
{
    Tween? _tween;

    public HoldToHideButton() => TakesRays = true;

    public CanvasGroup? CanvasGroup { get; init; }

    /// <summary>The duration of the fade, in seconds.</summary>
    public float AnimationDuration { get; init; }

    public void OnPointerDown(PointerEvent pointer) => Fade(0);
    public void OnPointerUp(PointerEvent pointer) => Fade(1);

    protected override void OnDisabled() => _tween?.End();

    void Fade(float alpha)
    {
        _tween?.End();
        _tween = CanvasGroup?.TweenAlpha(alpha, AnimationDuration).LinkTo(CanvasGroup, LinkKind.EndWhenDisabled);
    }
}
