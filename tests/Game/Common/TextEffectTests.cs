using Common;
using Driver;
using Engine;
using Engine.Interface;
using SkiaSharp;
using static Common.TextWordsPainter;

namespace GameTests;

public class TextEffectTests
{
    const string Red = "<color=#FF0000FF>", Blue = "<color=#0000FFFF>", End = "</color>";

    [Theory]
    // By default, only the last word is coloured.
    [InlineData(PaintMode.WordsCount, "one  two three", $"one  two {Red}three{End}")]
    [InlineData(PaintMode.WordsCount, " <b>one</b> <color=#123456>two</color>  ", $"one {Red}two{End}")]
    [InlineData(PaintMode.ColorsArray, "a b c", $"{Red}a{End} {Blue}b{End} {Blue}c{End}")]       // the last colour repeats
    [InlineData(PaintMode.Gradient, "a b", $"{Red}a{End} {Blue}b{End}")]
    [InlineData(PaintMode.Gradient, "a", $"{Red}a{End}")]
    public void WordsGetTheirOwnColours(PaintMode mode, string text, string painted)
    {
        using var game = new GameDriver();
        var label = new Label();
        Color red = new(1, 0, 0), blue = new(0, 0, 1);
        var painter = new TextWordsPainter(label) { Mode = mode, SingleColor = red, ColorsArray = [red, blue], Gradient = Gradient.Of(red, blue) };
        painter.SetText(text);
        Assert.Equal(painted, label.Text);
        // Painting a painted text must not add further tags.
        painter.SetText(label.Text);
        Assert.Equal(painted, label.Text);
    }

    [Fact]
    public void GradientsAndLightsAreVisibleOnlyOnLetters()
    {
        // Both colours have full red, so they are told apart by their green.
        const int Height = 150, GreenInGold = 0xD7, GreenInCoral = 0x81;
        using var game = new GameDriver(1080, 1920).WithData();
        Color gold = Color.Parse("#FFD766"), coral = Color.Parse("#FF8168");
        var (straight, round, plain) = (NewLabel(0), NewLabel(Height), NewLabel(-Height));
        straight.Object.Add(new TextGradient(straight, gold, coral));
        round.Object.Add(new TextRadialGradient(round, gold, coral));
        var light = new TextAnimationEffect(plain) { Place = Place.Centre(1000, Height, y: -Height) };
        game.Show(new Area { Children = [straight, round, plain, light] });
        plain.Color = coral;
        light.Play();
        game.Run(0.5f);
        // A pass takes 0.7 seconds. The second one must continue when the first one would have ended.
        light.Play();
        game.Run(0.35f);
        using var during = game.Shot();
        during.Save("text effects");
        game.Run(1);
        using var afterwards = game.Shot();
        var letters = PixelsOf(afterwards, plain).Select(IsLetter).ToArray();
        // All three labels have the same letters, and nothing is drawn beside them.
        Assert.All([straight, round, plain], label => Assert.True(PixelsOf(during, label).Select(IsLetter).SequenceEqual(letters)));
        // Both gradients reach from one colour to the other.
        Assert.All([straight, round], label => Assert.Equal(GreenInGold - GreenInCoral, GreensOf(during, label).Max - GreensOf(during, label).Min, 5f));
        // The light brightens the plain text only while it passes.
        Assert.InRange(GreensOf(during, plain).Max, GreenInGold, 0xFF);
        Assert.Equal((GreenInCoral, GreenInCoral), GreensOf(afterwards, plain));

        static IEnumerable<SKColor> PixelsOf(SKBitmap picture, Label label) =>
            picture.Pixels.Skip((picture.Height - (int)label.Rect.Middle.Y - Height / 2) * picture.Width).Take(Height * picture.Width);

        static bool IsLetter(SKColor pixel) => pixel.Red > 0;

        static (int Min, int Max) GreensOf(SKBitmap picture, Label label)
        {
            var greens = PixelsOf(picture, label).Where(static pixel => pixel.Red == 255).Select(static pixel => (int)pixel.Green).ToArray();
            return (greens.Min(), greens.Max());
        }

        static Label NewLabel(float y) => new("Well done!") { Place = Place.Centre(1000, Height, y: y), FontSize = 110 };
    }
}
