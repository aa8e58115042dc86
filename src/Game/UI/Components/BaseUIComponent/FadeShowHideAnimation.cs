using DataStorage;
using Engine.Interface;
using Gameplay.Configs;

namespace UI.Components.BaseUIComponent;

/// <summary>Fades a group, that of the element itself unless there is another one.</summary>
public class FadeShowHideAnimation : UIShowHideAnimation
{
    public CanvasGroup? CanvasGroup { get => field ?? Get<CanvasGroup>(); init; }
    public bool UseUnscaledTime { get; init; }

    /// <summary>Its fades count; the rest is of no use here.</summary>
    public virtual PopupAnimationsSettings Settings { get; init; } = new();

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) => CanvasGroup is { } group
        ? Play(Settings.FadeIn(group).Real(UseUnscaledTime), group.Object, cancellationToken)
        : Task.CompletedTask;

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) => CanvasGroup is { } group
        ? Play(Settings.FadeOut(group).Real(UseUnscaledTime), group.Object, cancellationToken)
        : Task.CompletedTask;

    public override void ResetToShown() => CanvasGroup?.Alpha = Settings.FadeInEndValue;
    public override void ResetToHidden() => CanvasGroup?.Alpha = Settings.FadeOutEndValue;
}

/// <summary>Fades as all popups do, also while the game is paused.</summary>
public sealed class FadeShowHideAnimationDefault : FadeShowHideAnimation
{
    public FadeShowHideAnimationDefault() => UseUnscaledTime = true;

    public override PopupAnimationsSettings Settings => Data.Configs.Animations.PopupAnimations;
}
