using Engine;
using Engine.Sound;
using Engine.Tasks;
using Services;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>
/// Animates a change of a <see cref="ChangeableTextElement"/>. The animation is cancelled when its element is destroyed, and
/// the text is no longer updated. The game doesn't use it yet.
/// </summary>
public abstract class TimerAnimationProfile : Component
{
    /// <summary>The animation is used once the time left, in seconds, isn't longer than this.</summary>
    public float MaxSecondsToBegan { get; init; } = 10;

    /// <summary>Animates a change of a countdown.</summary>
    public abstract Task AnimateAsync(TimeSpan currentTime, Action updateAction);

    /// <summary>Animates a change of any other text.</summary>
    public abstract Task AnimateAsync(Action updateAction);

    public abstract void Clear();

    protected override void OnDestroyed() => Clear();
}

/// <summary>
/// Scales the text up for a moment when it changes, in a countdown only at the seconds for which the animation is set. The
/// game doesn't use it yet.
/// </summary>
public sealed class BouncingTimerAnimationProfile(BounceAnimation animation) : TimerAnimationProfile
{
    public override Task AnimateAsync(TimeSpan currentTime, Action updateAction)
    {
        if (animation.IsValidSecond(currentTime.TotalSeconds))
            return AnimateAsync(updateAction);
        updateAction();
        return Task.CompletedTask;
    }

    public override Task AnimateAsync(Action updateAction) => animation.AnimateAsync(updateAction, DestroyToken);

    public override void Clear() => animation.Clear();
}

/// <summary>
/// Warns that time is running out. The text jumps and flashes, each at the seconds for which that animation is set, and a
/// sound starts, but only once. The game doesn't use it yet.
/// </summary>
/// <param name="sound">The name of the sound effect; empty for none.</param>
public sealed class WarningHighlightTimerAnimationProfile(string sound, BounceAnimation bounceAnimation, HighlightAnimation highlightAnimation)
    : TimerAnimationProfile
{
    SoundSource? _audioSource;
    SoundClip? _clip;

    public override async Task AnimateAsync(TimeSpan currentTime, Action updateAction)
    {
        var bounces = bounceAnimation.IsValidSecond(currentTime.TotalSeconds);
        var flashes = highlightAnimation.IsValidSecond(currentTime.TotalSeconds);
        if (bounces || flashes)
            StartSound().Forget();
        else
            StopSound();

        var flash = flashes ? highlightAnimation.AnimateAsync(null, DestroyToken) : Task.CompletedTask;
        if (bounces)
            await bounceAnimation.AnimateAsync(updateAction, DestroyToken);
        else
            updateAction();
        await flash;
    }

    public override Task AnimateAsync(Action updateAction) =>
        Task.WhenAll(bounceAnimation.AnimateAsync(updateAction, DestroyToken), highlightAnimation.AnimateAsync(null, DestroyToken));

    public override void Clear()
    {
        StopSound();
        _audioSource = null;
        bounceAnimation.Clear();
        highlightAnimation.Clear();
    }

    async Task StartSound()
    {
        if (!_audioSource.IsGone() || sound.Length == 0)
            return;
        _audioSource = await ServiceLocator.AudioService.Play(sound);
        _clip = _audioSource?.Clip;
    }

    // A source that has finished its clip may already be playing another one.
    void StopSound()
    {
        if (_audioSource?.Clip == _clip)
            _audioSource?.Stop();
    }
}
