using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A picture that a camera draws and the interface shows. It is stored as drawing commands
/// instead of pixels, so it is sharp at any size.
/// </summary>
public sealed class CameraPicture(int width, int height) : Picture, IDisposable
{
    readonly SKPictureRecorder _recorder = new();
    SKPicture? _recorded;

    /// <summary>The number of the window's picture that last showed this one, as counted by <see cref="Redrawing.Pictures"/>.</summary>
    long _lastWindowPicture = -1;

    public override Vector2 Size { get; } = new(width, height);

    internal bool IsDisposed { get; private set; }

    /// <summary>The area of the window where the picture is shown, in pixels.</summary>
    internal SKRect ShownAt { get; private set; }

    public override void Draw(SKCanvas canvas, SKRect to, Color tint)
    {
        var place = canvas.TotalMatrix.MapRect(to);
        // The interface can show this picture in several places at once. ShownAt then contains all of them.
        var isAlsoElsewhere = _lastWindowPicture == Redrawing.Pictures;
        ShownAt = isAlsoElsewhere ? SKRect.Union(ShownAt, place) : place;
        _lastWindowPicture = Redrawing.Pictures;
        if (_recorded == null)
            return;
        canvas.Save();
        canvas.ClipRect(to, antialias: true);
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / Size.X, to.Height / Size.Y);
        if (tint == Color.White)
            canvas.DrawPicture(_recorded);
        else
            DrawTinted(canvas, _recorded, tint);
        canvas.Restore();
    }

    /// <summary>Releases the picture, which is empty from then on.</summary>
    public void Dispose()
    {
        IsDisposed = true;
        _recorded?.Dispose();
        _recorded = null;
        _recorder.Dispose();
        Redrawing.Request();
    }

    internal SKCanvas Begin() => _recorder.BeginRecording(SKRect.Create(Size.X, Size.Y));

    internal void End()
    {
        _recorded?.Dispose();
        _recorded = _recorder.EndRecording();
    }

    static void DrawTinted(SKCanvas canvas, SKPicture picture, Color tint)
    {
        using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.DrawPicture(picture, paint);
    }
}
