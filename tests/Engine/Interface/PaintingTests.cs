using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace EngineTests.Interface;

public class PaintingTests
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);

    [Fact]
    public void OverlappingElementsOfAFadedGroupDoNotShowThrough()
    {
        using var game = new GameDriver();
        CanvasGroup inner;
        var outer = game.Show(new CanvasGroup
        {
            Children = [inner = new CanvasGroup { Children = [new Image { Color = Red }, new Image { Place = Place.Centre(400, 400), Color = Blue }] }],
        });
        inner.Alpha = 0.5f;
        AssertNear(new(0, 0, 127), PixelAt(game, 270, 480));
        AssertNear(new(127, 0, 0), PixelAt(game, 5, 5));

        outer.Alpha = 0.5f;
        AssertNear(new(0, 0, 63), PixelAt(game, 270, 480));

        inner.Object.Children[0].Destroy();
        AssertNear(new(0, 0, 63), PixelAt(game, 270, 480));
        AssertNear(new(0, 0, 0), PixelAt(game, 5, 5));
    }

    [Fact]
    public void AMaskClipsItsChildrenWithASoftEdge()
    {
        using var game = new GameDriver();
        Button hidden;
        var mask = game.Show(new Mask
        {
            Place = Place.Centre(800, 800),
            CornerRadius = 100,
            Children = [new Image { Place = Place.Fill(-500, -500, -500, -500) }, hidden = new Button { Place = Place.At(-100, 300, 90, 90) }],
        });
        AssertNear(new(0, 0, 0), PixelAt(game, 65, 480));
        AssertNear(new(255, 255, 255), PixelAt(game, 75, 480));
        // The upper left corner is at (70, 280), and rounded.
        AssertNear(new(0, 0, 0), PixelAt(game, 75, 285));
        Assert.False(game.App.Pointer.IsOverInterface(GameDriver.MiddleOf(hidden)));

        // The edges are soft over 100 pixels. In the middle of that, half of the light remains.
        mask.SoftTop = mask.SoftBottom = 200;
        AssertNear(new(127, 127, 127), PixelAt(game, 270, 330));
        AssertNear(new(127, 127, 127), PixelAt(game, 270, 630));
        AssertNear(new(255, 255, 255), PixelAt(game, 270, 480));
        // The mask's edges now lie between pixels.
        mask.Place = Place.Centre(800, 802);
        AssertNear(new(0, 0, 0), PixelAt(game, 270, 279));
        AssertNear(new(0, 0, 0), PixelAt(game, 270, 680));
    }

    [Fact]
    public void ASlicedImageKeepsItsCornersAndAFilledOneShowsItsFillAmount()
    {
        using var game = new GameDriver();
        var image = game.Show(new Image { Place = Place.Centre(400, 200), Picture = new Framed(), Border = new(10) });
        // The frame is 10 units thick, 5 pixels, though the picture of 40 x 40 units is stretched. The image begins at 170, 430.
        AssertNear(new(255, 0, 0), PixelAt(game, 173, 480));
        AssertNear(new(0, 0, 255), PixelAt(game, 177, 480));
        AssertNear(new(255, 0, 0), PixelAt(game, 270, 433));
        AssertNear(new(0, 0, 255), PixelAt(game, 270, 437));
        image.BorderScale = 2;
        AssertNear(new(255, 0, 0), PixelAt(game, 177, 480));

        image.FillAmount = 0.25f;
        AssertNear(new(0, 0, 255), PixelAt(game, 215, 480));
        AssertNear(new(0, 0, 0), PixelAt(game, 225, 480));
        image.FillFrom = FillFrom.Right;
        AssertNear(new(0, 0, 0), PixelAt(game, 215, 480));
        AssertNear(new(0, 0, 255), PixelAt(game, 325, 480));
    }

    [Fact]
    public void AnUnchangedInterfaceIsNotRedrawn()
    {
        using var game = new GameDriver();
        using var canvas = new SKCanvas(new SKBitmap(540, 960));
        var image = game.Show(new Image { With = [new CanvasGroup()], Children = [new VerticalList { Children = [new Button()] }] });
        Assert.True(game.App.Draw(canvas));
        game.Run(1);
        Assert.False(game.App.Draw(canvas));

        image.Color = Red;
        Assert.True(game.App.Draw(canvas));
        image.Rect.AnchoredPosition = new(1, 0);
        Assert.True(game.App.Draw(canvas));
        image.Color = Red;
        image.Rect.AnchoredPosition = new(1, 0);
        Assert.False(game.App.Draw(canvas));
    }

    [Fact]
    public void AButtonRisesUnderThePointerAndStaysRaised()
    {
        using var game = new GameDriver(1080, 1920);
        var button = game.Show(new Button { Place = Place.Centre(300, 100), Children = [new Image { Color = Red }] });
        Assert.Equal(300, Width());
        game.Move(GameDriver.MiddleOf(button));
        game.Run(0.5f);
        Assert.InRange(Width(), 304, 312);      // a hundredth, and 3 pixels on each side, are added
        // The enlarged edge is also drawn if only the area beside the button's usual place is redrawn.
        using (var picture = new SKBitmap(1080, 1920))
        using (var canvas = new SKCanvas(picture))
        {
            canvas.ClipRect(new(691, 0, 1080, 1920));
            Redrawing.Request();
            game.App.Draw(canvas);
            Assert.False(picture.Ink().IsEmpty);
        }
        game.Run(0.5f);
        Assert.False(Redrawing.IsDue);

        button.Interactable = false;
        Assert.Equal(300, Width());

        int Width()
        {
            using var picture = game.Shot();
            return picture.Ink().Width;
        }
    }

    [Fact]
    public void ElementsHiddenByAScreenAreNotDrawn()
    {
        // A size at which the canvas isn't a whole number of units wide, so that rounding could leave a gap beside the wall.
        using var game = new GameDriver(1000, 777);
        var stone = new Stone();
        game.App.World.Add(new Camera());
        game.App.World.Add(stone);
        var screenBehind = game.Show(new Flag());
        var wall = game.Show(new Wall { With = [new CanvasGroup()] });
        Assert.False(IsDrawn());
        wall.Get<CanvasGroup>()!.Alpha = 0.9f;
        Assert.True(IsDrawn());
        wall.Get<CanvasGroup>()!.Alpha = 1;
        wall.Place = Place.Fill(right: 1);
        Assert.True(IsDrawn());
        wall.Place = Place.Fill();
        Assert.False(IsDrawn());
        wall.Active = false;
        Assert.True(IsDrawn());

        bool IsDrawn()
        {
            stone.IsDrawn = false;
            game.Shot().Dispose();
            Assert.Equal(stone.IsDrawn, screenBehind.IsSeen);
            return stone.IsDrawn;
        }
    }

    [Fact]
    public void DrawingAndPointerInputAllocateNoMemory()
    {
        using var game = new GameDriver();
        using var canvas = new SKCanvas(new SKBitmap(540, 960));
        var group = game.Show(new CanvasGroup { Children = [new Mask { SoftTop = 100, Children = [new Image(), new Button { Children = [new Image()] }] }] });
        Draw(20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Draw(100);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);       // less than one object in each frame

        void Draw(int times)
        {
            for (var i = 0; i < times; i++)
            {
                group.Alpha = 0.3f + i * 0.001f;
                game.App.Input.Add(new(Engine.Windowing.InputKind.Move, new(i, i)));
                game.Step();
                game.App.Draw(canvas);
            }
        }
    }

    static SKColor PixelAt(GameDriver game, int x, int y)
    {
        using var shot = game.Shot();
        return shot.At(x, y);
    }

    static void AssertNear(SKColor expected, SKColor actual)
    {
        Assert.Equal(expected.Red, actual.Red, 4f);
        Assert.Equal(expected.Green, actual.Green, 4f);
        Assert.Equal(expected.Blue, actual.Blue, 4f);
    }

    sealed class Wall : Graphic
    {
        protected override bool IsOpaque => true;

        protected override void Draw(SKCanvas canvas, SKSize size) => canvas.Clear(SKColors.Gray);
    }

    sealed class Flag : Graphic
    {
        public bool IsSeen => IsInSight;

        protected override void Draw(SKCanvas canvas, SKSize size) { }
    }

    sealed class Stone : Drawable
    {
        public bool IsDrawn { get; set; }

        protected override Box Measure() => Box.Empty.With(Transform.Position).Grown(1);

        protected override void Draw(SKCanvas canvas, in View view) => IsDrawn = true;
    }

    /// <summary>A picture of a blue square with a red border.</summary>
    sealed class Framed : Picture
    {
        public override System.Numerics.Vector2 Size => new(40);

        public override void Draw(SKCanvas canvas, SKRect to, Color tint)
        {
            using var paint = new SKPaint { Color = Red };
            canvas.DrawRect(to, paint);
            paint.Color = Blue;
            canvas.DrawRect(SKRect.Inflate(to, -to.Width / 4, -to.Height / 4), paint);
        }
    }
}
