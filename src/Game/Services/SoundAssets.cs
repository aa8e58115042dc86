using System.Text.RegularExpressions;
using Engine;
using Engine.Assets;
using Engine.Sound;
using Kesh.Configs;
using Kesh.Services;
using Tools.Common;

namespace Services;

/// <summary>
/// Registers a sound effect for each file in the folder of sounds, such as "Win" for "Win.wav". Numbered files are variants of
/// one effect, in this order: "Star2.wav" is the second variant of "Star".
/// </summary>
public static partial class SoundAssets
{
    const string Folder = "sounds";
    const float SilentDecibels = -80;

    public static void Register(Catalogue catalogue)
    {
        foreach (var files in App.Current.Content.List(Folder, ".wav").GroupBy(file => Name().Match(file).Value))
            catalogue.RegisterAsset($"SoundEffects/{files.Key}.asset", () => Make(files.Key, files));
    }

    [Asset(ConfigPath.Audio)]
    public static AudioConfig Config() => new() { MasterMixer = new(), MusicVolumeTag = "Music", SoundVolumeTag = "Sounds", MuteValue = SilentDecibels };

    static SoundEffect Make(string name, IEnumerable<string> files)
    {
        var audio = App.Current.Catalogue.Load<AudioConfig>(ConfigPath.Audio).GetAwaiter().GetResult();
        var isMusic = name == "Music";
        return new()
        {
            // By length first, so that "Star10.wav" comes after "Star9.wav".
            Clips = [.. files.OrderBy(file => file.Length).ThenBy(file => file).Select(SoundClip.Load)],
            Mixer = audio.MasterMixer[isMusic ? audio.MusicVolumeTag : audio.SoundVolumeTag],
            IsMusic = isMusic,
            IsLooped = isMusic,
            // Sounds that often start at the same time would be too loud together. 0 means no limit.
            CountMax = name switch { "OnAddedCoin" => 6, "Block" => 4, "LavaJump" or "LavaSink" => 3, _ => 0 },
        };
    }

    /// <summary>Matches the name of a file without its number and its extension.</summary>
    [GeneratedRegex(@"[^/]+?(?=\d*\.wav$)")]
    private static partial Regex Name();
}
