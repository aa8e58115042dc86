using System.Runtime.InteropServices;
using Driver;
using Engine.Sound;
using static SDL.SDL3;

namespace EngineTests;

public sealed class LoudspeakerTests : IDisposable
{
    const int Rate = 8000;

    /// <summary>Longer than a short hum, in bytes of the record.</summary>
    const int Enough = 44100 * 4 / 3;

    readonly string _record = Path.GetTempFileName();

    public void Dispose() => File.Delete(_record);

    [Fact]
    public void EqualSoundsInOneFramePlayOnceAndManyTogetherStayBelowTheLoudest()
    {
        SoundClip[] hums = [.. Enumerable.Range(0, 10).Select(static _ => Hum(0.25f))];
        Assert.Equal(0.4, Heard(hums[0], hums[0]), 0.03);
        Assert.Equal(0.8, Heard(hums[0], hums[1]), 0.03);
        Assert.Equal(0.85, Heard(hums), 0.03);

        float Heard(params SoundClip[] clips)
        {
            PlayOnRecord(clips, PlayUntilEnough);
            return LoudestSince(0);
        }
    }

    [Fact]
    public void AMinimisedGameIsSilentAtOnceAndGoesOnAfterwards() => PlayOnRecord([Hum(30)], game =>
    {
        PlayUntilEnough(game);
        game.App.SetPaused(true);
        // What was on its way is still written down.
        PlayUntilEnough(game);
        var minimised = new FileInfo(_record).Length;
        PlayUntilEnough(game);
        Assert.Equal(0, LoudestSince(minimised));

        var restored = new FileInfo(_record).Length;
        game.App.SetPaused(false);
        PlayUntilEnough(game);
        Assert.Equal(0.4, LoudestSince(restored), 0.03);
    });

    /// <summary>Plays them in one frame on a loudspeaker that writes down what it hears.</summary>
    void PlayOnRecord(SoundClip[] clips, Action<GameDriver> play)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, _record);
        using var loudspeaker = new Loudspeaker();
        using var game = new GameDriver(change: platform => platform with { Loudspeaker = loudspeaker });
        // However long this takes, they are heard together.
        game.App.SetPaused(true);
        foreach (var clip in clips)
            game.App.World.Add(new SoundSource { Clip = clip }).Play();
        game.App.SetPaused(false);
        play(game);
    }

    void PlayUntilEnough(GameDriver game)
    {
        var end = new FileInfo(_record).Length + Enough;
        for (var frame = 0; frame < 1000 && new FileInfo(_record).Length < end; frame++)
        {
            game.Step();
            Thread.Sleep(10);
        }
    }

    /// <summary>The loudest sample from that byte of the record on, from 0 to 1.</summary>
    float LoudestSince(long position)
    {
        var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(_record).AsSpan((int)position)).ToArray();
        return heard.Max() / (float)short.MaxValue;
    }

    /// <summary>Level, with soft ends: what several give together is their sum.</summary>
    static SoundClip Hum(float seconds)
    {
        const int end = 40;
        var length = (int)(Rate * seconds);
        var samples = Enumerable.Range(0, length).Select(i => (short)(0.4 * short.MaxValue * Math.Min(1, Math.Min(i, length - i) / (double)end)));
        return new([.. samples.SelectMany(BitConverter.GetBytes)], channels: 1, Rate);
    }
}
