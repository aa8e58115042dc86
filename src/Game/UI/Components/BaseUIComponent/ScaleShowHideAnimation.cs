using System.Numerics;
using DataStorage;
using Engine;
using Gameplay.Configs;

namespace UI.Components.BaseUIComponent;

/// <summary>Lets something grow and shrink, the element itself unless there is another target.</summary>
public class ScaleShowHideAnimation : UIShowHideAnimation
{
    public Transform Target { get => field ?? Transform; init; }
    public bool UseUnscaledTime { get; init; }

    /// <summary>Its scales count; the rest is of no use here.</summary>
    public virtual PopupAnimationsSettings Settings { get; init; } = new();

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) =>
        Play(Settings.ScaleIn(Target).Real(UseUnscaledTime), Target.Object, cancellationToken);

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        Play(Settings.ScaleOut(Target).Real(UseUnscaledTime), Target.Object, cancellationToken);

    public override void ResetToShown() => Target.LocalScale = new Vector3(Settings.ScaleInEndValue);
    public override void ResetToHidden() => Target.LocalScale = new Vector3(Settings.ScaleOutEndValue);
}

/// <summary>Grows and shrinks as all popups do, also while the game is paused.</summary>
public sealed class ScaleShowHideAnimationDefault : ScaleShowHideAnimation
{
    public ScaleShowHideAnimationDefault() => UseUnscaledTime = true;

    public override PopupAnimationsSettings Settings => Data.Configs.Animations.PopupAnimations;
}
