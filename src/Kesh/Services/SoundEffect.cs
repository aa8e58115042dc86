using Engine;
using Engine.Sound;

namespace Kesh.Services;

/// <summary>A sound of the game with all its variants.</summary>
public sealed class SoundEffect
{
    readonly List<SoundClip> _availableClips = [];
    int _playingCount;

    public required IReadOnlyList<SoundClip> Clips { get; init; }
    public MixerGroup? Mixer { get; init; }

    /// <summary>The volume, from 0 to 1.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Whether this is music, of which only one piece plays at a time.</summary>
    public bool IsMusic { get; init; }

    public bool IsLooped { get; init; }

    /// <summary>The number of times that the sound can play simultaneously; 0 for no limit.</summary>
    public int CountMax { get; init; }

    public bool IsCanPlay() => CountMax == 0 || _playingCount < CountMax;

    /// <summary>Plays a random variant, or the one with this index. An index past the end means the last variant.</summary>
    public void Play(SoundSource source, int? index = null)
    {
        _playingCount++;
        source.Clip = index is { } wanted ? Clips[Math.Min(wanted, Clips.Count - 1)] : TakeAnyClip();
        source.Volume = Volume;
        source.Group = Mixer;
        source.Loops = IsLooped;
        source.Play();
    }

    /// <summary>Records that one playback of the sound has ended.</summary>
    public void FreeOne() => _playingCount--;

    /// <summary>Returns a random variant. None is repeated before all others have been played.</summary>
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
