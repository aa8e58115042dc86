using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A straight line that begins somewhere.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>
/// Sees the world along its z axis, without perspective and however far away things are: behind it too. It fills the
/// window, or a picture when it has one.
/// </summary>
public sealed class Camera : Component
{
    float? _aspect;

    /// <summary>The camera that fills the window. Look it up at each use: there may be none, or soon another one.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in App.Current.World.Scenery.Cameras)
                if (camera.Target == null)
                    return camera;
            return null;
        }
    }

    /// <summary>Half the height of what it sees, in units of the world.</summary>
    public float Zoom { get; set => Redrawing.Set(ref field, value); } = 5;

    /// <summary>Fills the picture first; a clear one leaves what is there.</summary>
    public Color Background { get; set => Redrawing.Set(ref field, value); } = Color.Black;

    /// <summary>Bit n stands for layer n: only those are seen.</summary>
    public int LayerMask { get; set => Redrawing.Set(ref field, value); } = ~0;

    /// <summary>Cameras draw in rising order.</summary>
    public float Depth { get; set => Redrawing.Set(ref field, value); }

    /// <summary>Where it draws instead of the window.</summary>
    public CameraPicture? Target { get; set => Redrawing.Set(ref field, value); }

    /// <summary>
    /// What lies over the edges of the window, in canvas units. Zoom, aspect and middle are those of the rest; the picture
    /// goes on behind.
    /// </summary>
    public Edges Covered { get; set => Redrawing.Set(ref field, value); }

    /// <summary>The width of what it sees over the height: that of its picture, until it is set.</summary>
    public float Aspect { get => _aspect ?? OpenPart.Width / OpenPart.Height; set => Redrawing.Set(ref _aspect, value); }

    public View View => new(Transform.Position, Transform.Rotation, Zoom, PictureSize, OpenPart, Aspect);

    Vector2 PictureSize => Target?.Size ?? Display.Size;

    /// <summary>The part of the picture that nothing covers, y down.</summary>
    SKRect OpenPart
    {
        get
        {
            var (size, unit) = (PictureSize, Target is null ? Canvas.PixelsPerUnit : 0);
            return new(Covered.Left * unit, Covered.Top * unit, size.X - Covered.Right * unit, size.Y - Covered.Bottom * unit);
        }
    }

    /// <summary>Where a point of the world is seen, in window pixels from the lower left; z is its distance in front of the camera.</summary>
    public Vector3 WorldToWindow(Vector3 point)
    {
        var pixel = View.ToPixels(point);
        return pixel with { Y = PictureSize.Y - pixel.Y };
    }

    /// <summary>The point of the world seen at a window pixel, z in front of the camera.</summary>
    public Vector3 WindowToWorld(Vector3 point)
    {
        var open = OpenPart;
        var right = (point.X - open.MidX) / (open.Width / 2) * Zoom * Aspect;
        var up = (point.Y - PictureSize.Y + open.MidY) / (open.Height / 2) * Zoom;
        return Transform.Position + Vector3.Transform(new(right, up, point.Z), Transform.Rotation);
    }

    /// <summary>As in the window, but x and y run from 0 to 1 over the picture.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var window = WorldToWindow(point);
        return new(window.X / PictureSize.X, window.Y / PictureSize.Y, window.Z);
    }

    /// <summary>From the camera through a window pixel into the world.</summary>
    public Ray RayThrough(Vector2 windowPoint) => new(WindowToWorld(new(windowPoint, 0)), Transform.Forward);

    internal override void Join(World world) => world.Scenery.Cameras.Add(this);
    internal override void Leave(World world) => world.Scenery.Cameras.Remove(this);
}
