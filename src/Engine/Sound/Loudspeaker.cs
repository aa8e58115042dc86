using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Sound;

/// <summary>
/// Where sounds are heard. A machine without one is no error, nor is one that is unplugged: then nothing sounds until there
/// is one again.
/// </summary>
public sealed unsafe class Loudspeaker : IDisposable
{
    /// <summary>The system cuts off what gets louder than 1 while it mixes. So it mixes everything this much quieter.</summary>
    const float Room = 32;

    readonly bool _hasDriver = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    readonly List<Voice> _voices = [];
    readonly GCHandle<Limiter> _limiter = new(new());
    SDL_AudioDeviceID _device;
    int _devicesWhenTried = -1;
    bool _isPaused;

    public Loudspeaker()
    {
        if (_hasDriver && SDL_GetCurrentAudioDriver() == "alsa")
            SilenceAlsa();
    }

    public void Dispose()
    {
        _voices.ForEach(static voice => voice.Destroy());
        _voices.Clear();
        if (_device != 0)
            SDL_CloseAudioDevice(_device);
        _limiter.Dispose();
        if (_hasDriver)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Two equal sounds in one frame would only be louder than one: the second isn't heard.</summary>
    internal Voice? Play(SoundClip clip, bool loops, float pitch, float volume, MixerGroup? group)
    {
        if (!Open() || _voices.Exists(voice => voice.IsNew && voice.Clip == clip))
            return null;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = clip.Channels, freq = clip.Rate };
        // It gets its first samples before it is heard, and takes none without knowing what they are to become.
        var stream = SDL_CreateAudioStream(&format, &format);
        if (stream == null)
            return null;
        var voice = new Voice(stream, clip, loops, pitch, volume, group);
        _voices.Add(voice);
        SDL_BindAudioStream(_device, stream);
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
        if (!paused)
        {
            // The last one still holds a moment of sounds that have been stopped since.
            _limiter.Target = new();
            SDL_ResumeAudioDevice(_device);
            return;
        }
        SDL_PauseAudioDevice(_device);
        _voices.ForEach(static voice => voice.FinishFading());
    }

    bool Open()
    {
        // One that couldn't be opened is tried again only when something was plugged in or out: the system may log each try.
        if (_device != 0 || !_hasDriver || CountDevices() == _devicesWhenTried)
            return _device != 0;
        _devicesWhenTried = CountDevices();
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        SDL_SetAudioDeviceGain(_device, 1 / Room);
        SDL_SetAudioPostmixCallback(_device, &FinishMix, GCHandle<Limiter>.ToIntPtr(_limiter));
        SetPaused(_isPaused);
        return _device != 0;
    }

    /// <summary>Keeps ALSA from writing on the terminal what SDL reports anyway: that a device can't be opened.</summary>
    static void SilenceAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreError);
    }

    /// <summary>Gets the error's place and text from ALSA, and needs neither.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreError() { }

    static int CountDevices()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }

    /// <summary>Gets everything that sounds together, on a thread of its own, shortly before it is heard.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void FinishMix(nint limiter, SDL_AudioSpec* format, float* samples, int bytes)
    {
        var mix = new Span<float>(samples, bytes / sizeof(float));
        foreach (ref var sample in mix)
            sample *= Room;
        GCHandle<Limiter>.FromIntPtr(limiter).Target.Run(mix, format->channels);
    }
}
