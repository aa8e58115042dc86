using Driver;
using Engine.Drawing;
using Gameplay.Level;
using Gameplay.Level.Revedo.View;
using Infrastructure.JsonLevel;
using Look;

namespace GameTests.Gameplay.Level.View;

/// <summary>Pictures of the board for people to look at, in out/board.</summary>
public class BoardPictureTests
{
    const string Level = """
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

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ArrowsShowInEachMomentWhatBecomesOfThem(bool isDark)
    {
        Play("resting", "");
        Play("drawn-back", "A", 0.08f);
        Play("round-a-bend", "A", 0.14f, 0.05f, 0.05f, 0.05f);
        Play("into-a-blade", "D", 0.16f, 0.05f, 0.05f, 0.05f, 0.05f);
        Play("through-a-pipe", "C", 0.2f, 0.05f, 0.05f, 0.05f, 0.05f, 0.05f);
        Play("bumping", "E", 0.05f, 0.05f, 0.03f, 0.03f, 0.03f, 0.03f, 0.05f, 0.05f, 0.3f);
        Play("bumping-at-once", "G", 0.05f, 0.05f, 0.03f, 0.03f, 0.03f, 0.03f, 0.05f, 0.05f, 0.3f);

        void Play(string name, string taps, params float[] moments)
        {
            using var game = new BoardGame();
            SaveUtility.DarkTheme = isDark;
            Theme.Set(isDark);
            game.Play(Level, LoseConditionType.Time);
            var camera = new Camera { Zoom = 7, Background = Theme.Ground.Now };
            camera.Transform.LocalPosition = new(3, 10, 4.5f);
            camera.Transform.LocalEuler = new(90, 0, 0);
            game.Driver.App.World.Add(camera);
            game.Driver.Show(new FlashController());
            game.Driver.Run(0.3f);
            game.Tap(taps);
            if (moments.Length == 0)
                moments = [0];
            for (var i = 0; i < moments.Length; i++)
            {
                game.Driver.Run(moments[i]);
                using var picture = game.Driver.Shot();
                picture.Save($"board/{(isDark ? "dark" : "light")}/{name}-{i}");
            }
        }
    }
}
