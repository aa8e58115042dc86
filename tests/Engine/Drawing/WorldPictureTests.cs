using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using SkiaSharp;

namespace EngineTests.Drawing;

/// <summary>The camera looks down on the x-z plane as on the game's board: 100 pixels are one unit, the origin is in the middle.</summary>
public class WorldPictureTests
{
    const int Window = 600;
    const float Unit = 100;

    static readonly Color Ground = Color.Parse("#10242B");
    static readonly Color Blue = Color.Parse("#70DCE9");
    static readonly Color Red = Color.Parse("#F75329");
    static readonly Color Gold = Color.Parse("#F7C53C");

    static readonly Shape Head = Shape.Polygon([new(0.44f, 0), new(-0.2f, 0.36f), new(-0.06f, 0), new(-0.2f, -0.36f)], 0.07f, 0.09f, 0.03f, 0.09f);
    static readonly Shape Tail = Shape
        .Polygon([new(0.2f, 0.13f), new(0.02f, 0.31f), new(-0.42f, 0.31f), new(-0.24f, 0), new(-0.42f, -0.31f), new(0.02f, -0.31f), new(0.2f, -0.13f)])
        .Without(Shape.Stroke(0.05f, new(-0.2f, 0.34f), new(-0.03f, 0.15f)));

    [Fact]
    public void LinesLieWhereTheirPointsAre()
    {
        using var game = new GameDriver(Window, Window);
        LookDown(game);
        var half = Blue.WithAlpha(0.5f);
        var arrow = AddLine(game, half, half, new(-2, 0, -1), new(1, 0, -1), new(1, 0, 1), new(2, 0, 1));
        (arrow.StartShape, arrow.EndShape, arrow.Width) = (Tail, Head, 0.26f);
        var sharp = AddLine(game, Red, Red, new(-2.5f, 0, 0.5f), new(-1.5f, 0, 2.5f), new(-0.5f, 0, 0.5f));
        sharp.CoreWidth = 0.1f;
        var fading = AddLine(game, Red, Gold, new(0, 0, 2.5f), new(2.5f, 0, 2.5f));
        fading.HasRoundEnds = false;
        var turned = AddLine(game, Gold, Gold, new(0, 0, 0), new(0, 0, 1));
        turned.Transform.LocalPosition = new(-2, 0, -2.5f);
        turned.Transform.LocalEuler = new(0, 90, 0);
        turned.Transform.LocalScale = new(2, 2, 2);

        using var shot = game.Shot();
        shot.Save("lines");
        var mixed = new SKColor(64, 128, 138);
        Near(mixed, shot, 0, -1);
        Near(mixed, shot, 0, -1.1f);
        Near(Ground, shot, 0, -1.16f);
        Near(mixed, shot, 1, 0);
        Near(mixed, shot, 1.95f, 1);            // the head over the end of the shaft: once, not twice
        Near(mixed, shot, 2.3f, 1);
        Near(mixed, shot, -2.3f, -0.8f);
        Near(Ground, shot, -2.1f, -0.77f);      // the slit in the tail
        Near(mixed, shot, -2.1f, -1.23f);
        Near(Color.Black, shot, -1.5f, 2.5f);
        Near(Red, shot, -1.5f, 2.7f);
        Near(Ground, shot, -1.5f, 1.7f);
        Near(Color.Lerp(Red, Gold, 0.5f), shot, 1.25f, 2.5f);
        Near(Ground, shot, 2.6f, 2.5f);
        Near(Gold, shot, -0.2f, -2.5f);         // twice as long, along x, and twice as thick
        Near(Gold, shot, -1, -2.1f);
    }

    [Fact]
    public void OrderIsBySortingThenDistanceThenTree()
    {
        using var game = new GameDriver(Window, Window);
        LookDown(game);
        var first = AddSquare(game, Red);
        var second = AddSquare(game, Blue);
        Equal(Blue);
        first.Transform.LocalPosition = new(0, 1, 0);
        Equal(Red);
        second.SortingOrder = 1;
        Equal(Blue);
        second.SortingOrder = 0;
        first.Transform.LocalPosition = Vector3.Zero;
        var parent = game.App.World.Add(new SceneObject());
        first.Object.SetParent(parent);
        Equal(Red);
        second.Object.SetParent(parent);
        Equal(Blue);
        first.Object.MoveToFront();
        Equal(Red);
        first.Object.Active = false;
        Equal(Blue);
        second.Object.Layer = 3;
        Camera.Main!.LayerMask = ~(1 << 3);
        Equal(Ground);

        void Equal(Color expected)
        {
            using var shot = game.Shot();
            Near(expected, shot, 0, 0);
        }
    }

    /// <summary>Most of a full board comes from a kept picture. Whatever happens, it must look as if all was drawn anew.</summary>
    [Fact]
    public void WhatRestsLooksAsIfDrawnAnew()
    {
        using var kept = DrawFullBoard(restsBefore: true);
        using var anew = DrawFullBoard(restsBefore: false);
        kept.Save("board");
        Assert.DoesNotContain(kept.Pixels.Zip(anew.Pixels), pair => Difference(pair.First, pair.Second) > 120);     // edges differ by a shade
    }

    static SKBitmap DrawFullBoard(bool restsBefore)
    {
        using var game = new GameDriver(Window, Window);
        LookDown(game);
        var lines = Enumerable.Range(0, 60).Select(i => AddHook(game, new(i % 10 * 0.55f - 2.5f, 0, i / 10 * 0.9f - 2.4f), i % 2 == 0 ? Blue : Gold)).ToList();
        var block = AddSquare(game, Red.WithAlpha(0.5f));
        var number = AddSquare(game, Ground);
        number.Transform.LocalScale = new(0.3f, 0.3f, 1);
        if (restsBefore)
        {
            var passing = AddHook(game, new(2.7f, 0, 2.2f), Red);
            DrawUntilCalm(game);
            passing.Destroy();
            Camera.Main!.Zoom += 1;
            game.Shot().Dispose();
            Camera.Main!.Zoom -= 1;
            DrawUntilCalm(game);
        }

        block.Color = Blue.WithAlpha(0.5f);                             // the number still lies on it
        lines[3].Object.Active = false;
        lines[5].Object.Destroy();
        lines[22].StartColor = lines[22].EndColor = Red;
        lines[33].Transform.LocalPosition += new Vector3(0.3f, 0, 0.3f);   // now below those behind it
        return game.Shot();
    }

    static void DrawUntilCalm(GameDriver game)
    {
        for (var i = 0; i < 20; i++)
            game.Shot().Dispose();
    }

    static LineRenderer AddHook(GameDriver game, Vector3 at, Color color)
    {
        var line = AddLine(game, color, color, new(0, 0, 0), new(0, 0, 0.6f), new(0.3f, 0, 0.6f));
        (line.Width, line.EndShape) = (0.1f, Shape.Circle(0.12f));
        line.Transform.LocalPosition = at;
        return line;
    }

    [Fact]
    public void AnotherCameraDrawsIntoItsPicture()
    {
        using var game = new GameDriver(Window, Window);
        LookDown(game);
        AddSquare(game, Red).Transform.LocalPosition = new(300, 0, 300);
        var other = LookDown(game);
        other.Transform.LocalPosition = new(300, 9, 300);
        other.Zoom = 1;
        other.Background = Gold;
        other.Target = new CameraPicture(80, 40);

        using var shot = game.Shot();
        Near(Ground, shot, 0, 0);
        using (var canvas = new SKCanvas(shot))
            other.Target.Draw(canvas, SKRect.Create(100, 100, 160, 80), Color.White);
        Assert.Equal(Red, shot.GetPixel(180, 140));
        Assert.Equal(Gold, shot.GetPixel(120, 140));
        Assert.Equal(Ground, shot.GetPixel(98, 140));
        Assert.NotSame(other, Camera.Main);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1000, 300)]
    public void CamerasKnowWhereThingsAreSeen(int width, int height)
    {
        using var game = new GameDriver(width, height);
        Assert.Null(Camera.Main);
        var camera = LookDown(game);
        camera.Transform.LocalPosition = new(2, 10, -1);
        Assert.Same(camera, Camera.Main);
        Near(new(width / 2f, height / 2f, 10), camera.WorldToWindow(new(2, 0, -1)));
        Near(new(0.5f, 1, 7), camera.WorldToViewport(new(2, 3, 2)));
        Near(new(width / 2f, height, 7), camera.ViewportToWindow(new(0.5f, 1, 7)));
        Near(new(2, 12, -1), camera.WindowToWorld(new(width / 2f, height / 2f, -2)));
        var point = new Vector3(3.5f, 1, -2.25f);
        Near(point, camera.WindowToWorld(camera.WorldToWindow(point)));
        Near(point, camera.ViewportToWorld(camera.WorldToViewport(point)));
        var seen = camera.WorldToWindow(point);
        Near(point, camera.RayThrough(new(seen.X, seen.Y)).At(9));
    }

    static Camera LookDown(GameDriver game)
    {
        var camera = new Camera { Zoom = Window / Unit / 2, Background = Ground };
        camera.Transform.LocalPosition = new(0, 10, 0);
        camera.Transform.LocalEuler = new(90, 0, 0);
        return game.App.World.Add(camera);
    }

    static LineRenderer AddLine(GameDriver game, Color from, Color to, params Vector3[] points)
    {
        var line = new LineRenderer { Width = 0.5f, StartColor = from, EndColor = to };
        line.SetPoints(points);
        return game.App.World.Add(line);
    }

    static SpriteRenderer AddSquare(GameDriver game, Color color)
    {
        var square = new SpriteRenderer { Shape = Shape.Rectangle(1, 1, corner: 0.1f), Color = color };
        square.Transform.LocalEuler = new(90, 0, 0);
        return game.App.World.Add(square);
    }

    static void Near(SKColor expected, SKBitmap shot, float x, float z)
    {
        var found = shot.GetPixel((int)(Window / 2 + x * Unit), (int)(Window / 2 - z * Unit));
        Assert.True(Difference(expected, found) <= 6, $"{found} instead of {expected} at ({x}, {z})");
    }

    static int Difference(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);

    static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 0.001f, $"{found} instead of {expected}");
}
