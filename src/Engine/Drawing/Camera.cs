using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A line with a start and a direction.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>
/// Shows the world without perspective, looking along its own z axis. Objects are visible at any distance, even behind the
/// camera. It draws to the whole window, or to its <see cref="Target"/> if it has one.
/// </summary>
public sealed class Camera : Component
{
    float? _aspect;

    /// <summary>
    /// The camera that draws to the window. Read this at each use instead of keeping it:
    /// it can be null, or change with the scene.
    /// </summary>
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

    /// <summary>Half the height of the visible area, in world units.</summary>
    public float Zoom { get; set => Redrawing.Set(ref field, value); } = 5;

    /// <summary>The colour drawn before everything else. A transparent one keeps what other cameras have drawn.</summary>
    public Color Background { get; set => Redrawing.Set(ref field, value); } = Color.Black;

    /// <summary>The picture to draw to; null for the window.</summary>
    public CameraPicture? Target { get; set => Redrawing.Set(ref field, value); }

    /// <summary>
    /// The width of the interface that covers each edge of the window, in canvas units. Zoom, aspect and centre refer to the
    /// uncovered part; the world is drawn behind the interface too.
    /// </summary>
    public Edges Covered { get; set => Redrawing.Set(ref field, value); }

    /// <summary>
    /// The width of the visible area divided by its height. Unless it is set, that of the uncovered part of the picture.
    /// </summary>
    public float Aspect { get => _aspect ?? OpenPart.Width / OpenPart.Height; set => Redrawing.Set(ref _aspect, value); }

    public View View => new(Transform.Position, Transform.Rotation, Zoom, PictureSize, OpenPart, Aspect);

    Vector2 PictureSize => Target?.Size ?? Display.Size;

    /// <summary>The part of the picture that nothing covers, in pixels, with y down.</summary>
    SKRect OpenPart
    {
        get
        {
            // Nothing covers a camera's own picture, only the window.
            var (size, unit) = (PictureSize, Target is null ? Canvas.PixelsPerUnit : 0);
            return new(Covered.Left * unit, Covered.Top * unit, size.X - Covered.Right * unit, size.Y - Covered.Bottom * unit);
        }
    }

    /// <summary>
    /// Converts a point of the world to window pixels from the lower left; z is its distance in front of the camera.
    /// </summary>
    public Vector3 WorldToWindow(Vector3 point)
    {
        var pixel = View.ToPixels(point);
        return pixel with { Y = PictureSize.Y - pixel.Y };
    }

    /// <summary>
    /// Converts window pixels from the lower left to a point of the world; z is the distance in front of the camera.
    /// </summary>
    public Vector3 WindowToWorld(Vector3 point)
    {
        var open = OpenPart;
        var right = (point.X - open.MidX) / (open.Width / 2) * Zoom * Aspect;
        var up = (point.Y - PictureSize.Y + open.MidY) / (open.Height / 2) * Zoom;
        return Transform.Position + Vector3.Transform(new(right, up, point.Z), Transform.Rotation);
    }

    /// <summary>Converts like <see cref="WorldToWindow"/>, but x and y go from 0 to 1 across the picture.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var window = WorldToWindow(point);
        return new(window.X / PictureSize.X, window.Y / PictureSize.Y, window.Z);
    }

    /// <summary>Returns the ray from the camera through a window pixel into the world.</summary>
    public Ray RayThrough(Vector2 windowPoint) => new(WindowToWorld(new(windowPoint, 0)), Transform.Forward);

    internal override void Join(World world) => world.Scenery.Cameras.Add(this);
    internal override void Leave(World world) => world.Scenery.Cameras.Remove(this);
}
