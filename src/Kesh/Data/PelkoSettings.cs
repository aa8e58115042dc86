using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>The player's settings for music, sounds and vibration.</summary>
public class PelkoSettings
{
    public PlayerPrefsBool MusicEnabled { get; } = new("Settings.MusicEnabled", true);
    public PlayerPrefsBool SoundEnabled { get; } = new("Settings.SoundEnabled", true);
    public PlayerPrefsBool HapticEnabled { get; } = new("Settings.HapticEnabled", true);
}
