using Driver;
using Engine.Interface;
using Look;

namespace GameTests.Look;

public class LayoutTests
{
    [Fact]
    public void TextsInARowShrinkEqually()
    {
        using var game = new GameDriver();
        Text first, second;
        Icon coin;
        var row = game.Show(new Row
        {
            Place = Place.Centre(900, 60),
            Children = [first = new Text("Every win drops"), coin = new Icon("coin", 60), second = new Text("coins")],
        });
        var (firstWidth, secondWidth) = (first.Rect.Width, second.Rect.Width);
        Assert.Equal(firstWidth + secondWidth + 60 + 2 * row.Spacing, row.PreferredSize.X, 0.01f);
        var (left, right) = (first.Rect.AnchoredPosition.X - firstWidth / 2, second.Rect.AnchoredPosition.X + secondWidth / 2);
        Assert.Equal(900 / 2, (left + right) / 2, 0.01f);

        row.Rect.Width = row.PreferredSize.X - 50;
        Assert.Equal(60, coin.Rect.Width);
        Assert.Equal(firstWidth / secondWidth, first.Rect.Width / second.Rect.Width, 0.001f);
        Assert.Equal(firstWidth + secondWidth - 50, first.Rect.Width + second.Rect.Width, 0.01f);
    }

    [Theory]
    [InlineData(200, 200)]
    [InlineData(60, 100)]
    [InlineData(580, 500)]
    public void ARowIsCentredAsFarAsPossible(float wanted, float expected)
    {
        using var game = new GameDriver();
        Icon icon;
        game.Show(new Row { Place = Place.Centre(600, 60), Middle = wanted, Children = [icon = new Icon("coin") { Place = Place.Centre(200, 60) }] });
        Assert.Equal(expected, icon.Rect.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void TheLongestNumbersAndNamesFit()
    {
        using var game = new GameDriver();
        UiComponent[] elements =
        [
            new LevelBlock { Number = { Text = "123 456" }, Place = Place.At(0, 0, LevelBlockPicture.Side, LevelBlockPicture.Side) },
            new CounterPill("coin") { Number = { Text = "2 147 483 647" }, Place = Place.At(0, 200, 330, CounterPill.Height) },
            new BoosterSlot { Count = { Text = "99+" }, Place = Place.At(0, 300, BoosterSlot.Size) },
            new NameField { Text = "WWWWWWWWWWWW", Place = Place.At(0, 500, 534, NameField.Height) },
        ];
        game.Show(new Area { Children = elements });
        Assert.All(elements, static element => Assert.False(element.Object.Find<Label>()!.IsCutOff));
    }

    [Fact]
    public void APillIsAsWideAsItsText()
    {
        using var game = new GameDriver();
        var tag = game.Show(new Tag("Hard") { Place = Place.Centre(0, Tag.Height) });
        var padding = tag.Rect.Width - tag.Label.PreferredSize.X;
        Assert.True(padding > 20);
        tag.Label.Text = "Super hard";
        Assert.Equal(tag.Label.PreferredSize.X + padding, tag.Rect.Width, 0.01f);
    }
}
