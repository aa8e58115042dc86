using Driver;
using Engine.Interface;
using Engine.Sound;
using Infrastructure;
using Kesh.Infrastructure.Loading;
using Kesh.Services;

namespace GameTests.Services;

public class SoundAssetTests
{
    [Fact]
    public void EverySoundExistsWithItsVariantsInOrder()
    {
        using var game = new GameDriver();
        GameAssets.Register(game.App.Catalogue);
        (string Name, int Variants)[] sounds =
        [
            ("Music", 1), ("Win", 1), ("Lose", 1), ("OnAddedCoin", 3), ("UnsuccessfulTapHole", 3), ("BladeHitEffect", 3),
            ("Button", 1), ("PopupOpen", 1), ("PopupClose", 1), ("Clock", 1), ("Escape", 10), ("Block", 8), ("BlockBreak", 1),
            ("Pipe", 1), ("Magnet", 1), ("MagnetPluck", 5), ("Hint", 1), ("Hammer", 1), ("Guidelines", 1), ("Star", 3), ("GateStar", 3),
            ("Revive", 1), ("ComboStage", 3), ("ComboLost", 1), ("HardLevel", 1), ("LavaJump", 3), ("LavaSink", 1), ("PiggyBreak", 1),
            ("Purchase", 1),
        ];
        foreach (var (name, variants) in sounds)
            Assert.Equal((name, variants), (name, Load(game, name).Clips.Count));

        var last = SoundClip.Load("sounds/Escape10.wav");
        Assert.Equal(last.Seconds, Load(game, "Escape").Clips[^1].Seconds);
        // The music must be loaded with its full length.
        Assert.Equal(96, Load(game, "Music").Clips[0].Seconds);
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
            game.Run(1);
        }
        game.Click(disabled);
        Assert.Equal(0, Ticking());

        int Ticking() => game.App.World.FindAll<SoundSource>().Count(source => source.IsPlaying && source.Clip == tick);
    }

    static SoundEffect Load(GameDriver game, string name) =>
        game.App.Catalogue.Load<SoundEffect>($"SoundEffects/{name}.asset").GetAwaiter().GetResult();
}
