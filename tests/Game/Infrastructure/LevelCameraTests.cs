using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Configs;
using Infrastructure;
using Infrastructure.JsonLevel;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using SkiaSharp;

namespace GameTests;

/// <summary>
/// Tests how far the player can zoom and move the view. A zoom is half the visible height, in cells. Most tests have a view half as
/// wide as it is high: a zoom of 4 shows 4 cells up and down from its middle, and 2 to each side.
/// </summary>
public sealed class LevelCameraTests : IDisposable
{
    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The player can zoom out one cell further than the whole board, or than the configured zoom, but always to at least 5.
    /// </summary>
    [Theory]
    [InlineData(10, 20, -1, 10, 11)]
    [InlineData(12, 6, -1, 12, 13)]         // six cells to each side need a zoom of 12
    [InlineData(10, 20, 15, 10, 16)]
    [InlineData(2, 2, -1, 2, 5)]
    public void TheZoomLimitsDependOnTheLevelsSize(int width, int height, float configMaxZoom, float wholeBoardZoom, float maximum)
    {
        var (limits, zoom, _) = AddLimits();
        limits.Init(new(width, height), deadZone: 0.05f, configMaxZoom, useCurtains: false, padding: 1, out var menuZoom);
        Assert.Equal((wholeBoardZoom, maximum), (menuZoom, zoom.Maximum));
    }

    /// <summary>
    /// The view can move until its edge reaches that of the board. A board of 10 x 20 cells extends 5 cells to each side and 10 up
    /// and down, and the view at a zoom of 4 extends 2 and 4. So the view can move by 3 and 6.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 4, false, 3, 6)]
    [InlineData(6, 6, 10, false, 0, 0)]     // the whole board is visible
    [InlineData(6, 6, 10, true, 0, 1)]      // with curtains over its upper and lower edge, the view can move a cell further
    public void TheViewCanMoveToTheEdgesOfTheBoard(int width, int height, float zoom, bool useCurtains, float x, float z)
    {
        var (limits, _, pan) = AddLimits();
        limits.Init(new(width, height), deadZone: 0.05f, configMaxZoom: -1, useCurtains, padding: 1, out _);
        limits.UpdateScale(minScale: 4, maxScale: 11, scale: zoom);
        Assert.Equal((new Vector3(-x, 0, -z), new Vector3(x, 0, z)), (pan.Min, pan.Max));
        // Without a range for the zoom, the limits stay as they are.
        limits.UpdateScale(minScale: 4, maxScale: 4, scale: 1);
        Assert.Equal(new Vector3(x, 0, z), limits.ClampPosition(new(100, 100, 100)));
    }

    [Fact]
    public void ADraggedBoardIsCentredAgainWhenItFits()
    {
        var (limits, _, pan) = AddLimits();
        limits.Init(new(10, 20), deadZone: 0.05f, configMaxZoom: -1, useCurtains: false, padding: 1, out _);
        limits.UpdateScale(minScale: 4, maxScale: 11, scale: 4);
        limits.Transform.Position = pan.Max;
        limits.UpdateScale(minScale: 4, maxScale: 11, scale: 11);
        Assert.Equal(Vector3.Zero, limits.Transform.Position);
    }

    [Theory]
    [InlineData(6, 6, 10, 2, 3, 0, 0)]              // the whole board is visible
    [InlineData(10, 20, 4, 2, 9, 2, 7)]             // the view can move up by 6, and by 1 more for the curtains
    [InlineData(10, 20, 4, 0.1f, -0.2f, 0, 0)]      // the arrow is near the middle
    public void TheViewMovesToADistantArrow(int width, int height, float zoom, float x, float z, float viewX, float viewZ)
    {
        var (limits, pinch, _) = AddLimits();
        limits.Init(new(width, height), deadZone: 0.05f, configMaxZoom: -1, useCurtains: true, padding: 1, out _);
        pinch.Target = zoom;
        _game.Driver.Run(1);
        limits.LookAt(new(x, 0, z), seconds: 0.5f);
        _game.Driver.Run(0.6f);
        Assert.Equal(new Vector3(viewX, 0, viewZ), limits.Transform.Position);
    }

    [Fact]
    public void TheNextBoardStopsAMovementOfTheViewToAnArrow()
    {
        var (limits, pinch, _) = AddLimits();
        limits.Init(new(10, 20), deadZone: 0.05f, configMaxZoom: -1, useCurtains: false, padding: 1, out _);
        var show = limits.Object.Add(new ShowLevelController(pinch));
        pinch.Target = 4;
        _game.Driver.Run(1);
        limits.LookAt(new(2, 0, 9), seconds: 1);
        _game.Driver.Run(0.2f);
        show.MoveCameraTo(Vector3.Zero);
        _game.Driver.Run(1);
        Assert.Equal(Vector3.Zero, limits.Transform.Position);
    }

    [Fact]
    public void ZoomingOutDuringAMovementOfTheViewShowsTheWholeBoard()
    {
        var (limits, pinch, _) = AddLimits();
        limits.Init(new(10, 20), deadZone: 0.05f, configMaxZoom: -1, useCurtains: false, padding: 1, out _);
        pinch.Target = 4;
        _game.Driver.Run(1);
        limits.LookAt(new(2, 0, 9), seconds: 1);
        _game.Driver.Run(0.2f);
        _game.Driver.Wheel(Engine.Display.Size / 2, turns: -8);
        _game.Driver.Run(1);
        Assert.Equal((11, Vector3.Zero), (pinch.Zoom, limits.Transform.Position));
    }

    /// <summary>Also saves pictures to out/board/shapes.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(420, 1000)]
    [InlineData(800, 800)]
    [InlineData(1600, 900)]
    public void TheWholeBoardIsVisibleAtTheStartAndAfterAResize(int width, int height)
    {
        var level = _game.Driver.App.World.Add(new BrannockGameLevel());
        Play(new Cell(4, 5));
        Assert.Equal(0, Data.Gameplay.ZoomNormalized);
        _game.Driver.Resize(420, 1000);
        _game.Driver.Run(1);
        AssertIsInSight(4, 5, boosterPanel: 0);

        _game.Driver.Resize(540, 960);
        Play(new Cell(12, 17));
        AssertIsInSight(12, 17, boosterPanel: 0);

        // All boosters can be switched off, but not the banner.
        ServiceLocator.BannerService.ShowBanner();
        Play(new Cell(9, 30));
        AssertIsInSight(9, 30, boosterPanel: LocalBanner.Height);
        ServiceLocator.BannerService.HideBanner();

        Data.Boosters.Data.Add(new(BoosterType.Hint, 1, Visible: true, Unlocked: true, UnlockLevel: 1));
        Play(new Cell(12, 17));
        // Resizes the window in small steps, as when its edge is dragged.
        for (var step = 1; step <= 10; step++)
            _game.Driver.Resize(540 + (width - 540) * step / 10, 960 + (height - 960) * step / 10);
        _game.Driver.Run(1);
        AssertIsInSight(12, 17);

        _game.Driver.Resize(540, 960);
        Play(new Cell(30, 9), () => _game.Driver.Resize(width, height));
        AssertIsInSight(30, 9);
        using var picture = _game.Driver.Shot();
        picture.Save($"board/shapes/{width} x {height}");

        void Play(Cell size, Action? meanwhile = null)
        {
            ServiceLocator.VuzuroVoriviveru.Clear();
            // One arrow in the first corner of the board, and one in the last.
            var cells = size.X * size.Y;
            var board = new LevelDto { XSize = size.X, YSize = size.Y, Revedo = [new() { Indices = [0, 1, 2] }, new() { Indices = [cells - 1, cells - 2] }] };
            level.Get<JsonGameLevelParser>()!.SetLevelDto(board, colorTheme: null);
            level.Init();
            level.ShowLevel(delay: 0);
            _game.Driver.Run(0.1f);
            meanwhile?.Invoke();
            _game.Driver.Run(1.4f);
        }

        // The heights of the panels are in canvas units.
        static void AssertIsInSight(int width, int height, float boosterPanel = 308)
        {
            const float TopPanel = 322;
            var (unit, window) = (Canvas.PixelsPerUnit, Engine.Display.Size);
            var free = WindowShape.IsWide
                ? new SKRect(WindowShape.BesideBoard * unit, 0, window.X - WindowShape.BesideBoard * unit, window.Y)
                : new SKRect(0, boosterPanel * unit, window.X, window.Y - TopPanel * unit);
            var low = Camera.Main!.WorldToWindow(new(-width / 2f, 0, -height / 2f));
            var high = Camera.Main.WorldToWindow(new(width / 2f, 0, height / 2f));
            Assert.True(free.Contains(new SKRect(low.X, low.Y, high.X, high.Y)), $"{low} to {high} isn't within {free}");
            Assert.True(high.X - low.X > 0.8f * free.Width || high.Y - low.Y > 0.8f * free.Height, "The board is small");
        }
    }

    (LevelZoomController, ZoomControl, PanControl) AddLimits()
    {
        var rig = _game.Driver.App.World.Add(new SceneObject("Rig"));
        var camera = rig.Add(new Camera { Aspect = 0.5f });
        var (pan, zoom) = (rig.Add(new PanControl()), rig.Add(new ZoomControl { Minimum = 4 }));
        return (rig.Add(new LevelZoomController(camera, pan, zoom)), zoom, pan);
    }
}
