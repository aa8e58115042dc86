using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using SkiaSharp;

namespace EngineTests.Drawing;

/// <summary>
/// A game whose camera looks down on the x-z plane, as in a level. One unit is 100 pixels, and the origin is in the middle of a
/// square window.
/// </summary>
sealed class BoardStage : IDisposable
{
    public const int Window = 600;
    public const float Unit = 100;

    public static readonly Color Ground = Color.Parse("#10242B");
    public static readonly Color Blue = Color.Parse("#70DCE9");
    public static readonly Color Red = Color.Parse("#F75329");
    public static readonly Color Gold = Color.Parse("#F7C53C");

    public BoardStage() => Camera = AddCamera(Vector3.Zero);

    public GameDriver Game { get; } = new(Window, Window);
    public Camera Camera { get; }

    public Camera AddCamera(Vector3 above)
    {
        var camera = new Camera { Zoom = Window / Unit / 2, Background = Ground };
        camera.Transform.LocalPosition = above + new Vector3(0, 10, 0);
        camera.Transform.LocalEuler = new(90, 0, 0);
        return Game.App.World.Add(camera);
    }

    public LineRenderer AddLine(Color color, params Vector3[] points)
    {
        var line = new LineRenderer { Width = 0.5f, Color = color };
        line.SetPoints(points);
        return Game.App.World.Add(line);
    }

    /// <summary>Adds a drawable that lies flat on the board.</summary>
    public T Lay<T>(T drawable, Vector3 at = default) where T : Drawable
    {
        drawable.Transform.LocalEuler = new(90, 0, 0);
        drawable.Transform.LocalPosition = at;
        return Game.App.World.Add(drawable);
    }

    public SpriteRenderer LaySquare(Color color) => Lay(new SpriteRenderer { Shape = Shape.Rectangle(1, 1, corner: 0.1f), Color = color });

    /// <summary>
    /// Draws until objects at rest are cached. That takes some unchanged pictures, and more than 50 objects on the board.
    /// </summary>
    public void DrawUntilCached()
    {
        for (var i = 0; i < 20; i++)
            Game.Shot().Dispose();
    }

    public void Dispose() => Game.Dispose();
}

static class BoardShots
{
    /// <summary>Asserts the colour at a position on the board, except for rounding errors.</summary>
    public static void Shows(this SKBitmap shot, SKColor expected, float x, float z)
    {
        var found = shot.At((int)(BoardStage.Window / 2 + x * BoardStage.Unit), (int)(BoardStage.Window / 2 - z * BoardStage.Unit));
        Assert.True(expected.DifferenceTo(found) <= 6, $"{found} instead of {expected} at ({x}, {z})");
    }

    /// <summary>Returns the sum of the differences in red, green and blue.</summary>
    public static int DifferenceTo(this SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
}
