using Engine;
using Engine.Tweens;

namespace UI.Components.BaseUIComponent;

/// <summary>Animates how an element is shown and hidden, as a component of the element's object.</summary>
public abstract class UIShowHideAnimation : Component
{
    public abstract Task PlayShowAnimationAsync(CancellationToken cancellationToken);
    public abstract Task PlayHideAnimationAsync(CancellationToken cancellationToken);

    /// <summary>Puts the target into its shown state at once.</summary>
    public abstract void ResetToShown();

    public abstract void ResetToHidden();

    internal virtual void PutOn(SceneObject element) => element.Add(this);

    /// <summary>Plays a tween that ends early if the element or the moved object is disabled.</summary>
    private protected Task Play(Tween tween, SceneObject moved, CancellationToken cancellationToken) =>
        tween.LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(moved, LinkKind.EndWhenDisabled).Done(cancellationToken);
}
