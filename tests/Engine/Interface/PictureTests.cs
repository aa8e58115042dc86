using Driver;
using Engine;
using Engine.Interface;
using Engine.Text;
using SkiaSharp;

namespace EngineTests.Interface;

public class PictureTests
{
    const int Columns = 8, Cell = 135, IconSize = 90, CaptionHeight = 30;

    static readonly TextStyle Caption = new(20, 24, FontWeight.SemiBold);

    /// <summary>Draws the sheets out/icons-dark.png and out/icons-light.png.</summary>
    [Theory]
    [InlineData("dark", "#10242B", "#F7F1E5")]
    [InlineData("light", "#E6F0ED", "#12303A")]
    public void EveryIconDrawsWithinItsRectangle(string name, string ground, string text)
    {
        using var game = new GameDriver();
        var icons = game.App.Content.List("icons", ".svg").Select(key => key["icons/".Length..^".svg".Length]).ToArray();
        Assert.NotEmpty(icons);
        using var sheet = new SKBitmap(Columns * Cell, (icons.Length + Columns - 1) / Columns * (Cell + CaptionHeight));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(Color.Parse(ground));
        for (var i = 0; i < icons.Length; i++)
        {
            var cell = SKRectI.Create(i % Columns * Cell, i / Columns * (Cell + CaptionHeight), Cell, Cell);
            var place = SKRectI.Inflate(cell, (IconSize - Cell) / 2, (IconSize - Cell) / 2);
            Pictures.Icon(icons[i]).Draw(canvas, place, Color.Parse(text));
            var ink = sheet.Ink(cell);
            Assert.True(ink.Width > IconSize / 3 && ink.Height > IconSize / 3 && SKRectI.Inflate(place, 1, 1).Contains(ink), $"{icons[i]}: {ink} in {place}");
            TextLayout.Of(Path.GetFileName(icons[i]), Caption, new(Cell, CaptionHeight)).Draw(canvas, SKRect.Create(cell.Left, cell.Bottom, Cell, CaptionHeight), Align.Centre, Color.Parse(text));
        }
        sheet.Save($"icons-{name}");
    }

    [Fact]
    public void TheTintColorsUncoloredPartsAndFadesTheWholePicture()
    {
        using var game = new GameDriver();
        Assert.Equal([SKColors.Blue], SolidColors("pause", SKColors.Blue));
        Assert.Equal(SolidColors("heart", SKColors.White), SolidColors("heart", SKColors.Blue));

        // The sign on this heart overlaps its halves. Where they overlap, the opacity must not add up.
        using var faded = Draw("heart-infinite", Color.White.WithAlpha(0.5f));
        Assert.InRange(faded.Pixels.Max(pixel => pixel.Alpha), 126, 129);

        static SKColor[] SolidColors(string icon, SKColor tint)
        {
            using var picture = Draw(icon, new(tint.Red, tint.Green, tint.Blue));
            return [.. picture.Pixels.Where(pixel => pixel.Alpha == 255).Distinct()];
        }
    }

    [Theory]
    [InlineData("""<svg viewBox="0 -960 960 960" width="24px" height="24px"><path d="M0 0H960V-960H0Z" fill="currentColor"/></svg>""", "")]
    [InlineData("""<svg width="24" height="24"><path d="M0 0H24V24H0Z" fill="currentColor"/></svg>""", "")]
    [InlineData("""<svg viewBox="0 0 24 24" fill="none"><path fill-rule="evenodd" clip-rule="evenodd" d="M0 12H24" stroke="#fff" stroke-width="24"/></svg>""", "")]
    [InlineData("""<svg viewBox="0 0 24 24"><path d="M0 0H24V24H0Z"/></svg>""", "a <path> has no fill")]
    [InlineData("""<svg viewBox="0 0 24 24"><path d="M0 0H24V24H0Z" fill="#fff" style="fill:#000"/></svg>""", "the style of a <path>")]
    [InlineData("""<svg viewBox="0 0 24 24"><path d="M0 0H24V24H0Z" fill="#fff" transform="rotate(45)"/></svg>""", "the transform \"rotate(45)\"")]
    [InlineData("""<svg viewBox="0 0 24 24"><g fill="#fff"><path d="M0 0H24V24H0Z"/></g></svg>""", "this <g>")]
    public void AnIconFromElsewhereIsEitherDrawnOrReported(string svg, string fault)
    {
        var name = $"{Guid.NewGuid()}";
        using var game = new GameDriver(change: platform => platform.WithContent($"icons/{name}.svg", svg));
        using var log = new LogRecorder();
        using var picture = Draw(name, Color.White);
        if (fault.Length > 0)
            Assert.StartsWith($"icons/{name}.svg: {fault}", Assert.Single(log.Lines));
        else
            Assert.Equal([SKColors.White], picture.Pixels.Distinct());
    }

    /// <summary>A cached picture is drawn once for all its uses, and again only when it is shown much larger.</summary>
    [Fact]
    public void ACachedPictureIsDrawnOnceAndStaysSharp()
    {
        using var game = new GameDriver(1080, 1920);
        using var shown = new SKBitmap(400, 400);
        using var canvas = new SKCanvas(shown);
        var sizes = new List<int>();
        var kept = new KeptPicture(new DrawnPicture(new(10), (picture, _) =>
        {
            sizes.Add(Maths.Round(10 * picture.TotalMatrix.ScaleX));
            picture.Clear(SKColors.Red);
        }));
        foreach (var scale in (float[])[1, 0.3f, 1.15f, 3, 4])
        {
            canvas.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, 7, 9));
            kept.Draw(canvas, SKRect.Create(100, 100), Color.White);
        }
        // Slightly enlarged, the same pixels are still sharp enough. For three times the size, the resolution is doubled twice.
        Assert.Equal([100, 400], sizes);
        Assert.Equal(SKColors.Red, shown.At(390, 390));
    }

    static SKBitmap Draw(string icon, Color tint)
    {
        var picture = new SKBitmap(96, 96);
        using var canvas = new SKCanvas(picture);
        Pictures.Icon(icon).Draw(canvas, SKRect.Create(96, 96), tint);
        return picture;
    }
}
