using Engine;
using Engine.Clips;

namespace Common;

/// <summary>
/// Plays the default clip from a random position, so that several objects with the same clip don't move in step. The game
/// has no such objects yet.
/// </summary>
public sealed class EngineAnimationLoopExtended(ClipPlayer animation) : Component
{
    public float SpeedMultiplier { get; init; } = 1;

    /// <summary>The earliest position in the clip at which it may start, from 0 to 1.</summary>
    public float RandomStartPointMin { get; init; }

    /// <summary>The latest position in the clip at which it may start, from 0 to 1.</summary>
    public float RandomStartPointMax { get; init; } = 1;

    protected override void OnCreated()
    {
        if (animation.Default is not { } clip)
            return;
        clip.Speed *= SpeedMultiplier;
        clip.Share = Math.Clamp(Chance.Range(RandomStartPointMin, RandomStartPointMax), 0, 1);
        animation.Play();
    }
}
