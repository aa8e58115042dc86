using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Sound;

/// <summary>
/// Plays sounds on the system's audio device. A missing or unplugged device is no error: the game is silent until there is one.
/// </summary>
public sealed unsafe class Loudspeaker : IDisposable
{
    /// <summary>
    /// The factor by which sounds are mixed more quietly, as SDL clips a mix that exceeds 1.
    /// <see cref="FinishMix"/> restores the volume.
    /// </summary>
    const float Headroom = 32;

    /// <summary>The change of the volume per sample when the sound is paused or resumed, which takes 20 ms.</summary>
    const float FadeStep = 0.001f;

    /// <summary>The longest wait for the sound to fade out, in case the device has stopped by itself.</summary>
    const int MaxFadeMilliseconds = 200;

    readonly bool _hasDriver = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    readonly List<Voice> _voices = [];
    readonly Limiter _limiter = new();
    readonly GCHandle<Loudspeaker> _handle;
    SDL_AudioDeviceID _device;
    int _devicesWhenTried = -1;
    volatile bool _isPaused, _isSilent = true;

    /// <summary>The volume of the mix, from 0 while the device is paused to 1. Only the audio thread uses it.</summary>
    float _fade;

    public Loudspeaker()
    {
        _handle = new(this);
        if (_hasDriver && SDL_GetCurrentAudioDriver() == "alsa")
            SilenceAlsa();
    }

    public void Dispose()
    {
        SetPaused(true); // fades out
        _voices.ForEach(static voice => voice.Destroy());
        _voices.Clear();
        if (_device != 0)
            SDL_CloseAudioDevice(_device);
        _handle.Dispose();
        if (_hasDriver)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>
    /// Plays a clip. Returns null if the clip was already started in this frame, as a second one would only make it louder. Also returns
    /// null without a device, unless the clip loops: it is then heard as soon as another clip finds a device.
    /// </summary>
    internal Voice? Play(SoundClip clip, bool loops, float volume, MixerGroup? group)
    {
        var hasDevice = Open();
        if (!hasDevice && !loops || _voices.Exists(voice => voice.IsNew && voice.Clip == clip))
            return null;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = clip.Channels, freq = clip.Rate };
        // With both formats given, the stream accepts samples before it is bound to the device.
        var stream = SDL_CreateAudioStream(&format, &format);
        if (stream == null)
            return null;
        var voice = new Voice(stream, clip, loops, volume, group);
        _voices.Add(voice);
        if (hasDevice)
            voice.SendTo(_device);
        return voice;
    }

    /// <summary>Supplies the playing sounds with samples and removes those that have ended. Called once a frame.</summary>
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

    /// <summary>Pauses all sounds while the game is minimised, and resumes them where they were.</summary>
    internal void SetPaused(bool paused)
    {
        _isPaused = paused;
        if (_device == 0)
            return;
        if (!paused)
        {
            SDL_ResumeAudioDevice(_device);
            return;
        }
        // A sudden silence would be heard as a click.
        SpinWait.SpinUntil(() => _isSilent, MaxFadeMilliseconds);
        SDL_PauseAudioDevice(_device);
        // Sounds that were stopped just before are still fading out, which would be heard when the device resumes.
        _voices.ForEach(static voice => voice.FinishFading());
    }

    bool Open()
    {
        // After a failure, tries again only when the number of devices has changed, as the system may log each attempt.
        if (_device != 0 || !_hasDriver || CountDevices() == _devicesWhenTried)
            return _device != 0;
        _devicesWhenTried = CountDevices();
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        SDL_SetAudioDeviceGain(_device, 1 / Headroom);
        SDL_SetAudioPostmixCallback(_device, &OnMixed, GCHandle<Loudspeaker>.ToIntPtr(_handle));
        SetPaused(_isPaused); // a device that was missing may appear while the game is minimised
        if (_device != 0)
            _voices.ForEach(voice => voice.SendTo(_device));
        return _device != 0;
    }

    /// <summary>
    /// Keeps ALSA from writing an error to the terminal when a device can't be opened. SDL reports that anyway.
    /// </summary>
    static void SilenceAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreError);
    }

    /// <summary>Ignores an error that ALSA reports, and the arguments that describe it.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreError() { }

    static int CountDevices()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }

    /// <summary>Passes on a finished mix. SDL calls this on its audio thread, shortly before the mix is played.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnMixed(nint loudspeaker, SDL_AudioSpec* format, float* samples, int bytes) =>
        GCHandle<Loudspeaker>.FromIntPtr(loudspeaker).Target.FinishMix(new(samples, bytes / sizeof(float)), format->channels);

    /// <summary>Restores the volume of the mix, fades it if the sound is being paused or resumed, and limits it.</summary>
    void FinishMix(Span<float> mix, int channels)
    {
        var wasSilent = _fade == 0;
        for (var rest = mix; rest.Length >= channels; rest = rest[channels..])
        {
            _fade = Math.Clamp(_fade + (_isPaused ? -FadeStep : FadeStep), 0, 1);
            foreach (ref var sample in rest[..channels])
                sample *= Headroom * _fade;
        }
        _limiter.Run(mix, channels);
        // The limiter delays the mix, so the end of the sound is only played with the first silent one.
        _isSilent = wasSilent && _fade == 0;
    }
}
