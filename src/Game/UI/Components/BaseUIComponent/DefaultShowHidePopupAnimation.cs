using System.Numerics;
using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// Scales and fades a popup's window and fades its background, even while the game is paused. Does nothing if
/// <see cref="Content"/> or <see cref="ContentCanvasGroup"/> is null.
/// </summary>
public sealed class DefaultShowHidePopupAnimation : UIShowHideAnimation
{
    public Transform? Content { get; init; }
    public CanvasGroup? ContentCanvasGroup { get; init; }
    public CanvasGroup? BackgroundCanvasGroup { get; init; }

    static PopupAnimationsSettings Settings => Data.Configs.Animations.PopupAnimations;

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) =>
        Play(Settings.ScaleIn, Settings.FadeIn, cancellationToken);

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        Play(Settings.ScaleOut, Settings.FadeOut, cancellationToken);

    public override void ResetToShown() => Reset(Settings.ScaleInEndValue, Settings.FadeInEndValue);
    public override void ResetToHidden() => Reset(Settings.ScaleOutEndValue, Settings.FadeOutEndValue);

    Task Play(Func<Transform, Tween> scale, Func<CanvasGroup, Tween> fade, CancellationToken cancellationToken)
    {
        if (Content == null || ContentCanvasGroup == null)
            return Task.CompletedTask;
        return Task.WhenAll(
            Play(scale(Content).Real(), Content.Object, cancellationToken),
            Fade(ContentCanvasGroup),
            BackgroundCanvasGroup == null ? Task.CompletedTask : Fade(BackgroundCanvasGroup));

        Task Fade(CanvasGroup group) => Play(fade(group).Real(), group.Object, cancellationToken);
    }

    void Reset(float scale, float alpha)
    {
        if (Content == null || ContentCanvasGroup == null)
            return;
        Content.LocalScale = new Vector3(scale);
        ContentCanvasGroup.Alpha = alpha;
        BackgroundCanvasGroup?.Alpha = alpha;
    }
}
