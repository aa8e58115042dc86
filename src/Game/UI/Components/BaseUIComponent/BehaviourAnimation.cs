using Engine;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// Animates an element while it is visible. Derived classes start that animation; showing or hiding the element stops it, and
/// plays <see cref="ShowHideAnimation"/> instead. The game doesn't use it yet.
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

    /// <summary>Stops the animation that plays while the element is visible.</summary>
    public abstract void ClearBehaviourAnimation();

    internal override void PutOn(SceneObject element)
    {
        base.PutOn(element);
        ShowHideAnimation?.PutOn(element);
    }
}
