using Driver;
using Engine.Interface;
using Engine.Sound;
using Infrastructure;
using Kesh.Infrastructure.Loading;
using Kesh.Services;

namespace GameTests.Services;

public class SoundAssetTests
{
    /// <summary>The position of the number of bytes per second in the header of a sound file.</summary>
    const int BytesPerSecondAt = 28;

    [Fact]
    public void EverySoundExistsAndItsVariantsAreInOrder()
    {
        using var game = new GameDriver();
        GameAssets.Register(game.App.Catalogue);
        string[] sounds =
        [
            "Music", "Win", "Lose", "OnAddedCoin", "UnsuccessfulTapHole", "BladeHitEffect", "Button", "PopupOpen", "PopupClose", "Clock",
            "Escape", "Block", "BlockBreak", "Pipe", "Magnet", "MagnetPluck", "Hint", "Hammer", "Guidelines", "Star", "GateStar", "Revive",
            "ComboStage", "ComboLost", "HardLevel", "LavaJump", "LavaSink", "PiggyBreak", "Purchase",
        ];
        var missing = sounds.Where(name => !game.App.Catalogue.Has($"SoundEffects/{name}.asset")).Select(static name => $"content/sounds has no {name}.wav");
        Assert.Empty(missing);

        var variants = Load(game, "Escape").Clips;
        Assert.Equal(Enumerable.Range(1, variants.Count).Select(static number => SoundClip.Load($"sounds/Escape{number}.wav").Seconds), variants.Select(static clip => clip.Seconds));
        // The music must be loaded with its full length. Its file is a header of 44 bytes and the sound.
        using var music = new BinaryReader(game.App.Content.Open("sounds/Music.wav"));
        music.ReadBytes(BytesPerSecondAt);
        Assert.Equal((music.BaseStream.Length - 44) / music.ReadInt32(), Load(game, "Music").Clips[0].Seconds, 0.1);
    }

    [Fact]
    public void EveryButtonAndSwitchPlaysASound()
    {
        using var game = new GameDriver();
        Assert.True(game.Begun().RunUntil(() => game.App.World.Find<BrannockGameLevel>() != null));
        Assert.True(game.RunUntil(() => game.App.World.Find<SceneLoader>() == null));
        var tick = Load(game, "Button").Clips[0];
        var (button, toggle) = (new Button { Place = Place.Top(0, 300, 100) }, new Toggle { Place = Place.Centre(300, 100) });
        var disabled = new Button { Place = Place.Bottom(0, 300, 100), Interactable = false };
        game.Show(new Area { TakesRays = true, Children = [disabled, button, toggle] });

        foreach (var control in new Control[] { button, toggle })
        {
            // A press that is released elsewhere is no click.
            game.Drag(control, new(0, 200));
            Assert.Equal(0, Ticking());
            game.Click(control);
            Assert.Equal(1, Ticking());
            game.Run(tick.Seconds + 0.1f);
        }
        game.Click(disabled);
        Assert.Equal(0, Ticking());

        int Ticking() => game.App.World.FindAll<SoundSource>().Count(source => source.IsPlaying && source.Clip == tick);
    }

    static SoundEffect Load(GameDriver game, string name) =>
        game.App.Catalogue.Load<SoundEffect>($"SoundEffects/{name}.asset").GetAwaiter().GetResult();
}
