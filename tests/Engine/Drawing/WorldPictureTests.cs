using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;
using static EngineTests.Drawing.BoardStage;

namespace EngineTests.Drawing;

public class WorldPictureTests
{
    static readonly Shape Head = Shape.Polygon([new(0.44f, 0), new(-0.2f, 0.36f), new(-0.06f, 0), new(-0.2f, -0.36f)], rounding: [0.07f, 0.09f, 0.03f, 0.09f]);
    static readonly Shape PlainTail = Shape.Polygon(
        [new(0.2f, 0.13f), new(0.02f, 0.31f), new(-0.42f, 0.31f), new(-0.24f, 0), new(-0.42f, -0.31f), new(0.02f, -0.31f), new(0.2f, -0.13f)]);
    static readonly Shape Tail = PlainTail.Without(Shape.Stroke(0.05f, new(-0.2f, 0.34f), new(-0.03f, 0.15f))).OrPlainer(PlainTail, minPixels: 90);

    static readonly DrawnPicture Halves = new(new(20, 10), (canvas, tint) =>
    {
        using var paint = new SKPaint { Color = tint };
        canvas.DrawRect(0, 0, 20, 5, paint);
        paint.Color = Blue;
        canvas.DrawRect(0, 5, 20, 5, paint);
    });

    [Fact]
    public void LinesAreDrawnAtTheirPoints()
    {
        using var stage = new BoardStage();
        var arrow = stage.AddLine(Blue.WithAlpha(0.5f), new(-2, 0, -1), new(1, 0, -1), new(1, 0, 1), new(2, 0, 1));
        (arrow.StartShape, arrow.EndShape) = (Tail, Head);
        arrow.Width = 0.26f;
        stage.AddLine(Red, new(-2.5f, 0, 0.5f), new(-1.5f, 0, 2.5f), new(-0.5f, 0, 0.5f)).CoreWidth = 0.1f;
        var turned = stage.AddLine(Gold, new(0, 0, 0), new(0, 0, 1));
        turned.Transform.LocalPosition = new(-2, 0, -2.5f);
        turned.Transform.LocalEuler = new(0, 90, 0);
        turned.Transform.LocalScale = new(2, 2, 2);
        stage.AddLine(Gold, new(1, 0, -2.5f), new(2, 0, -1.5f), new(1.5f, 0, -2));

        using var shot = stage.Game.Shot();
        shot.Save("lines");
        var mixed = new SKColor(64, 128, 138);  // half blue, half ground
        shot.Shows(mixed, 0, -1.1f);
        shot.Shows(Ground, 0, -1.16f);
        shot.Shows(mixed, 1, 0);
        shot.Shows(mixed, 1.95f, 1);            // head and shaft overlap here, but are blended only once
        shot.Shows(mixed, 2.3f, 1);
        shot.Shows(mixed, -2.3f, -0.8f);
        shot.Shows(Ground, -2.1f, -0.77f);      // the slit in the tail
        shot.Shows(mixed, -2.1f, -1.23f);
        shot.Shows(Color.Black, -1.5f, 2.5f);   // the line's core
        shot.Shows(Red, -1.5f, 2.7f);
        shot.Shows(Ground, -1.5f, 1.7f);
        shot.Shows(Gold, -0.2f, -2.5f);         // scaled to twice the length along x and twice the width
        shot.Shows(Gold, -1, -2.1f);
        shot.Shows(Gold, 2.14f, -1.36f);        // round where the line turns back

        // The camera shows 1.2 times as much, so a unit has 83 pixels instead of 100. With fewer than 90, the tail has no slit.
        stage.Camera.Zoom *= 1.2f;
        using var smaller = stage.Game.Shot();
        smaller.Shows(mixed, -2.1f / 1.2f, -0.77f / 1.2f);
    }

    [Fact]
    public void SpritesAndTextsAreDrawnUpright()
    {
        using var stage = new BoardStage();
        // Cuts off 225 degrees counterclockwise from the top, which leaves the right side of the ring.
        var ring = stage.Lay(new SpriteRenderer { Shape = Shape.Circle(1).Without(Shape.Circle(0.6f)), Color = Gold, CutBeforeTop = 225 }, new(-1.5f, 0, 1.5f));
        stage.Lay(new SpriteRenderer { Picture = Halves, Size = new(2, 1), Color = Red }, new(1.5f, 0, 1.5f));
        stage.Lay(new WorldLabel { Text = "27", Color = Blue }, new(0, 0, -1.5f));

        using var shot = stage.Game.Shot();
        shot.Save("sprites");
        shot.Shows(Gold, -0.8f, 1.9f);
        shot.Shows(Gold, -0.8f, 1.1f);
        shot.Shows(Ground, -1.7f, 0.75f);
        shot.Shows(Ground, -2.3f, 1.5f);
        shot.Shows(Ground, -1.5f, 1.5f);
        shot.Shows(Red, 0.6f, 1.9f);
        shot.Shows(Blue, 2.4f, 1.1f);
        var text = shot.Ink(new(0, 350, Window, Window));
        Assert.InRange(text.Height, 65, 75);    // the height of capitals at a font size of 100 pixels
        Assert.InRange(text.MidY, 445, 455);
        Assert.InRange(text.MidX, 290, 310);

        ring.CutAfterTop = 100;                 // leaves 35 degrees at the lower right
        using var cut = stage.Game.Shot();
        cut.Shows(Ground, -0.8f, 1.9f);
        cut.Shows(Gold, -0.8f, 1.1f);
    }

    [Fact]
    public void DrawingOrderIsBySortingOrderThenDistanceThenTree()
    {
        using var stage = new BoardStage();
        var first = stage.LaySquare(Red);
        var second = stage.LaySquare(Blue);
        Shows(Blue);
        first.Transform.LocalPosition = new(0, 1, 0);
        Shows(Red);
        second.SortingOrder = 1;
        Shows(Blue);
        second.SortingOrder = 0;
        first.Transform.LocalPosition = Vector3.Zero;
        var parent = stage.Game.App.World.Add(new SceneObject());
        first.Object.SetParent(parent);
        Shows(Red);
        second.Object.SetParent(parent);
        Shows(Blue);
        first.Object.MoveToFront();
        Shows(Red);
        first.Object.Active = false;
        Shows(Blue);

        void Shows(Color expected)
        {
            using var shot = stage.Game.Shot();
            shot.Shows(expected, 0, 0);
        }
    }

    /// <summary>
    /// Resting objects are drawn from a cached picture. The result must look the same as drawing all of them again.
    /// </summary>
    [Fact]
    public void CachedRestingObjectsLookTheSameAsRedrawnOnes()
    {
        using var kept = DrawFullBoard(restsBefore: true);
        using var anew = DrawFullBoard(restsBefore: false);
        kept.Save("board");
        Assert.DoesNotContain(kept.Pixels.Zip(anew.Pixels), pair => pair.First.DifferenceTo(pair.Second) > 120);    // smooth edges may differ slightly
    }

    static SKBitmap DrawFullBoard(bool restsBefore)
    {
        using var stage = new BoardStage();
        var hooks = Enumerable.Range(0, 60)
            .Select(i => AddHook(stage, new(i % 10 * 0.55f - 2.5f, 0, i / 10 * 0.9f - 2.4f), i % 2 == 0 ? Blue : Gold)).ToList();
        var block = stage.LaySquare(Red.WithAlpha(0.5f));
        var number = stage.LaySquare(Ground);
        number.Transform.LocalScale = new(0.3f, 0.3f, 1);
        var pair = stage.Game.App.World.Add(new SceneObject());
        pair.Transform.LocalPosition = new(2.5f, 0, -2.5f);
        var below = stage.LaySquare(Gold);
        below.Object.SetParent(pair, keepPose: false);
        stage.LaySquare(Blue).Object.SetParent(pair, keepPose: false);
        if (restsBefore)
        {
            // The cache must keep neither an object that is gone nor the picture of another zoom.
            var passing = AddHook(stage, new(2.7f, 0, 2.2f), Red);
            stage.DrawUntilCached();
            passing.Destroy();
            stage.Camera.Zoom += 1;
            stage.Game.Shot().Dispose();
            stage.Camera.Zoom -= 1;
            stage.DrawUntilCached();
        }

        block.Color = Blue.WithAlpha(0.5f);                                 // the number must stay visible on top
        hooks[3].Object.Active = false;
        hooks[5].Object.Destroy();
        hooks[22].Color = Red;
        hooks[33].Transform.LocalPosition += new Vector3(0.3f, 0, 0.3f);    // moves below the lines behind it
        below.Object.MoveToFront();
        return stage.Game.Shot();
    }

    static LineRenderer AddHook(BoardStage stage, Vector3 at, Color color)
    {
        var line = stage.AddLine(color, new(0, 0, 0), new(0, 0, 0.6f), new(0.3f, 0, 0.6f));
        (line.Width, line.EndShape) = (0.1f, Shape.Circle(0.12f));
        line.Transform.LocalPosition = at;
        return line;
    }
}
