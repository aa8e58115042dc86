using System.Runtime.InteropServices;
using Driver;
using Engine.Sound;
using static SDL.SDL3;

namespace EngineTests;

public class LoudspeakerTests
{
    const int Rate = 8000;

    /// <summary>Longer than a sound, in bytes of the record.</summary>
    const int Enough = 44100 * 4 / 3;

    [Fact]
    public void EqualSoundsInOneFramePlayOnceAndManyTogetherStayBelowTheLoudest()
    {
        SoundClip[] hums = [.. Enumerable.Range(0, 10).Select(_ => Hum())];
        Assert.Equal(0.4, Heard(hums[0], hums[0]), 0.03);
        Assert.Equal(0.8, Heard(hums[0], hums[1]), 0.03);
        Assert.Equal(0.85, Heard(hums), 0.03);

        // One may begin a moment after another. Waves would then cancel each other out: these are level, with soft ends.
        static SoundClip Hum()
        {
            const int length = Rate / 4, end = 40;
            var samples = Enumerable.Range(0, length).Select(static i => (short)(0.4 * short.MaxValue * Math.Min(1, Math.Min(i, length - i) / (double)end)));
            return new([.. samples.SelectMany(BitConverter.GetBytes)], channels: 1, Rate);
        }
    }

    /// <summary>Plays them in one frame on a loudspeaker that writes down what it hears, and gives its loudest sample.</summary>
    static float Heard(params SoundClip[] clips)
    {
        var record = Path.GetTempFileName();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, record);
        using (var loudspeaker = new Loudspeaker())
        {
            using var game = new GameDriver(change: platform => platform with { Loudspeaker = loudspeaker });
            foreach (var clip in clips)
                game.App.World.Add(new SoundSource { Clip = clip }).Play();
            for (var frame = 0; frame < 1000 && new FileInfo(record).Length < Enough; frame++)
            {
                game.Step();
                Thread.Sleep(10);
            }
        }
        var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(record)).ToArray();
        File.Delete(record);
        return heard.Max() / (float)short.MaxValue;
    }
}
