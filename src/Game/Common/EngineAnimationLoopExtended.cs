using Engine;
using Engine.Clips;

namespace Common;

/// <summary>Plays the usual clip from anywhere in it, so that several of a kind don't move in step.</summary>
public sealed class EngineAnimationLoopExtended(ClipPlayer animation) : Component
{
    public float SpeedMultiplier { get; init; } = 1;

    /// <summary>Where it may start, from 0 to 1.</summary>
    public float RandomStartPointMin { get; init; }

    /// <inheritdoc cref="RandomStartPointMin"/>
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
