using SDL;
using static SDL.SDL3;

namespace Engine.Sound;

/// <summary>
/// Where sounds are heard. A machine without one is no error, nor is one that is unplugged: then nothing sounds until there
/// is one again.
/// </summary>
public sealed unsafe class Loudspeaker : IDisposable
{
    readonly bool _hasDriver = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    readonly List<Voice> _voices = [];
    SDL_AudioDeviceID _device;
    int _devicesWhenTried = -1;
    bool _isPaused;

    public void Dispose()
    {
        _voices.ForEach(static voice => voice.Destroy());
        _voices.Clear();
        if (_device != 0)
            SDL_CloseAudioDevice(_device);
        if (_hasDriver)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    internal Voice? Play(SoundClip clip, bool loops, float pitch, float volume, MixerGroup? group)
    {
        if (!Open())
            return null;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = clip.Channels, freq = clip.Rate };
        var stream = SDL_CreateAudioStream(&format, null);
        if (stream == null)
            return null;
        SDL_BindAudioStream(_device, stream);
        var voice = new Voice(stream, clip, loops, pitch, volume, group);
        _voices.Add(voice);
        return voice;
    }

    /// <summary>Keeps everything that sounds supplied, once a frame.</summary>
    internal void Run()
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i].Run())
                continue;
            _voices[i].Destroy();
            _voices.RemoveAt(i);
        }
    }

    /// <summary>A minimised game is silent; everything goes on where it was.</summary>
    internal void SetPaused(bool paused)
    {
        _isPaused = paused;
        if (_device == 0)
            return;
        if (paused)
            SDL_PauseAudioDevice(_device);
        else
            SDL_ResumeAudioDevice(_device);
    }

    bool Open()
    {
        // One that couldn't be opened is tried again only when something was plugged in or out: the system may log each try.
        if (_device != 0 || !_hasDriver || CountDevices() == _devicesWhenTried)
            return _device != 0;
        _devicesWhenTried = CountDevices();
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        SetPaused(_isPaused);
        return _device != 0;
    }

    static int CountDevices()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }
}
