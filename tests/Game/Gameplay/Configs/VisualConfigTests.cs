using Driver;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Look;
using SkiaSharp;
using Data = DataStorage.Data;

namespace GameTests;

public sealed class VisualConfigTests : IDisposable
{
    /// <summary>
    /// The index of the colour, out of three, for arrows that point left and have 2 to 11 cells. It is random, but must be the same
    /// each time.
    /// </summary>
    static readonly int[] ExpectedColorIndexes = [2, 1, 2, 1, 2, 1, 2, 1, 2, 1];

    readonly GameDriver _game = new();

    public VisualConfigTests()
    {
        GameAssets.Register(_game.App.Catalogue);
        PlayerPrefsCollection.Init(new PrefsStorageBackend());
        PelkoData.Create();
        Data.Create();
        Data.Configs.Start = new();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ArrowsFlyFasterTheMoreLeaveInARow()
    {
        var arrows = new ArrowAnimationsSettings { SpeedEntries = [new(1, 20), new(5, 25), new(10, 30)] };
        // Without the acceleration, all arrows have the default speed of 20.
        Assert.Equal([20, 20], ((int[])[1, 12]).Select(arrows.GetRiruvUpeed));
        Data.Configs.Start.InitWithRemote("""{"UseRiruvUtreakAcceleration": true}""");
        // An entry covers all streaks up to its number, and the last one also longer streaks.
        Assert.Equal([20, 25, 30, 30], ((int[])[0, 3, 10, 12]).Select(arrows.GetRiruvUpeed));
        Assert.Equal(20, new ArrowAnimationsSettings().GetRiruvUpeed(3));
        // Arrows made of sprites have settings of their own: the milliseconds before each step.
        Assert.Same(arrows.SpriteArrowDefaultSpeed, arrows.GetSpeedSettings(3));
        Assert.Equal([30, 25, 20, 15, 10, 10], Enumerable.Range(0, 6).Select(arrows.SpriteArrowDefaultSpeed.GetDelay));
    }

    [Fact]
    public void TheSpeedOfArrowsIsLoggedOncePerStreak()
    {
        var arrows = new ArrowAnimationsSettings { SpeedEntries = [new(1, 20), new(5, 25)] };
        Data.Configs.Start.InitWithRemote("""{"UseRiruvUtreakAcceleration": true}""");
        using var log = new LogRecorder();
        foreach (var streak in (int[])[2, 2, 2, 6, 6])
            arrows.GetRiruvUpeed(streak);
        Assert.Equal(["[RIRUVU_SPEED]: Selected №1 settings for 2 streak", "[RIRUVU_SPEED]: Selected LAST settings for 6 streak"], log.Lines);
    }

    [Fact]
    public void ArrowsOfOneShapeHaveOneColor()
    {
        var colors = ColorsConfig.Instance;
        var left = Array.Find(colors.DarkRandomColors, entry => entry.direction == Arrow.Direction.LEFT)!.colors;
        Assert.Equal(ExpectedColorIndexes.Select(index => left[index]), Enumerable.Range(2, 10).Select(ColorOf));

        Assert.Equal(colors.CustomArrowColors[7].Light, colors.GetArrowColor(ColorType.Custom, colorIndex: 7, default, tileCount: 4, isDarkTheme: false, useOldDarkArrowColors: false));
        // An unknown index stands for white or black, and an unknown preset for the first one.
        Assert.Equal([Color.White, Color.Black], ((bool[])[true, false]).Select(dark => colors.GetColorByIndex(-1, dark)));
        Assert.Equal(colors.ColorPresetData[0].Dark, colors.GetColorByIndexPreset(99, isDarkTheme: true));

        Color ColorOf(int cells) => colors.GetArrowColor(ColorType.Random, colorIndex: 0, Arrow.Direction.LEFT, cells, isDarkTheme: true, useOldDarkArrowColors: false);
    }

    [Theory]
    [InlineData("popupOut", Ease.InCubic)]
    [InlineData("panelSlide", Ease.OutCubic)]
    [InlineData("coinFlight", Ease.InOutCubic)]
    public void MovementsUseTheirConfiguredEase(string name, Ease ease)
    {
        var motion = Motion.Of(name);
        for (var time = 0f; time <= 1; time += 0.05f)
            Assert.Equal(((Easing)ease).At(time), motion.Curve.Evaluate(time), 0.0001f);
    }

    /// <summary>Saves the pictures to out/config-pictures.png.</summary>
    [Fact]
    public void TheRoadMapAndTheStoreHaveTheirPictures()
    {
        var map = _game.App.Catalogue.Load<AnimationsConfig>("Configs/AnimationsConfig.asset").Result!.RoadMapAnimation;
        var store = _game.App.Catalogue.Load<StoreVisualConfig>("Configs/StoreVisualConfig.asset").Result!;
        Picture[] pictures =
        [
            map.LevelSelectedView, map.LevelLockedView, map.LevelCompletedView, map.LevelHardView, map.LevelSuperHardView, map.LevelTimerView,
            map.LevelReplayView, .. store.Preset.Icons.Select(icon => icon.Sprite),
        ];
        const int Columns = 7, Side = 150, Gap = 10, Cell = Side + 2 * Gap;
        using var sheet = new SKBitmap(Columns * Cell, (pictures.Length + Columns - 1) / Columns * Cell);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(Color.Parse("#10242B"));
        foreach (var (index, picture) in pictures.Index())
        {
            var height = Side * picture.Size.Y / picture.Size.X;
            var place = SKRect.Create(index % Columns * Cell + Gap, index / Columns * Cell + Gap + (Side - height) / 2, Side, height);
            picture.Draw(canvas, place, Color.White);
            Assert.False(sheet.Ink(SKRectI.Round(place)).IsEmpty, $"Picture {index} is empty");
        }
        sheet.Save("config-pictures");
    }
}
