using Engine;
using Engine.Clips;
using Engine.Tasks;

namespace Common;

/// <summary>Plays clips by name at a given speed, if player and clip exist. The game doesn't use it yet.</summary>
public static class EngineAnimationExtensions
{
    public static void Play(this ClipPlayer? animation, string clipName, float speedMultiplier = 1)
    {
        if (animation.IsGone() || animation[clipName] is not { } clip)
            return;
        clip.Speed = speedMultiplier;
        animation.Play(clipName);
    }

    /// <summary>Plays the clip to its end, and then restores its earlier speed.</summary>
    public static async Task PlayAsync(
        this ClipPlayer? animation, string clipName, float speedMultiplier = 1, CancellationToken cancellationToken = default)
    {
        if (animation.IsGone() || animation[clipName] is not { } clip)
            return;
        var speedBefore = clip.Speed;
        animation.Play(clipName, speedMultiplier);
        try
        {
            await Wait.While(() => !animation.IsGone() && animation.Playing == clip, cancellationToken);
        }
        finally
        {
            clip.Speed = speedBefore;
        }
    }
}
