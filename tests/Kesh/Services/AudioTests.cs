using Driver;
using Engine.Sound;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Kesh.Services;

namespace KeshTests.Services;

public sealed class AudioTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly AudioService _audio;
    readonly SoundClip[] _clips = [OneSecond(), OneSecond(), OneSecond()];

    public AudioTests()
    {
        GlobalServiceContainer.Create();
        GlobalServiceContainer.Register(new TimerService());
        _audio = GlobalServiceContainer.Register(AudioService.Create());
        Add("Tick", () => new() { Clips = _clips });
        Add("Few", () => new() { Clips = _clips, CountMax = 2 });
        Add("Music", () => new() { Clips = _clips, IsMusic = true, IsLooped = true, CountMax = 1 });
        Add("Tension", () => new() { Clips = _clips, IsMusic = true });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task EveryVariantOfASoundIsPlayedBeforeOneRepeats()
    {
        var played = new List<SoundClip?>();
        for (var i = 0; i < 6; i++)
            played.Add((await _audio.Play("Tick"))!.Clip);
        Assert.Equal(3, played.Take(3).Distinct().Count());
        Assert.Equal(3, played.Skip(3).Distinct().Count());
        Assert.Same(_clips[2], (await _audio.Play("Tick", 7))!.Clip);        // an index past the end means the last variant
    }

    [Fact]
    public async Task ASoundHasALimitOfSimultaneousInstances()
    {
        var first = await _audio.Play("Few");
        await _audio.Play("Few");
        Assert.Null(await _audio.Play("Few"));
        _audio.Stop(first);
        _game.Step();
        Assert.Same(first, await _audio.Play("Few"));
        Assert.Null(await _audio.Play("Few"));
        _game.Run(1.1f);
        Assert.NotNull(await _audio.Play("Few"));

        await _audio.Play("Few");
        _game.App.SetPaused(true);      // stops all sounds, but not the music
        Assert.NotNull(await _audio.Play("Few"));
    }

    [Fact]
    public async Task OneMusicPlaysAtATime()
    {
        var source = (await _audio.Play("Music"))!;
        _game.Run(5);
        _game.App.SetPaused(true);
        Assert.True(source.IsPlaying);
        for (var i = 0; i < 3; i++)
        {
            // "Tension" ends after a second. Playing it again before that doesn't restart it.
            Assert.Same(source, await _audio.Play("Tension"));
            _game.Run(0.9f);
            await _audio.Play("Tension");
            _game.Run(0.2f);
            Assert.False(source.IsPlaying);
            Assert.Same(source, await _audio.Play("Music"));
        }
    }

    [Fact]
    public async Task AMissingSoundIsAnErrorEachTime()
    {
        for (var i = 0; i < 2; i++)
            await Assert.ThrowsAsync<KeyNotFoundException>(() => _audio.Play("Nothing"));
    }

    [Fact]
    public void SoundsAreMutedInTheMixer()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend());
        PelkoData.Create();
        var mixer = new Mixer();
        PelkoData.Configs.Audio = new() { MasterMixer = mixer, MusicVolumeTag = "Music", SoundVolumeTag = "Sounds", MuteValue = -80 };
        _audio.EnableSounds(false);
        Assert.Equal((0, -80), (mixer["Music"].Decibels, mixer["Sounds"].Decibels));
        _audio.EnableMusic(false);
        _audio.EnableSounds(true);
        Assert.Equal((-80, 0), (mixer["Music"].Decibels, mixer["Sounds"].Decibels));
    }

    void Add(string name, Func<SoundEffect> make) => _game.App.Catalogue.RegisterAsset($"SoundEffects/{name}.asset", make);

    /// <summary>Creates a silent clip of 1000 samples, each of which has two bytes.</summary>
    static SoundClip OneSecond() => new(new byte[2000], channels: 1, rate: 1000);
}
