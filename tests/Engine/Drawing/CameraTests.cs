using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using SkiaSharp;
using static EngineTests.Drawing.BoardStage;

namespace EngineTests.Drawing;

public class CameraTests
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1000, 300)]
    public void CamerasConvertBetweenWorldAndWindowPositions(int width, int height)
    {
        using var game = new GameDriver(width, height);
        Assert.Null(Camera.Main);
        var camera = game.App.World.Add(new Camera { Zoom = 3 });
        camera.Transform.LocalPosition = new(2, 10, -1);
        camera.Transform.LocalEuler = new(90, 0, 0);
        Assert.Same(camera, Camera.Main);
        // The camera looks straight down. The third coordinate in the window is the distance from the camera.
        Near(new(width / 2f, height / 2f, 10), camera.WorldToWindow(new(2, 0, -1)));
        Near(new(0.5f, 1, 7), camera.WorldToViewport(new(2, 3, 2)));
        Near(new(2, 12, -1), camera.WindowToWorld(new(width / 2f, height / 2f, -2)));
        var point = new Vector3(3.5f, 1, -2.25f);
        Near(point, camera.WindowToWorld(camera.WorldToWindow(point)));
        var seen = camera.WorldToWindow(point);
        Near(point, camera.RayThrough(new(seen.X, seen.Y)).At(9));
    }

    /// <summary>
    /// The panels leave 1160 of the 1920 units free. The middle of this area is 20 units, or 10 pixels, above that of the window.
    /// </summary>
    [Fact]
    public void CoveredEdgesOfTheWindowMoveAndShrinkTheView()
    {
        using var game = new GameDriver(540, 960);
        var camera = game.App.World.Add(new Camera { Zoom = 5, Covered = new(Left: 0, Top: 360, Right: 0, Bottom: 400) });
        camera.Transform.LocalEuler = new(90, 0, 0);
        Assert.Equal(1080 / 1160f, camera.Aspect, 5);
        Near(new(270, 490, 0), camera.WorldToWindow(default));
        Near(new(270, 780, 0), camera.WorldToWindow(new(0, 0, 5)));
        Near(new(0, 200, 0), camera.WorldToWindow(new(-5 * camera.Aspect, 0, -5)));
        var point = new Vector3(3.5f, 1, -2.25f);
        Near(point, camera.WindowToWorld(camera.WorldToWindow(point)));
    }

    [Fact]
    public void ACameraCanRenderIntoAPicture()
    {
        using var stage = new BoardStage();
        stage.LaySquare(Red).Transform.LocalPosition = new(300, 0, 300);
        var other = stage.AddCamera(new(300, 0, 300));
        (other.Zoom, other.Background) = (1, Gold);
        other.Target = new CameraPicture(80, 40);

        using var shot = stage.Game.Shot();
        shot.Shows(Ground, 0, 0);
        using (var canvas = new SKCanvas(shot))
            other.Target.Draw(canvas, SKRect.Create(100, 100, 160, 80), Color.White);
        Assert.Equal(Red, shot.At(180, 140));
        Assert.Equal(Gold, shot.At(120, 140));
        Assert.Equal(Ground, shot.At(98, 140));
        Assert.Same(stage.Camera, Camera.Main);

        other.Target.Dispose();     // draws nothing from now on
        using var later = stage.Game.Shot();
        using (var canvas = new SKCanvas(later))
            other.Target.Draw(canvas, SKRect.Create(100, 100, 160, 80), Color.White);
        Assert.Equal(Ground, later.At(180, 140));
    }

    static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 0.001f, $"{found} instead of {expected}");
}
