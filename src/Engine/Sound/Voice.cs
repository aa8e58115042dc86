using SDL;
using static SDL.SDL3;

namespace Engine.Sound;

/// <summary>A clip that is being played. It sends its samples to the audio device in pieces, up to a second ahead.</summary>
sealed unsafe class Voice
{
    const float SecondsAhead = 1;

    /// <summary>The maximum change of the gain in a frame, as a sudden change would be heard as a click.</summary>
    const float GainStep = 0.08f;

    readonly SDL_AudioStream* _stream;
    readonly SoundClip _clip;
    readonly bool _loops;
    readonly MixerGroup? _group;
    int _nextByte;
    float _gain;
    bool _isStopped;

    public Voice(SDL_AudioStream* stream, SoundClip clip, bool loops, float volume, MixerGroup? group)
    {
        _stream = stream;
        _clip = clip;
        _loops = loops;
        _group = group;
        Volume = volume;
        SDL_SetAudioStreamGain(stream, _gain = WantedGain);
        Feed();
    }

    public SoundClip Clip => _clip;

    /// <summary>Whether the clip was started in this frame.</summary>
    public bool IsNew { get; private set; } = true;

    public float Volume { get; set; }

    float WantedGain => _isStopped ? 0 : Volume * (_group?.Gain ?? 1);

    /// <summary>Lets the device play the samples. Until then, they wait.</summary>
    public void SendTo(SDL_AudioDeviceID device) => SDL_BindAudioStream(device, _stream);

    public void Stop() => _isStopped = true;

    /// <summary>Silences a stopped clip at once, so that the rest of it isn't heard when the paused device resumes.</summary>
    public void FinishFading()
    {
        if (_isStopped)
            SDL_SetAudioStreamGain(_stream, _gain = 0);
    }

    /// <summary>Adjusts the gain and sends more samples, once a frame; false when the clip has ended.</summary>
    public bool Run()
    {
        // A clip that has just begun may be loud at once: the click that switches the sounds on begins while they are still off.
        var change = Math.Clamp(WantedGain - _gain, -GainStep, IsNew ? 1 : GainStep);
        IsNew = false;
        if (change != 0)
            SDL_SetAudioStreamGain(_stream, _gain += change);
        Feed();
        return _isStopped ? _gain > 0 : _nextByte < _clip.Samples.Length || SDL_GetAudioStreamAvailable(_stream) > 0;
    }

    public void Destroy() => SDL_DestroyAudioStream(_stream);

    void Feed()
    {
        var samples = _clip.Samples;
        var missing = (int)(SecondsAhead * _clip.BytesPerSecond) - SDL_GetAudioStreamQueued(_stream);
        while (missing > 0 && _nextByte < samples.Length)
        {
            var size = Math.Min(missing, samples.Length - _nextByte);
            fixed (byte* piece = &samples[_nextByte])
                SDL_PutAudioStreamData(_stream, (nint)piece, size);
            missing -= size;
            _nextByte += size;
            if (_nextByte < samples.Length)
                continue;
            if (_loops)
                _nextByte = 0;
            else
                SDL_FlushAudioStream(_stream); // else it would hold back the last samples, waiting for more
        }
    }
}
