using Engine.Sound;

namespace Kesh.Configs;

/// <summary>How music and sounds are switched off.</summary>
[GameConfig(ConfigName = "AudioConfig")]
public sealed class AudioConfig
{
    public required Mixer MasterMixer { get; init; }

    /// <summary>The mixer's group of all music.</summary>
    public required string MusicVolumeTag { get; init; }

    /// <summary>The mixer's group of all other sounds.</summary>
    public required string SoundVolumeTag { get; init; }

    /// <summary>In decibels.</summary>
    public required float MuteValue { get; init; }
}
