using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Driver;
using Engine.Sound;
using static SDL.SDL3;

namespace EngineTests;

public sealed class LoudspeakerTests : IDisposable
{
    const int Rate = 8000;

    /// <summary>
    /// The number of recorded bytes to wait for: a third of a second in stereo with 16 bits, which is longer than a short hum.
    /// </summary>
    const int BytesAwaited = 44100 * 4 / 3;

    readonly string _recording = Path.GetTempFileName();

    public void Dispose() => File.Delete(_recording);

    [Fact]
    public void EqualSoundsInOneFramePlayOnceAndManySoundsStayBelowTheCeiling()
    {
        SoundClip[] hums = [.. Enumerable.Range(0, 10).Select(static _ => Hum(0.25f))];
        Assert.Equal(0.4, LoudestOf(hums[0], hums[0]), 0.03);
        Assert.Equal(0.8, LoudestOf(hums[0], hums[1]), 0.03);
        Assert.Equal(Limiter.Ceiling, LoudestOf(hums), 0.03);
        // The negative half of the wave shows that the sound was turned down, not clipped.
        Assert.Equal(-Limiter.Ceiling / 2, SamplesSince(0).Min(), 0.03);

        float LoudestOf(params SoundClip[] clips)
        {
            PlayRecorded(clips, PlayUntilRecorded);
            return SamplesSince(0).Max();
        }
    }

    [Fact]
    public void AMinimisedGameIsSilentUntilItIsRestored()
    {
        long minimisedAt = 0, restoredAt = 0;
        PlayRecorded([Hum(30)], game =>
        {
            PlayUntilRecorded(game);
            game.App.SetPaused(true);
            // Sound that was already buffered is still recorded.
            PlayUntilRecorded(game);
            minimisedAt = new FileInfo(_recording).Length;
            PlayUntilRecorded(game);
            restoredAt = new FileInfo(_recording).Length;
            game.App.SetPaused(false);
            PlayUntilRecorded(game);
        });
        Assert.Equal(0, SamplesSince(minimisedAt).Take((int)(restoredAt - minimisedAt) / sizeof(short)).Max());
        Assert.Equal(0.4, SamplesSince(restoredAt).Max(), 0.03);

        // A larger step between two samples of a channel would be heard as a click.
        const int Channels = 2;
        float[] all = [.. SamplesSince(0)];
        Assert.InRange(all.Skip(Channels).Zip(all, static (next, last) => Math.Abs(next - last)).Max(), 0, 0.02);
    }

    [Theory]
    [InlineData(-100, 0)]
    [InlineData(0, -100)]
    public void TheClickThatSwitchesTheSoundsOnOrOffIsHeard(float decibelsBefore, float decibelsAfter)
    {
        PlayRecorded([], game =>
        {
            game.App.SetPaused(true);
            var sounds = new MixerGroup { Decibels = decibelsBefore };
            game.App.World.Add(new SoundSource { Clip = Hum(0.05f), Group = sounds }).Play();
            sounds.Decibels = decibelsAfter;
            game.Step();
            // While the sound is paused, silence is recorded.
            var end = new FileInfo(_recording).Length + BytesAwaited;
            game.App.SetPaused(false);
            // Without further frames, the volume stays as it is.
            SpinWait.SpinUntil(() => new FileInfo(_recording).Length >= end, millisecondsTimeout: 10_000);
        });
        Assert.Equal(0.4, SamplesSince(0).Max(), 0.04);
    }

    [Fact]
    public void MusicIsHeardOnceAnotherSoundFindsADevice()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, _recording);
        using var loudspeaker = new Loudspeaker();
        using var game = new GameDriver(change: platform => platform with { Loudspeaker = loudspeaker });
        ref var devicesWhenTried = ref DevicesWhenTried(loudspeaker);
        // As if opening the only device had failed.
        devicesWhenTried = 1;
        game.App.World.Add(new SoundSource { Clip = Hum(0.25f), Loops = true }).Play();
        game.Step();
        devicesWhenTried = 0;
        game.App.World.Add(new SoundSource { Clip = new(new byte[Rate], channels: 1, Rate) }).Play();
        PlayUntilRecorded(game);
        Assert.Equal(0.4, SamplesSince(0).Max(), 0.03);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_devicesWhenTried")]
    private static extern ref int DevicesWhenTried(Loudspeaker loudspeaker);

    /// <summary>
    /// Plays the clips in the same frame on a loudspeaker that records into a file. On Windows, the file can't be read before the
    /// loudspeaker has closed it.
    /// </summary>
    void PlayRecorded(SoundClip[] clips, Action<GameDriver> play)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, _recording);
        using var loudspeaker = new Loudspeaker();
        using var game = new GameDriver(change: platform => platform with { Loudspeaker = loudspeaker });
        // Paused, so that the sounds start together however long this takes.
        game.App.SetPaused(true);
        foreach (var clip in clips)
            game.App.World.Add(new SoundSource { Clip = clip }).Play();
        game.App.SetPaused(false);
        play(game);
    }

    void PlayUntilRecorded(GameDriver game)
    {
        var end = new FileInfo(_recording).Length + BytesAwaited;
        for (var frame = 0; frame < 1000 && new FileInfo(_recording).Length < end; frame++)
        {
            game.Step();
            Thread.Sleep(10);
        }
    }

    /// <summary>Returns the recorded samples from this byte on, from -1 to 1.</summary>
    IEnumerable<float> SamplesSince(long position) =>
        MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(_recording).AsSpan((int)position)).ToArray().Select(static sample => sample / (float)short.MaxValue);

    /// <summary>
    /// Creates a hum that fades in and out. Its wave reaches 0.4 upwards and half of that downwards. It begins late enough for the
    /// loudspeaker to have faded in after a pause.
    /// </summary>
    static SoundClip Hum(float seconds)
    {
        const int Silence = 240, Fade = 40, Wave = 160;     // in samples
        var samples = new short[Silence + (int)(Rate * seconds)];
        for (var i = Silence; i < samples.Length; i++)
        {
            var softness = Math.Min(1, Math.Min(i - Silence, samples.Length - i) / (double)Fade);
            var swing = Math.Sin((i - Silence) * Math.Tau / Wave);
            samples[i] = (short)(0.4 * short.MaxValue * softness * (swing * swing + swing - 0.5) / 1.5);
        }
        return new(MemoryMarshal.AsBytes(samples.AsSpan()).ToArray(), channels: 1, Rate);
    }
}
