using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Kesh.Services.DebugTools;
using SkiaSharp;

namespace GameTests.Tools;

public class DebugDrawTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DebugOutlinesAreVisibleToDevelopersForOneFrame(bool isForDevelopers)
    {
        using var game = new GameDriver(600, 600, change: platform => platform with { IsForDevelopers = isForDevelopers });
        // A world unit is 100 pixels. Outlines extend beyond their shape by a pixel.
        var camera = game.App.World.Add(new Camera { Zoom = 3 });
        camera.Transform.Position = new(0, 10, 0);
        camera.Transform.LocalEuler = new(90, 0, 0);

        DebugDraw.DrawRect(Vector3.Zero, new(2, 4), Color.White);
        AssertSeen(new(199, 99, 401, 501));
        game.Step();
        DebugDraw.DrawCircle(Vector3.Zero, 1, Color.White);
        AssertSeen(new(199, 199, 401, 401));
        game.Step();
        DebugDraw.DrawCircle(Vector3.Zero, 0, Color.White);
        AssertSeen(SKRectI.Empty);

        void AssertSeen(SKRectI expected)
        {
            using var picture = game.Shot();
            Assert.Equal(isForDevelopers ? expected : SKRectI.Empty, picture.Ink());
        }
    }
}
