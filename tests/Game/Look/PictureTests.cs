using Driver;
using Engine.Interface;
using Look;

namespace GameTests.Look;

/// <summary>Pictures of the game's looks, to be seen by people: out/look.</summary>
public class PictureTests
{
    /// <summary>What letters of this size need at least to be read with ease.</summary>
    const float LeastContrast = 4.5f;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryComponentShowsAllItsStatesAndCanBeRead(bool isDark)
    {
        using var game = new GameDriver(1080, 1920);
        Theme.Set(isDark);
        var page = game.Show(new ButtonPage());
        page.PressSome();
        page.Add(new Scrim(), new Popup(500) { Children = [new TitleRibbon("Hold on"), new CloseButton(), new PillButton("Play on") { Icon = "plus", Place = Place.Bottom(Popup.Padding, PillButton.Medium) }] });
        game.Run(0.2f);

        using var shot = game.Shot();
        shot.Save($"look/buttons {(isDark ? "dark" : "light")}");
        Assert.All(page.Object.FindAll<Text>(), text => Assert.True(Contrast.Of(text) >= LeastContrast, $"\"{text.Text}\" can't be read: {Contrast.Of(text):F1}"));
    }
}
