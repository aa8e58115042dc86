using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws what the cameras see: first into their pictures, then into the window.</summary>
sealed class WorldPainter(World world) : IDisposable
{
    readonly Scenery _scenery = world.Scenery;
    readonly List<Drawable> _seen = [];
    readonly RestingPicture _restingPicture = new();

    /// <param name="canvas">The canvas of the window.</param>
    /// <param name="isHidden">
    /// Whether the interface covers the whole world in the window. Cameras with a picture of their own draw anyway.
    /// </param>
    public void Draw(SKCanvas canvas, bool isHidden)
    {
        _scenery.ClearDrawnAreas();
        foreach (var camera in _scenery.Cameras)
        {
            if (camera.Target is not { IsDisposed: false } picture)
                continue;
            Draw(camera, picture.Begin());
            picture.End();
        }
        if (isHidden)
            return;
        foreach (var camera in _scenery.Cameras)
            if (camera.Target == null)
                Draw(camera, canvas);
    }

    public void Dispose() => _restingPicture.Dispose();

    void Draw(Camera camera, SKCanvas canvas)
    {
        var view = camera.View;
        canvas.DrawColor(camera.Background, SKBlendMode.SrcOver);
        FindSeen(camera, view);
        if (camera == Camera.Main)
            _restingPicture.Draw(canvas, view, _seen);
        else
            foreach (var drawable in _seen)
                drawable.Show(canvas, view);
        world.Lines.Draw(canvas, view);
    }

    /// <summary>Fills <see cref="_seen"/> with the objects that are visible to the camera, from back to front.</summary>
    void FindSeen(Camera camera, in View view)
    {
        _seen.Clear();
        foreach (var drawable in _scenery.InOrder(view))
        {
            if (!view.Sees(drawable, out var pixels))
                continue;
            if (camera.Target == null)
                drawable.DrawnAt = drawable.DrawnAt.IsEmpty ? pixels : SKRect.Union(drawable.DrawnAt, pixels);
            _seen.Add(drawable);
        }
    }
}
