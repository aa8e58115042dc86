using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Applies the player's settings for music, sounds and haptics.</summary>
public sealed class InitSettingsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        ServiceLocator.AudioService.EnableMusic(Data.Settings.MusicEnabled.Value);
        ServiceLocator.AudioService.EnableSounds(Data.Settings.SoundEnabled.Value);
        ServiceLocator.HapticService.EnableHaptic(Data.Settings.HapticEnabled.Value);
    }
}
