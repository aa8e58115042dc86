using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace UI.Components.BaseUIComponent;

/// <summary>Slides the target, by default the element itself, between two positions. Times are in seconds.</summary>
public sealed class AnchorPositionShowHideAnimation : UIShowHideAnimation
{
    public RectTransform Target { get => field ?? Rect; init; }

    public float InDelay { get; init; }
    public float InDuration { get; init; } = 0.25f;
    public Curve InCurve { get; init; } = Curve.Linear;
    public Vector2 InEndValue { get; init; }

    public float OutDelay { get; init; }
    public float OutDuration { get; init; } = 0.25f;
    public Curve OutCurve { get; init; } = Curve.Linear;
    public Vector2 OutEndValue { get; init; }

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) =>
        Play(Target.TweenAnchoredPosition(InEndValue, InDuration).Delay(InDelay).Ease(InCurve), Target.Object, cancellationToken);

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        Play(Target.TweenAnchoredPosition(OutEndValue, OutDuration).Delay(OutDelay).Ease(OutCurve), Target.Object, cancellationToken);

    public override void ResetToShown() => Target.AnchoredPosition = InEndValue;
    public override void ResetToHidden() => Target.AnchoredPosition = OutEndValue;
}
