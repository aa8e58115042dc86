using Engine.Sound;

namespace Kesh.Configs;

/// <summary>The mixer, and what is needed to mute music and sounds.</summary>
[GameConfig(ConfigName = "AudioConfig")]
public sealed class AudioConfig
{
    public required Mixer MasterMixer { get; init; }

    /// <summary>The mixer's group of all music.</summary>
    public required string MusicVolumeTag { get; init; }

    /// <summary>The mixer's group of all other sounds.</summary>
    public required string SoundVolumeTag { get; init; }

    /// <summary>The volume of a muted group, in decibels.</summary>
    public required float MuteValue { get; init; }
}
