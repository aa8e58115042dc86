using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace EngineTests.Interface;

public class LabelTests
{
    static readonly TextStyle Body = new(38, 50, FontWeight.Medium);

    static readonly (TextStyle Style, string Text)[] Samples =
    [
        (new(116, 124, FontWeight.Bold) { Spacing = -1 }, "Well done!"),
        (new(96, 96, FontWeight.Bold) { EqualWidthDigits = true }, "1234567890"),
        (new(68, 76, FontWeight.Bold), "Settings, Größe, Żółw"),
        (new(52, 60, FontWeight.Bold), "Keep flying for 900"),
        (new(42, 50, FontWeight.SemiBold), "Music and sounds, Музыка"),
        (Body, "Breaks <color=#E8792E>three arrows</color> of your choice, whatever stands in their way."),
        (new(32, 40, FontWeight.SemiBold), "Next heart in 12 minutes"),
        (new(28, 34, FontWeight.Bold), "Super hard"),
        (Body, "Рівень 47, їжак і ґава"),
        (Body, "レベル 47"),
        (Body, "레벨 47"),
        (Body, "المستوى 47 Fletch"),
        (Body, "लेवल 47"),
    ];

    /// <summary>Draws the sheets out/texts-dark.png and out/texts-light.png.</summary>
    [Theory]
    [InlineData("dark", "#10242B", "#F7F1E5")]
    [InlineData("light", "#E6F0ED", "#12303A")]
    public void EveryStyleStaysWithinItsLabel(string name, string ground, string color)
    {
        const int Width = 640, Gap = 24;
        using var game = new GameDriver(1080, 1920);
        var y = Gap;
        var places = new List<SKRectI>();
        var sheet = new Image { Color = Color.Parse(ground) };
        foreach (var (style, text) in Samples)
        {
            var height = (int)style.LineHeight * 2;
            places.Add(SKRectI.Create((1080 - Width) / 2, y, Width, height));
            sheet.Add(new Label(text) { Place = Place.Top(y, Width, height), Style = style, Color = Color.Parse(color), Wraps = true });
            y += height + Gap;
        }
        game.Show(sheet);
        using var picture = game.Shot();
        foreach (var place in places)
        {
            var ink = picture.Ink(new(0, place.Top - Gap / 2, 1080, place.Bottom + Gap / 2));
            Assert.True(!ink.IsEmpty && place.Contains(ink), $"{ink} in {place}");
        }
        picture.Save($"texts-{name}");
    }

    [Fact]
    public void ALabelReportsThePreferredSizeOfItsText()
    {
        using var game = new GameDriver();
        var name = new Label("Owl") { Style = Body, Place = Place.Centre(10, 10), With = [new ContentFitter { FitsWidth = true }] };
        var story = new Label("Once there was an owl that flew over the lake") { Style = Body, Wraps = true, Place = Place.Top(0, 300, 10), With = [new ContentFitter()] };
        game.Show(new Area { Children = [name, story] });
        Assert.Equal(new Vector2(TextLayout.Of("Owl", Body).Width, Body.LineHeight), name.Rect.Size);
        Assert.Equal(new Vector2(300, 3 * Body.LineHeight), story.Rect.Size);

        name.Text = "Great owl";
        Assert.Equal(TextLayout.Of("Great owl", Body).Width, name.Rect.Width);
    }

    [Fact]
    public void LettersCanBeFilledWithAPicture()
    {
        using var game = new GameDriver(1080, 1920);
        var half = new DrawnPicture(Vector2.One, (canvas, _) => canvas.DrawRect(0, 0, 0.5f, 1, new() { Color = SKColors.Red }));
        var label = game.Show(new Label("IIIIIIII") { Place = Place.Top(0, 200, 100), MinScale = 1, Face = half });
        var whole = TextLayout.Of(label.Text, label.Style).Width;
        using var first = game.Shot();
        // Only the picture's left half is red, so the red letters end in the middle of the window, give or take one letter.
        Assert.Equal(540, first.Ink().Right, whole / 8);
        Assert.Equal([SKColors.Black, SKColors.Red], first.Pixels.Where(pixel => pixel.Red is 0 or 255).Distinct());

        label.FaceOffset = new(0.5f, 0);        // moves the red half away
        using var moved = game.Shot();
        Assert.True(moved.Ink().IsEmpty);
    }
}
