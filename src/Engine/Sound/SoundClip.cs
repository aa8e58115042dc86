using System.Text;

namespace Engine.Sound;

/// <summary>A recorded sound: samples of 16 bits, the channels side by side.</summary>
public sealed class SoundClip
{
    const int BytesPerSample = 2;

    public SoundClip(byte[] samples, int channels, int rate)
    {
        if (channels < 1 || rate < 1 || samples.Length % (channels * BytesPerSample) != 0)
            throw new ArgumentException($"{samples.Length} bytes don't make {channels} channels at {rate} Hz");
        (Samples, Channels, Rate) = (samples, channels, rate);
    }

    public int Channels { get; }

    /// <summary>Samples a second in each channel.</summary>
    public int Rate { get; }

    public float Seconds => Samples.Length / (float)BytesPerSecond;

    internal byte[] Samples { get; }
    internal int BytesPerSecond => Rate * Channels * BytesPerSample;

    /// <summary>A WAV file of the content folder.</summary>
    public static SoundClip Load(string key)
    {
        using var file = App.Current.Content.Open(key);
        return Read(file, key);
    }

    /// <summary>Reads a WAV file; the name is for the error when it can't be played.</summary>
    public static SoundClip Read(Stream file, string name)
    {
        try
        {
            return Read(new BinaryReader(file));
        }
        catch (Exception error) when (error is ArgumentException or EndOfStreamException)
        {
            throw new InvalidDataException($"\"{name}\" can't be played: {error.Message}", error);
        }
    }

    static SoundClip Read(BinaryReader reader)
    {
        const int Pcm = 1;
        if (ReadName() != "RIFF" || reader.ReadInt32() < 0 || ReadName() != "WAVE")
            throw new ArgumentException("it is no WAV file");
        var (channels, rate) = (0, 0);
        while (true)
        {
            var (name, size) = (ReadName(), reader.ReadInt32());
            var chunk = reader.ReadBytes(size);
            if (chunk.Length < size)
                throw new EndOfStreamException("it ends too early");
            if (name == "data")
                return new(chunk, channels, rate);
            if (name != "fmt ")
                continue;
            if (BitConverter.ToInt16(chunk, 0) != Pcm || BitConverter.ToInt16(chunk, 14) != 8 * BytesPerSample)
                throw new ArgumentException("its samples must be whole numbers of 16 bits");
            (channels, rate) = (BitConverter.ToInt16(chunk, 2), BitConverter.ToInt32(chunk, 4));
        }

        string ReadName() => Encoding.ASCII.GetString(reader.ReadBytes(4));
    }
}
