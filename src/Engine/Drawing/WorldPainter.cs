using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws what the cameras see: first into their pictures, then into the window.</summary>
sealed class WorldPainter(World world)
{
    static readonly Comparison<Camera> ByDepth = static (a, b) => a.Depth.CompareTo(b.Depth);

    readonly Scenery _scenery = world.Scenery;
    readonly List<Camera> _cameras = [];

    public void Draw(SKCanvas canvas)
    {
        _cameras.Clear();
        _cameras.AddRange(_scenery.Cameras);
        _cameras.Sort(ByDepth);
        foreach (var camera in _cameras)
        {
            if (camera.Target is not { IsDisposed: false } picture)
                continue;
            Draw(camera, picture.Begin());
            picture.End();
        }
        foreach (var camera in _cameras)
            if (camera.Target == null)
                Draw(camera, canvas);
    }

    void Draw(Camera camera, SKCanvas canvas)
    {
        var view = camera.View;
        var picture = SKRect.Create(view.Size.X, view.Size.Y);
        canvas.DrawColor(camera.Background);
        foreach (var drawable in _scenery.InOrder(view))
            if ((camera.LayerMask & 1 << drawable.Object.Layer) != 0 && view.RectOf(drawable.Room).IntersectsWith(picture))
                Draw(drawable, canvas, view);
    }

    static void Draw(Drawable drawable, SKCanvas canvas, in View view)
    {
        var depth = canvas.SaveCount;
        try
        {
            drawable.Draw(canvas, view);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{drawable.Object.Path} ({drawable.GetType().Name}.Draw)");
            canvas.RestoreToCount(depth);
        }
    }
}
