using Engine;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>
/// Animates how a <see cref="ChangeableTextElement"/> is shown, hidden and changed. An animation for changes sets the new
/// text itself, at the right moment. The game doesn't use it yet.
/// </summary>
public sealed class TextElementAnimations : UIShowHideAnimation
{
    public UIShowHideAnimation? ShowHideAnimation { get; init; }

    /// <summary>The animation for changes of texts other than countdowns.</summary>
    public TimerAnimationProfile? BaseAnimationProfile { get; init; }

    /// <summary>The animations for changes of a countdown. The first one that is meant for the time left is played.</summary>
    public TimerAnimationProfile[] AnimationProfiles { get; init; } = [];

    public Task UpdateValueAnimationForTimersAsync(TimeSpan currentTime, Action updateAction)
    {
        foreach (var profile in AnimationProfiles)
            if (profile.MaxSecondsToBegan >= currentTime.TotalSeconds)
                return profile.AnimateAsync(currentTime, updateAction);
        updateAction();
        return Task.CompletedTask;
    }

    public Task UpdateValueAnimationAsync(Action updateAction)
    {
        if (BaseAnimationProfile != null)
            return BaseAnimationProfile.AnimateAsync(updateAction);
        updateAction();
        return Task.CompletedTask;
    }

    public override Task PlayShowAnimationAsync(CancellationToken cancellationToken) =>
        ShowHideAnimation?.PlayShowAnimationAsync(cancellationToken) ?? Task.CompletedTask;

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        ShowHideAnimation?.PlayHideAnimationAsync(cancellationToken) ?? Task.CompletedTask;

    public override void ResetToShown() => ShowHideAnimation?.ResetToShown();
    public override void ResetToHidden() => ShowHideAnimation?.ResetToHidden();

    internal override void PutOn(SceneObject element)
    {
        base.PutOn(element);
        ShowHideAnimation?.PutOn(element);
        foreach (var profile in AnimationProfiles.Append(BaseAnimationProfile).Distinct())
            if (profile != null)
                element.Add(profile);
    }
}
