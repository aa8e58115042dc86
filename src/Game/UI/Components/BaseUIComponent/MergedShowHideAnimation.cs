using Engine;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// Plays several animations, in parallel or one after the other. An animation may be used both to show and to hide.
/// </summary>
public sealed class MergedShowHideAnimation : UIShowHideAnimation
{
    public UIShowHideAnimation[] AnimationSequenceIn { get; init; } = [];
    public UIShowHideAnimation[] AnimationSequenceOut { get; init; } = [];
    public bool PlayParallel { get; init; } = true;

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) =>
        PlayAll(AnimationSequenceIn, animation => animation.PlayShowAnimationAsync(cancellationToken));

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        PlayAll(AnimationSequenceOut, animation => animation.PlayHideAnimationAsync(cancellationToken));

    public override void ResetToShown() => Array.ForEach(AnimationSequenceIn, static animation => animation.ResetToShown());
    public override void ResetToHidden() => Array.ForEach(AnimationSequenceOut, static animation => animation.ResetToHidden());

    internal override void PutOn(SceneObject element)
    {
        base.PutOn(element);
        foreach (var animation in AnimationSequenceIn.Union(AnimationSequenceOut))
            animation.PutOn(element);
    }

    async Task PlayAll(UIShowHideAnimation[] animations, Func<UIShowHideAnimation, Task> play)
    {
        if (PlayParallel)
        {
            await Task.WhenAll(animations.Select(play));
            return;
        }
        foreach (var animation in animations)
            await play(animation);
    }
}
