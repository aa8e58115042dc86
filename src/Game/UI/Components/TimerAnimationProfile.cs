using Engine;
using Engine.Sound;
using Engine.Tasks;
using Services;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>
/// A movement for the moment at which a text changes. It ends with its element, and then no text is written any more.
/// </summary>
public abstract class TimerAnimationProfile : Component
{
    /// <summary>It is for times that are no longer than this.</summary>
    public float MaxSecondsToBegan { get; init; } = 10;

    /// <summary>For a countdown.</summary>
    public abstract Task AnimateAsync(TimeSpan currentTime, Action updateAction);

    /// <summary>For any text.</summary>
    public abstract Task AnimateAsync(Action updateAction);

    public abstract void Clear();

    protected override void OnDestroyed() => Clear();
}

/// <summary>The text jumps up a little.</summary>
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

/// <summary>Time is running out: the text jumps and flashes, and a sound begins, once in its life.</summary>
/// <param name="sound">The name of the effect; none when it is empty.</param>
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

    // A source that has fallen silent may be playing something else by now.
    void StopSound()
    {
        if (_audioSource?.Clip == _clip)
            _audioSource?.Stop();
    }
}
