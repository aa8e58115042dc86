using System.Numerics;
using DataStorage;
using Engine;
using Gameplay.Configs;

namespace UI.Components.BaseUIComponent;

/// <summary>Scales the target, by default the element itself, up to show it and down to hide it.</summary>
public class ScaleShowHideAnimation : UIShowHideAnimation
{
    public Transform Target { get => field ?? Transform; init; }
    public bool UseUnscaledTime { get; init; }

    /// <summary>The settings of the animation, of which only those for scaling are used.</summary>
    public virtual PopupAnimationsSettings Settings { get; init; } = new();

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) =>
        Play(Settings.ScaleIn(Target).Real(UseUnscaledTime), Target.Object, cancellationToken);

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        Play(Settings.ScaleOut(Target).Real(UseUnscaledTime), Target.Object, cancellationToken);

    public override void ResetToShown() => Target.LocalScale = new Vector3(Settings.ScaleInEndValue);
    public override void ResetToHidden() => Target.LocalScale = new Vector3(Settings.ScaleOutEndValue);
}

/// <summary>Scales with the settings that all popups share, even while the game is paused.</summary>
public sealed class ScaleShowHideAnimationDefault : ScaleShowHideAnimation
{
    public ScaleShowHideAnimationDefault() => UseUnscaledTime = true;

    public override PopupAnimationsSettings Settings => Data.Configs.Animations.PopupAnimations;
}
