using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>What the player hears and feels.</summary>
public class PelkoSettings
{
    public PlayerPrefsBool MusicEnabled { get; } = new("Settings.MusicEnabled", true);
    public PlayerPrefsBool SoundEnabled { get; } = new("Settings.SoundEnabled", true);
    public PlayerPrefsBool HapticEnabled { get; } = new("Settings.HapticEnabled", true);
}
