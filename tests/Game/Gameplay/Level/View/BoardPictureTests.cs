using DataStorage;
using Driver;
using Engine;
using Gameplay.Level;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Level.Revedo.View;
using Gameplay.Sequence.EndElement;
using Infrastructure;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Look;
using Services;

namespace GameTests;

/// <summary>Saves pictures of everything that can happen on the board to out/board, for people to look at.</summary>
public class BoardPictureTests
{
    /// <summary>A few arrows with a block (3), a pipe (┐) and a blade (*), drawn as <see cref="DrawnLevel"/> reads them.</summary>
    const string Few = """
        A...bbB
        a...b..
        aaa.b.3
        ccC...┐
        .......
        ddD.*..
        .......
        eeE.f..
        gG.hfF.
        ..Hh...
        """;

    const string Full = """
        acccccCeeeee
        affffffEjjjH
        af*Iiiiiikjh
        aflllllllkjh
        afmmmmmmlkjh
        afMNnnn3Lkjh
        afFwwwwwwKjh
        ADvvyyyYwwjh
        Bdvxxxxxxwjh
        bdvXUuuuuWjh
        bdvvVsssuuJh
        bdssss┐ssssh
        bdStqqqppppp
        bdTtqRqqqqqP
        bdgQqrrroooO
        bbgggggggggG
        """;

    [Theory]
    [InlineData("dark")]
    [InlineData("light")]
    public void TheBoardIsPicturedInAllSituations(string theme)
    {
        using var errors = new LogRecorder(LogLevel.Error);
        using var game = new BoardGame();
        SaveUtility.DarkTheme = theme == "dark";
        Theme.Set(SaveUtility.DarkTheme);
        var level = game.Driver.App.World.Add(new BrannockGameLevel());
        var feedback = LocalServiceContainer.Register(new RiruvuCollisionFeedbackService(Data.Configs.Visual, ServiceLocator.Pool));
        game.Driver.Show(new FlashController());
        byte[] before = [];

        Play("full", Full, "", 0);
        Play("resting", Few, "", 0);
        Play("drawn back", Few, "A", 0.08f);
        Play("round a bend", Few, "A", 0.24f, 0.05f);
        Play("cut by a blade", Few, "D", 0.21f, 0.1f, 0.05f);
        Play("through a pipe", Few, "C", 0.3f, 0.1f, 0.05f);
        Play("bumping", Few, "E", 0.05f, 0.14f, 0.12f, 0.4f);
        Play("bumping among others", Full, "NI", 0.2f, 0.3f);
        Play("breaking a block", Few, "ABF", 0.2f, 0.15f);
        Build(Few);
        ServiceLocator.VuzuroVoriviveru.GetView(ServiceLocator.VuzuroVoriviveru.Revedo[1])!.SceneObject.Get<IHintAnimation>()!.Animate();
        Shoot("hinted at", 0.2f);
        Build(Full);
        Win();
        Shoot("won", 0.6f, 0.3f);
        Assert.Empty(errors.Lines);

        void Play(string name, string drawing, string taps, params float[] pauses)
        {
            Build(drawing);
            foreach (var letter in taps)
                ServiceLocator.VuzuroVoriviveru.Revedo[letter - 'A'].OnClick();
            Shoot(name, pauses);
        }

        void Build(string drawing)
        {
            ServiceLocator.VuzuroVoriviveru.Clear();
            ServiceLocator.LevelFeatureController.Clear();
            level.Get<JsonGameLevelParser>()!.SetLevelDto(DrawnLevel.Parse(drawing), colorTheme: null);
            level.Init();
            // With a time limit, a bump also shows the seconds that it costs.
            ServiceLocator.LoseConditionsController.SetConditions(new LoseConditionTimer());
            feedback.ActualizeEffects();
            level.ShowLevel(delay: 0);
            game.Driver.Run(1);
        }

        // Takes a picture after each of these pauses, in seconds.
        void Shoot(string name, params float[] pauses)
        {
            foreach (var (index, pause) in pauses.Index())
            {
                game.Driver.Run(pause);
                using var picture = game.Driver.Shot();
                Assert.False(picture.Bytes.SequenceEqual(before), $"{name} {index + 1} looks like the moment before");
                before = picture.Bytes;
                picture.Save($"board/{theme}/{name} {index + 1}");
            }
        }
    }

    static void Win()
    {
        ServiceLocator.VuzuroVoriviveru.Clear();
        ServiceLocator.LevelFeatureController.Clear();
        // Arrows that fly off show the dots below them, but clearing the board doesn't.
        foreach (var dot in ServiceLocator.DotsController.Dots)
            dot.Active = true;
        new WaveEffectElement().Start([]);
    }
}
