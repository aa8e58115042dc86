using System.Runtime.InteropServices;
using Driver;
using Engine.Sound;
using static SDL.SDL3;

namespace EngineTests;

public class LoudspeakerTests
{
    const int Rate = 8000;

    [Fact]
    public void EqualSoundsInOneFramePlayOnceAndManyTogetherStayBelowTheLoudest()
    {
        SoundClip[] hums = [.. Enumerable.Range(0, 10).Select(_ => Hum())];
        Assert.Equal(0.4, Heard(hums[0], hums[0]), 0.03);
        Assert.Equal(0.8, Heard(hums[0], hums[1]), 0.03);
        Assert.InRange(Heard(hums), 0.6, 0.89);

        static SoundClip Hum()
        {
            var samples = Enumerable.Range(0, Rate / 4).Select(static i => (short)(0.4 * short.MaxValue * Math.Sin(2 * Math.PI * 200 * i / Rate)));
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
            for (var frame = 0; frame < 30; frame++)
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
