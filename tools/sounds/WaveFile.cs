using System.Text;

static class WaveFile
{
    /// <summary>Writes a file with 16 bits per sample. Noise below the last bit keeps quiet endings from crackling.</summary>
    public static void Write(string path, params Recording[] channels)
    {
        const int BytesPerSample = 2, FormatBytes = 16, RestOfHeader = 36;
        const short Uncompressed = 1;
        var size = channels[0].Samples.Length * channels.Length * BytesPerSample;
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        // The number of bytes that follow in the file.
        file.Write(RestOfHeader + size);
        file.Write("WAVEfmt "u8);
        file.Write(FormatBytes);
        file.Write(Uncompressed);
        file.Write((short)channels.Length);
        file.Write(channels[0].Rate);
        file.Write(channels[0].Rate * channels.Length * BytesPerSample);
        file.Write((short)(channels.Length * BytesPerSample));
        file.Write((short)(8 * BytesPerSample));
        file.Write("data"u8);
        file.Write(size);
        var chance = new Random(0);
        for (var i = 0; i < channels[0].Samples.Length; i++)
            foreach (var channel in channels)
                file.Write((short)Math.Clamp(Math.Round(channel.Samples[i] * 32767 + chance.NextDouble() - chance.NextDouble()), -32768, 32767));
    }
}
