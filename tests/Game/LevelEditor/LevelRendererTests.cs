using Driver;
using Engine;
using Gameplay.Configs;
using Infrastructure.JsonLevel;
using LevelEditor;
using SkiaSharp;

namespace GameTests;

public sealed class LevelRendererTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithData();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnArrowHasItsColourAndADarkerOutline()
    {
        var picture = new LevelRenderer().Render("""{"XSize":2,"YSize":1,"Revedo":[{"Indices":[1,0],"color":"C86432FF"}]}""");
        // Each cell has 8 x 8 pixels, with a gap of one pixel between them.
        Assert.Equal(new(17, 8), picture.Size);
        Assert.Equal(new SKColor(200, 100, 50), picture[4, 4]);
        Assert.Equal(new SKColor(130, 65, 32), picture[4, 6]);
        Assert.Equal(SKColor.Empty, picture[0, 0]);
        // The head is on the right, and wider than the tail.
        Assert.Equal(new SKColor(200, 100, 50), picture[12, 6]);
        Assert.Equal(SKColor.Empty, picture[4, 7]);
    }

    [Fact]
    public void OtherColoursComeFromTheConfiguration()
    {
        // The arrow's own colour takes precedence over its colour index. The other arrow has no cells, so it isn't drawn.
        var picture = new LevelRenderer().Render("""{"XSize":1,"YSize":2,"Revedo":[{"Indices":[1,0],"color":"F00","colorType":1,"colorIndex":2},{"Indices":[]}]}""");
        Assert.Equal(SKColors.Red, picture[4, 4]);
        // The colour 00000000 means that the arrow has none of its own.
        picture = new LevelRenderer().Render("""{"XSize":1,"YSize":2,"Revedo":[{"Indices":[1],"color":"00000000","colorType":1,"colorIndex":2}]}""");
        Assert.Equal((SKColor)ColorsConfig.Instance.GetColorByIndex(2, isDarkTheme: false), picture[4, 13]);
        Assert.Equal(SKColor.Empty, picture[4, 4]);
    }

    [Fact]
    public void APreviewIsDrawnEvenIfItCannotBeSaved()
    {
        // A file has the name of the folder.
        var renderer = new LevelRenderer(typeof(LevelRendererTests).Assembly.Location);
        var picture = renderer.CreateLevelPreview(new() { jsonString = """{"XSize":1,"YSize":2,"Revedo":[{"Indices":[1,0],"color":"F00"}]}""" });
        Assert.Equal(SKColors.Red, picture[4, 4]);
    }

    [Fact]
    public void TheLastPreviewOfALevelIsSavedUpright()
    {
        var name = $"test-{Guid.NewGuid():N}";
        try
        {
            Assert.Null(LevelRenderer.GetPreview(name));
            var made = SavePreview("""{"XSize":1,"YSize":3,"Revedo":[{"Indices":[0,1],"color":"00FF00"}]}""");
            var saved = LevelRenderer.GetPreview(name)!;
            Assert.Equal(SKColors.Lime, saved[4, 4]);
            Assert.Equal(DrawSmall(made), DrawSmall(saved));
            SavePreview("""{"XSize":1,"YSize":3,"Revedo":[{"Indices":[2,1],"color":"00FF00"}]}""");
            Assert.Equal(SKColor.Empty, LevelRenderer.GetPreview(name)![4, 4]);
            // Row 0 is the lowest of a preview, but the highest of a file.
            using var file = SKBitmap.Decode(Path.Combine(LevelRenderer.PREVIEWS_DIRECTORY, $"{name}.png"));
            Assert.Equal(SKColors.Lime, file.GetPixel(4, 4));
        }
        finally
        {
            File.Delete(Path.Combine(LevelRenderer.PREVIEWS_DIRECTORY, $"{name}.png"));
        }

        PixelPicture SavePreview(string json)
        {
            var level = new JsonGameLevelData { jsonString = json };
            level.Object.Name = name;
            return new LevelRenderer().CreateLevelPreview(level);
        }

        static SKColor[] DrawSmall(PixelPicture picture)
        {
            using var bitmap = new SKBitmap(3, 9);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(SKColors.Black);
            picture.Draw(canvas, bitmap.Info.Rect, Color.White);
            return bitmap.Pixels;
        }
    }
}
