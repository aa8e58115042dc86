using Engine;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// Animates an element while it is shown, and stops before <see cref="ShowHideAnimation"/> shows or hides the element.
/// </summary>
public abstract class BehaviourAnimation : UIShowHideAnimation
{
    public UIShowHideAnimation? ShowHideAnimation { get; init; }

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken)
    {
        ClearBehaviourAnimation();
        return ShowHideAnimation?.PlayShowAnimationAsync(cancellationToken) ?? Task.CompletedTask;
    }

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken)
    {
        ClearBehaviourAnimation();
        return ShowHideAnimation?.PlayHideAnimationAsync(cancellationToken) ?? Task.CompletedTask;
    }

    public override void ResetToShown()
    {
        ClearBehaviourAnimation();
        ShowHideAnimation?.ResetToShown();
    }

    public override void ResetToHidden()
    {
        ClearBehaviourAnimation();
        ShowHideAnimation?.ResetToHidden();
    }

    public abstract void ClearBehaviourAnimation();

    internal override void PutOn(SceneObject element)
    {
        base.PutOn(element);
        ShowHideAnimation?.PutOn(element);
    }
}
