using Engine;
using Engine.Sound;
using Kesh.Data;

namespace Kesh.Services;

/// <summary>Plays the game's sounds and its music by their names.</summary>
public sealed class AudioService : Component, IService
{
    static readonly PerGame<AudioService> Current = new();

    readonly SoundSource _musicSource = new();
    readonly Stack<SoundSource> _freeSoundSources = [];
    readonly Queue<(SoundSource Source, SoundEffect Effect)> _busySoundSources = [];
    SoundEffect? _currMusic;

    AudioService() { }

    public static AudioService Create() => Current.Value ??= new AudioService { Object = { Name = "AudioManager", SurvivesScenes = true } };

    public void Init()
    {
        Object.Add(_musicSource);
        App.Current.World.Add(this);
        GlobalService.Timer.Update.AddListener(FreeSilentSources);
    }

    /// <summary>
    /// Plays a random variant of a sound, or the one with this index, and returns its source. Returns null if the sound is
    /// already playing as often as it may.
    /// </summary>
    public async Task<SoundSource?> Play(string effectName, int? index = null)
    {
        var effect = await App.Current.Catalogue.Load<SoundEffect>($"SoundEffects/{effectName}.asset");
        if (!effect.IsCanPlay())
            return null;
        if (effect.IsMusic)
        {
            ChangeMusic(effect);
            return _musicSource;
        }
        var source = _freeSoundSources.TryPop(out var free) ? free : Object.Add(new SoundSource());
        _busySoundSources.Enqueue((source, effect));
        effect.Play(source, index);
        return source;
    }

    public void Stop(SoundSource? source) => source?.Stop();

    public void EnableMusic(bool enabled) => SetVolume(PelkoData.Configs.Audio.MusicVolumeTag, enabled);
    public void EnableSounds(bool enabled) => SetVolume(PelkoData.Configs.Audio.SoundVolumeTag, enabled);

    /// <summary>Stops all sounds when the application is paused. The music continues afterwards.</summary>
    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
            return;
        foreach (var (source, _) in _busySoundSources)
        {
            source.Stop();
            source.Clip = null;
        }
        FreeSilentSources();
    }

    void ChangeMusic(SoundEffect effect)
    {
        if (effect == _currMusic)
            return;
        _musicSource.Stop();
        _currMusic?.FreeOne();
        _currMusic = effect;
        effect.Play(_musicSource);
    }

    void FreeSilentSources()
    {
        for (var left = _busySoundSources.Count; left > 0; left--)
        {
            var busy = _busySoundSources.Dequeue();
            if (busy.Source.IsPlaying)
            {
                _busySoundSources.Enqueue(busy);
                continue;
            }
            busy.Effect.FreeOne();
            _freeSoundSources.Push(busy.Source);
        }
    }

    static void SetVolume(string group, bool enabled)
    {
        var audio = PelkoData.Configs.Audio;
        audio.MasterMixer[group].Decibels = enabled ? 0 : audio.MuteValue;
    }
}
