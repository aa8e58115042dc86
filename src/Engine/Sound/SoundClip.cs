using SDL;
using static SDL.SDL3;

namespace Engine.Sound;

/// <summary>A recorded sound: 16-bit samples with interleaved channels.</summary>
public sealed class SoundClip
{
    const int BytesPerSample = 2;

    public SoundClip(byte[] samples, int channels, int rate)
    {
        if (channels < 1 || rate < 1 || samples.Length % (channels * BytesPerSample) != 0)
            throw new ArgumentException($"{samples.Length} bytes don't make {channels} channels at {rate} Hz");
        Samples = samples;
        Channels = channels;
        Rate = rate;
    }

    public int Channels { get; }

    /// <summary>Samples per second in each channel.</summary>
    public int Rate { get; }

    public float Seconds => Samples.Length / (float)BytesPerSecond;

    internal byte[] Samples { get; }
    internal int BytesPerSecond => Rate * Channels * BytesPerSample;

    /// <summary>Loads a WAV file from the content folder.</summary>
    public static SoundClip Load(string key)
    {
        using var file = App.Current.Content.Open(key);
        return Read(file, key);
    }

    /// <summary>Reads a WAV file. The name appears in the error if the file can't be played.</summary>
    public static unsafe SoundClip Read(Stream file, string name)
    {
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        // Otherwise SDL would play a damaged file as far as it goes.
        SDL_SetHint(SDL_HINT_WAVE_TRUNCATION, "verystrict"u8);
        SDL_AudioSpec format;
        byte* samples;
        uint size;
        fixed (byte* start = bytes)
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)start, (nuint)bytes.Length), closeio: true, &format, &samples, &size))
                throw new InvalidDataException($"\"{name}\" can't be played: {SDL_GetError()}");
        try
        {
            if (format.format != SDL_AudioFormat.SDL_AUDIO_S16LE)
                throw new InvalidDataException($"\"{name}\" can't be played: its samples must be whole numbers of 16 bits");
            return new(new ReadOnlySpan<byte>(samples, (int)size).ToArray(), format.channels, format.freq);
        }
        finally
        {
            SDL_free(samples);
        }
    }
}
