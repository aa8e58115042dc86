using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace Components.EventInformation.Animations;

/// <summary>Something that pops up beside a step.</summary>
public abstract class PopInPanel : UiComponent
{
    Tween? _showTween;

    public float ShowDuration { get; init; } = 0.25f;
    public float StartScale { get; init; }
    public Ease ShowEase { get; init; } = Ease.OutBack;

    public void SetupState(bool state, bool immediately)
    {
        _showTween?.End();
        Active = state;
        if (!state || immediately)
            return;
        Transform.LocalScale = new(StartScale);
        _showTween = Transform.TweenScale(1, ShowDuration).Ease(ShowEase).LinkTo(this, LinkKind.EndWhenDisabled);
    }
}

/// <summary>How many birds are on a step.</summary>
public sealed class MembersCountPanelComponent : PopInPanel;

/// <summary>What each of them would get.</summary>
public sealed class ShowRewardPanelAnimationComponent : PopInPanel;

/// <summary>Lets the grand prize float up and down as long as it is there.</summary>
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
        Tween.Vector(() => Rect.AnchoredPosition, position => Rect.AnchoredPosition = position, start + new Vector2(0, MoveOffsetY), HalfCycleDuration)
            .Ease(Ease).Forever(LoopKind.BackAndForth).LinkTo(this, LinkKind.EndWhenDisabled);
    }
}
