using Engine;
using Engine.Tweens;

namespace UI.Components.BaseUIComponent;

/// <summary>How an element comes and goes. The element takes it onto its own object.</summary>
public abstract class UIShowHideAnimation : Component
{
    public abstract Task PlayShowAnimationAsync(CancellationToken cancellationToken);
    public abstract Task PlayHideAnimationAsync(CancellationToken cancellationToken);

    /// <summary>Takes the pose of a shown element at once.</summary>
    public abstract void ResetToShown();

    public abstract void ResetToHidden();

    internal virtual void PutOn(SceneObject element) => element.Add(this);

    /// <summary>Waits for a tween that ends with its element, or with the object that it moves.</summary>
    private protected Task Play(Tween tween, SceneObject moved, CancellationToken cancellationToken) =>
        tween.LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(moved, LinkKind.EndWhenDisabled).Done(cancellationToken);
}
