using DataStorage;
using Engine.Interface;
using Gameplay.Configs;

namespace UI.Components.BaseUIComponent;

/// <summary>Fades a group, by default the one on the element's own object.</summary>
public class FadeShowHideAnimation : UIShowHideAnimation
{
    public CanvasGroup? CanvasGroup { get => field ?? Get<CanvasGroup>(); init; }
    public bool UseUnscaledTime { get; init; }

    /// <summary>The settings of the animation, of which only those for fading are used.</summary>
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

/// <summary>Fades with the settings that all popups share, even while the game is paused.</summary>
public sealed class FadeShowHideAnimationDefault : FadeShowHideAnimation
{
    public FadeShowHideAnimationDefault() => UseUnscaledTime = true;

    public override PopupAnimationsSettings Settings => Data.Configs.Animations.PopupAnimations;
}
