using System.Text;
using Driver;
using Engine;
using Engine.Sound;

namespace EngineTests;

public sealed class SoundTests : IDisposable
{
    const int Rate = 8000;

    readonly GameDriver _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AClipTakesItsFullTimeEvenWithoutASoundDevice()
    {
        var source = _game.App.World.Add(new SoundSource { Clip = new(new byte[2 * Rate], channels: 1, Rate) });
        source.Play();
        _game.Run(0.95f);
        Assert.True(source.IsPlaying);
        _game.Run(0.1f);
        Assert.False(source.IsPlaying);

        // It also ends while game time stands still.
        Time.Scale = 0;
        source.Play();
        _game.Run(1.05f);
        Assert.False(source.IsPlaying);

        source.Loops = true;
        source.Play();
        _game.Run(10);
        Assert.True(source.IsPlaying);
        source.Object.Active = false;
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData("RIFF", 1, 16, 400, null)]
    [InlineData("OggS", 1, 16, 400, "RIFF")]
    [InlineData("RIFF", 3, 32, 400, "16 bits")]         // the format 3 has floating-point samples
    [InlineData("RIFF", 1, 16, 399, "Truncated")]       // ends within a sample
    public void AnUnplayableFileIsReportedWithItsNameAndTheReason(string start, short format, short bits, int size, string? reason)
    {
        using var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write(Encoding.ASCII.GetBytes(start));
        writer.Write(436);                  // the size of the rest of the file
        writer.Write("WAVEfmt "u8);
        writer.Write(16);                   // the size of the format
        writer.Write(format);
        writer.Write((short)2);             // channels
        writer.Write(Rate);
        writer.Write(4 * Rate);             // bytes per second
        writer.Write((short)4);             // bytes for one sample of both channels
        writer.Write(bits);
        writer.Write("data"u8);
        writer.Write(size);
        writer.Write(new byte[400]);
        file.Position = 0;
        if (reason is null)
        {
            Assert.Equal(100f / Rate, SoundClip.Read(file, "tick.wav").Seconds);
            return;
        }
        var error = Assert.Throws<InvalidDataException>(() => SoundClip.Read(file, "tick.wav"));
        Assert.Contains("tick.wav", error.Message);
        Assert.Contains(reason, error.Message);
    }
}
