using Driver;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace GameTests.Look;

public class ButtonTests
{
    [Fact]
    public void APressedButtonMovesDownWithItsContent()
    {
        using var game = new GameDriver(1080, 1920);
        var button = game.Show(new PillButton("Play") { Place = Place.Centre(PillButton.Large) });
        float lip = DesignToken.At("component.button.lip");
        var releasedY = GameDriver.MiddleOf(button.Label).Y;
        game.Press(button);
        game.Run(0.1f);
        Assert.Equal(releasedY - lip, GameDriver.MiddleOf(button.Label).Y, 0.01f);
        game.Release();
        game.Run(0.3f);
        Assert.Equal(releasedY, GameDriver.MiddleOf(button.Label).Y, 0.01f);
    }

    [Fact]
    public void ADisabledButtonTurnsGreyAtOnce()
    {
        using var game = new GameDriver();
        using var canvas = new SKCanvas(new SKBitmap(540, 960));
        var button = game.Show(new PillButton("Buy") { Style = ColorStyleType.Green });
        Assert.Equal(ButtonColors.Of(ColorStyleType.Green).Ink, button.Label.Color);
        game.App.Draw(canvas);
        button.Interactable = false;
        Assert.True(game.App.Draw(canvas));
        Assert.Equal(ButtonColors.Of(ColorStyleType.Disable).Ink, button.Label.Color);
        Theme.Set(isDark: false);
        // Enabled buttons have a contrast of about 7 or more, so this one steps back behind them.
        Assert.InRange(Contrast.Between(button.Label.Color, Surface.Below(button.Label).Color.Now), 0, 6);
    }

    [Fact]
    public void ABadgeHasABorderInTheColourBehindItsElement()
    {
        using var game = new GameDriver();
        var badge = new CornerDisc("check");
        var innerCard = new Card { Children = [badge] };
        var outerCard = new Card { Children = [innerCard] };
        game.Show(new Popup(500) { Children = [outerCard] });
        Assert.Equal((Surface.Raised, Surface.Raised), (innerCard.Surface, outerCard.Surface));
        innerCard.Style = ColorStyleType.Green;
        // The badge lies on the green card. Its border has the colour of the outer card, as if it were cut out of the green one.
        Assert.Equal(ButtonColors.Of(ColorStyleType.Green).Surface, Surface.Below(badge));
        Assert.Equal(outerCard.Surface, Surface.BelowElementWith(badge));
    }
}
