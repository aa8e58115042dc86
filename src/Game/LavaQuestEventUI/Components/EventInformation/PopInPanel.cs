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
