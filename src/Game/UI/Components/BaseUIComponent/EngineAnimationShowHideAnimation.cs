using Common;
using Engine.Clips;
using Engine.Tasks;

namespace UI.Components.BaseUIComponent;

/// <summary>
/// Plays clips by name: one to show the element, one while it is visible, and one to hide it. Delays are in seconds. Meant for
/// new screens; the game doesn't use it yet.
/// </summary>
public sealed class EngineAnimationShowHideAnimation : UIShowHideAnimation
{
    public ClipPlayer? Animation { get; init; }

    public float ShowDelay { get; init; }
    public string ShowAnimationName { get; init; } = "";
    public float ShowSpeedMultiplier { get; init; } = 1;

    /// <summary>The clip that follows the one to show the element. Without that one, it isn't played either.</summary>
    public string IdleAnimationName { get; init; } = "";
    public float IdleSpeedMultiplier { get; init; } = 1;

    public float HideDelay { get; init; }
    public string HideAnimationName { get; init; } = "";
    public float HideSpeedMultiplier { get; init; } = 1;

    public override async Task PlayShowAnimationAsync(CancellationToken cancellationToken)
    {
        if (ShowAnimationName.Length == 0)
            return;
        await Play(ShowAnimationName, ShowDelay, ShowSpeedMultiplier, cancellationToken);
        Animation?.Play(IdleAnimationName, IdleSpeedMultiplier);
    }

    public override Task PlayHideAnimationAsync(CancellationToken cancellationToken) =>
        Play(HideAnimationName, HideDelay, HideSpeedMultiplier, cancellationToken);

    public override void ResetToShown() => ShowEndOf(ShowAnimationName);
    public override void ResetToHidden() => ShowEndOf(HideAnimationName);

    async Task Play(string clipName, float delay, float speed, CancellationToken cancellationToken)
    {
        if (Animation == null || clipName.Length == 0)
            return;
        if (delay > 0)
            await Wait.Seconds(delay, cancellationToken);
        Animation.Enabled = true;
        await Animation.PlayAsync(clipName, speed, cancellationToken);
    }

    void ShowEndOf(string clipName)
    {
        if (Animation?[clipName] is not { } clip)
            return;
        clip.Share = 1;
        clip.Sample();
        // The clip plays from its start the next time.
        clip.Share = 0;
    }
}
