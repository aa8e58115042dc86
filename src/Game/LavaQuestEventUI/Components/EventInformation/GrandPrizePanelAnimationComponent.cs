using System.Numerics;
using Engine;
using Engine.Tweens;

namespace Components.EventInformation.Animations;

/// <summary>Moves the grand prize up and down while it is enabled.</summary>
public sealed class GrandPrizePanelAnimationComponent : Component
{
    Vector2? _startAnchoredPosition;

    public float MoveOffsetY { get; init; } = 20;
    public float HalfCycleDuration { get; init; } = 0.5f;
    public Ease Ease { get; init; } = Ease.InOutSine;

    protected override void OnEnabled()
    {
        var start = _startAnchoredPosition ??= Rect.AnchoredPosition;
        Rect.AnchoredPosition = start;
        Rect.IsRedrawnAlone = true;
        Tween.Vector(() => Rect.AnchoredPosition, position => Rect.AnchoredPosition = position, start + new Vector2(0, MoveOffsetY), HalfCycleDuration)
            .Ease(Ease).Forever(LoopKind.BackAndForth).LinkTo(this, LinkKind.EndWhenDisabled);
    }
}
