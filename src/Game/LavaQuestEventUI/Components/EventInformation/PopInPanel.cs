using Engine.Interface;
using Engine.Tweens;

namespace Components.EventInformation.Animations;

/// <summary>A panel that pops up beside a step of the road.</summary>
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

/// <summary>The panel with the number of birds on a step.</summary>
public sealed class MembersCountPanelComponent : PopInPanel;

/// <summary>The panel with the share of the prize for each bird on a step.</summary>
public sealed class ShowRewardPanelAnimationComponent : PopInPanel;
