using Driver;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace GameTests.Look;

public class SceneTests
{
    static readonly (string Name, Func<UiComponent> Make)[] Scenes =
    [
        ("lake", () => new Lake()), ("volley", () => new Volley()), ("siege", () => new Siege("Hard")), ("lava", Lava),
    ];

    [Theory]
    [InlineData(540, 960)]
    [InlineData(600, 600)]
    [InlineData(960, 540)]
    [InlineData(400, 1000)]
    public void TheSceneryFillsWindowsOfAllShapes(int width, int height)
    {
        using var game = new GameDriver(width, height);
        foreach (var (name, make) in Scenes)
        {
            game.Show(make());
            foreach (var isDark in (bool[])[true, false])
            {
                Theme.Set(isDark);
                using var shot = game.Shot();
                shot.Save($"look/{name} {width}x{height} {(isDark ? "dark" : "light")}");
                foreach (var (x, y) in ((int, int)[])[(0, 0), (width - 1, 0), (0, height - 1), (width - 1, height - 1)])
                    Assert.NotEqual(SKColors.Black, shot.At(x, y));
            }
        }
    }

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 10, 16)]
    public void OnlyMovingReedsAreRedrawnAndNotInEveryFrame(bool sways, int min, int max)
    {
        using var game = new GameDriver();
        using var canvas = new SKCanvas(new SKBitmap(540, 960));
        game.Show(new Lake { Sways = sways });
        // A popup that doesn't move must not be redrawn either.
        game.Show(new SettingsSample());
        game.App.Draw(canvas);
        // In a second, the reeds are drawn about 15 times.
        var pictures = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            game.Step();
            pictures += game.App.Draw(canvas) ? 1 : 0;
        }
        Assert.InRange(pictures, min, max);
    }

    static LavaRiver Lava() => new()
    {
        Children =
        [
            new Title("Lava Quest") { Place = Place.Top(60, 700, 90) },
            new Stone { Place = Place.Centre(Stone.Size, 250, -240), Children = [new Heading("6")] },
            new Stone { Place = Place.Centre(Stone.Size * 1.3f), State = StoneState.Current, Children = [new Heading("5")] },
            new Stone { Place = Place.Centre(Stone.Size, -250, 240), State = StoneState.Done, Children = [new Icon("check", 60)] },
        ],
    };
}
