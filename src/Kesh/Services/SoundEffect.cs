using Engine;
using Engine.Sound;

namespace Kesh.Services;

/// <summary>A sound of the game in all its variants.</summary>
public sealed class SoundEffect
{
    readonly List<SoundClip> _availableClips = [];
    int _count;

    public required IReadOnlyList<SoundClip> Clips { get; init; }
    public MixerGroup? Mixer { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Only one music plays at a time.</summary>
    public bool IsMusic { get; init; }

    public bool IsLooped { get; init; }

    /// <summary>How many of it may sound at the same time; 0 for any number.</summary>
    public int CountMax { get; init; }

    public bool IsCanPlay() => CountMax == 0 || _count < CountMax;

    /// <summary>Plays any variant, or this one. An index past the end means the last.</summary>
    public void Play(SoundSource source, int? index = null)
    {
        _count++;
        source.Clip = index is { } wanted ? Clips[Math.Min(wanted, Clips.Count - 1)] : TakeAnyClip();
        source.Volume = Volume;
        source.Group = Mixer;
        source.Loops = IsLooped;
        source.Play();
    }

    /// <summary>One of its sounds has ended.</summary>
    public void FreeOne() => _count--;

    /// <summary>No variant comes again before all the others have been heard.</summary>
    SoundClip TakeAnyClip()
    {
        if (_availableClips.Count == 0)
            _availableClips.AddRange(Clips);
        var index = Chance.Range(0, _availableClips.Count);
        var clip = _availableClips[index];
        _availableClips.RemoveAt(index);
        return clip;
    }
}
