using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws what the cameras see: first into their pictures, then into the window.</summary>
sealed class WorldPainter(World world) : IDisposable
{
    static readonly Comparison<Camera> ByDepth = static (a, b) => a.Depth.CompareTo(b.Depth);

    readonly Scenery _scenery = world.Scenery;
    readonly List<Camera> _cameras = [];
    readonly List<Drawable> _seen = [];
    readonly RestingPicture _restingPicture = new();

    /// <summary>Whether what happens in the world can also be seen elsewhere than at its place in the window.</summary>
    public bool HasPictures => _scenery.Cameras.Exists(static camera => camera.Target != null);

    /// <param name="canvas">The window's.</param>
    /// <param name="isHidden">Nothing of it can be seen there; other pictures are drawn nevertheless.</param>
    public void Draw(SKCanvas canvas, bool isHidden)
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
        if (isHidden)
            return;
        foreach (var camera in _cameras)
            if (camera.Target == null)
                Draw(camera, canvas);
    }

    public void Dispose() => _restingPicture.Dispose();

    void Draw(Camera camera, SKCanvas canvas)
    {
        var view = camera.View;
        canvas.DrawColor(camera.Background, SKBlendMode.SrcOver);
        Look(camera, view);
        if (camera == Camera.Main)
            _restingPicture.Draw(canvas, view, _seen);
        else
            foreach (var drawable in _seen)
                drawable.Show(canvas, view);
        world.Lines.Draw(canvas, view);
    }

    void Look(Camera camera, in View view)
    {
        var picture = SKRect.Create(view.Size.X, view.Size.Y);
        _seen.Clear();
        foreach (var drawable in _scenery.InOrder(view))
            if ((camera.LayerMask & 1 << drawable.Object.Layer) != 0 && view.RectOf(drawable.Room).IntersectsWith(picture))
                _seen.Add(drawable);
    }
}
