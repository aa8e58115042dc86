using Driver;
using Engine;
using Engine.Assets;
using Engine.Tweens;
using Look;

namespace GameTests.Look;

public class ThemeTests
{
    [Fact]
    public void ATextFollowsAnAnimatedChangeOfTheTheme()
    {
        using var game = new GameDriver();
        Text text;
        game.Show(new Ground { Children = [text = new Text("Dusk")] });
        Assert.Equal(Theme.Text.Dark, text.Color);

        // The theme must change even while the game is paused. Halfway, the colour is between the two themes'.
        Time.Scale = 0;
        Theme.FadeTo(isDark: false);
        game.Run(0.125f);
        Assert.InRange(Contrast.Between(text.Color, Theme.Text.Light), 1.5f, 10);
        game.Run(0.2f);
        Assert.Equal(Theme.Text.Light, text.Color);

        Theme.Set(isDark: true);
        Assert.Equal(Theme.Text.Dark, text.Color);
    }

    [Fact]
    public void AFadedTextFollowsTheThemeUnlessItHasItsOwnColour()
    {
        using var game = new GameDriver();
        Text faded, painted;
        game.Show(new Ground { Children = [faded = new Text("Dusk"), painted = new Text("Fire") { Color = new(1, 0, 0) }] });
        faded.TweenAlpha(0.5f, 0.1f);
        game.Run(0.2f);
        Theme.Set(isDark: false);
        Assert.Equal(Theme.Text.Light.WithAlpha(0.5f), faded.Color);
        Assert.Equal(new(1, 0, 0), painted.Color);
    }

    [Fact]
    public void AnInvalidDesignTokenIsReportedWithItsLine()
    {
        using var game = new GameDriver();
        Assert.Equal("component.button has no \"hat\"", Fault(() => DesignToken.At("component.button.hat")));
        Assert.Equal("component.button.large[0] is not a text", Fault(() => (string)DesignToken.At("component.button.large")[0]));
        Assert.Equal("type.order[0] is no colour: \"#RRGGBB\" is", Fault(() => (Color)DesignToken.At("type.order")[0]));

        // A missing design token ends the game.
        Assert.Contains("hat", game.App.Failure!.Message);

        static string Fault(Func<object> read)
        {
            var error = Assert.Throws<ContentException>(read).Message.Split(": ", 2);
            Assert.Matches(@"^tokens\.json, line \d+$", error[0]);
            return error[1];
        }
    }

    [Fact]
    public void EveryArrowHasEnoughContrastToTheBoard()
    {
        using var game = new GameDriver();
        Assert.All([.. Birds.All, Birds.Blocked], static bird =>
        {
            Contrast.AssertAtLeast(4.5f, bird.Dark, Theme.Ground.Dark, $"an arrow in {bird.Dark.ToSkia()} in the dark theme");
            Contrast.AssertAtLeast(3, bird.Light, Theme.Ground.Light, $"an arrow in {bird.Light.ToSkia()} in the light theme");
        });
        // Pictures made of arrows also have deeper tones. Most of their arrows lie in the middle of the board, which is lighter.
        Assert.All(DesignToken.At("arrow.custom").Items, static tone =>
        {
            Contrast.AssertAtLeast(3, tone["dark"], Theme.GroundTop.Dark, $"an arrow in {(string)tone["dark"]} in the dark theme");
            Contrast.AssertAtLeast(3, tone["light"], Theme.Ground.Light, $"an arrow in {(string)tone["light"]} in the light theme");
        });
    }
}
