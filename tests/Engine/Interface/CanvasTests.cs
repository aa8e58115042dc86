using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace EngineTests.Interface;

public class CanvasTests
{
    /// <summary>The width and height of windows, and the size of a canvas unit there, in pixels.</summary>
    public static TheoryData<int, int, float> Windows => new()
    {
        { 540, 960, 0.5f },
        { 1080, 1920, 1 },
        { 600, 600, 0.3125f },
        { 1920, 1080, 0.5625f },
        { 400, 1000, 400 / 1080f },
    };

    [Theory, MemberData(nameof(Windows))]
    public void EveryWindowShowsTheWholeScreenUndistorted(int width, int height, float pixelsPerUnit)
    {
        using var game = new GameDriver();
        var screen = game.Show(new LakeScreen());
        game.Resize(width, height);

        Assert.Equal(pixelsPerUnit, Canvas.PixelsPerUnit, 5);
        AssertCovers(screen.Sky, 0, 0, width, height);
        AssertCovers(screen.Title, width / 2f - 300 * pixelsPerUnit, height - (52 + 120) * pixelsPerUnit, 600 * pixelsPerUnit, 120 * pixelsPerUnit);
        AssertCovers(screen.Close, width / 2f + (936 - 540) * pixelsPerUnit, height - (40 + 104) * pixelsPerUnit, 104 * pixelsPerUnit, 104 * pixelsPerUnit);
        AssertCovers(screen.Play, width / 2f - 310 * pixelsPerUnit, 100 * pixelsPerUnit, 620 * pixelsPerUnit, 180 * pixelsPerUnit);
        Assert.True(game.App.Pointer.IsOverInterface(GameDriver.MiddleOf(screen.Play)));

        using var shot = game.Shot();
        Assert.Equal(LakeScreen.Night, shot.At(1, 1));
        Assert.Equal(LakeScreen.Night, shot.At(width - 2, height / 2));
        // The middle of the play button is 190 units above the lower edge.
        Assert.Equal(LakeScreen.Gold, shot.At(width / 2, height - (int)(190 * pixelsPerUnit)));
    }

    [Fact]
    public void TheHighestSortingOrderIsOnTopWhereverTheCanvasIsInTheTree()
    {
        using var game = new GameDriver();
        Canvas guide;
        game.App.World.Add(new Canvas
        {
            Children =
            [
                new Area { Children = [guide = new Canvas { Children = [new Image { Color = Color.White }] }] },
                new Image { Color = Color.Black },
            ],
        });
        Assert.Equal(SKColors.Black, PixelInTheMiddle(game));
        guide.SortingOrder = 1;
        Assert.Equal(SKColors.White, PixelInTheMiddle(game));
        guide.Enabled = false;
        Assert.Equal(SKColors.Black, PixelInTheMiddle(game));
    }

    [Fact]
    public void AnElementCanBePositionedOverOneOfAnotherCanvas()
    {
        using var game = new GameDriver(600, 600);
        var target = game.Show(new Area { Place = Place.At(40, 90, 200, 100) });
        var finger = game.Show(new Area { Place = Place.Centre(50, 50) });
        finger.Transform.Position = target.Transform.Position;
        finger.Rect.Size = target.Rect.Size;
        Span<Vector3> corners = stackalloc Vector3[4];
        target.Rect.GetWorldCorners(corners);
        AssertCovers(finger, corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
    }

    static SKColor PixelInTheMiddle(GameDriver game)
    {
        using var shot = game.Shot();
        return shot.At(shot.Width / 2, shot.Height / 2);
    }

    static void AssertCovers(UiComponent element, float left, float bottom, float width, float height)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        element.Rect.GetWorldCorners(corners);
        Assert.Equal(left, corners[0].X, 0.01f);
        Assert.Equal(bottom, corners[0].Y, 0.01f);
        Assert.Equal(left + width, corners[2].X, 0.01f);
        Assert.Equal(bottom + height, corners[2].Y, 0.01f);
    }

    [Theory]
    [InlineData(270, 480)]
    [InlineData(1080, 1920)]
    public void ParticlesFlyTheSameWayInEachWindow(int width, int height)
    {
        using var game = new GameDriver(width, height);
        var coin = new Particles { PlaysAtOnce = false, Fan = 0, Speed = 500, Pull = new(0, -1000, 0), Life = 2 };
        var fountain = game.Show(new CanvasParticles(coin));
        coin.Emit(1);
        game.Run(1);
        // It has just fallen back to its start.
        Assert.InRange((coin.Bounds.Centre.Y - fountain.Rect.Middle.Y) / Canvas.PixelsPerUnit, -20, 20);
    }

    /// <summary>A screen built like those of the game: a single tree, from back to front.</summary>
    sealed class LakeScreen : UiComponent
    {
        public static readonly SKColor Night = new(0x17, 0x36, 0x3F), Gold = new(0xFF, 0xC9, 0x4A);

        public readonly Image Sky, Title;
        public readonly Button Close, Play;

        public LakeScreen() => Add(
            Sky = new Image { Color = Color.Parse("#17363F") },
            new Area
            {
                Place = Place.Column(),
                Children =
                [
                    Title = new Image { Place = Place.Top(52, 600, 120), Color = Color.Black },
                    Close = new Button { Place = Place.At(936, 40, 104, 104) },
                    Play = new Button
                    {
                        Name = "play",
                        Place = Place.Bottom(100, 620, 180),
                        Children =
                        [
                            new Image { Color = Color.Parse("#FFC94A") },
                        ],
                    },
                ],
            });
    }
}
