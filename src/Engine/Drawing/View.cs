using System.Numerics;
using Engine.Interface;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A camera's view: the transformation from the world to the pixels of its picture (x right, y down).</summary>
public readonly record struct View
{
    /// <summary>Distances that differ by less count as equal, as rotations cause rounding errors.</summary>
    const float DistanceStep = 0.001f;

    /// <param name="zoom">Half the height of the part of the world that the frame shows, in world units.</param>
    /// <param name="frame">The part of the picture that zoom and aspect refer to, with y down.</param>
    internal View(Vector3 eye, Quaternion rotation, float zoom, Vector2 size, SKRect frame, float aspect)
    {
        Size = size;
        PixelsPerUnit = frame.Height / (2 * zoom);
        Matrix = Matrix4x4.CreateTranslation(-eye)
                  * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation))
                  * Matrix4x4.CreateScale(frame.Width / (2 * zoom * aspect), -PixelsPerUnit, 1)
                  * Matrix4x4.CreateTranslation(frame.MidX, frame.MidY, 0);
    }

    /// <summary>Creates a view for drawing on a rectangle of the interface, in canvas units from its upper left corner.</summary>
    internal View(RectTransform rect)
    {
        Size = rect.Size;
        PixelsPerUnit = 1 / rect.WorldScale.Y;
        Matrix = rect.ToLocal * Matrix4x4.CreateScale(1, -1, 1) * Matrix4x4.CreateTranslation(Size.X * rect.Pivot.X, Size.Y * (1 - rect.Pivot.Y), 0);
    }

    /// <summary>The matrix from the world to the pixels; z becomes the distance in front of the camera.</summary>
    public Matrix4x4 Matrix { get; }

    /// <summary>The picture's width and height in pixels.</summary>
    public Vector2 Size { get; }

    /// <summary>The length of a world unit, in pixels.</summary>
    public float PixelsPerUnit { get; }

    /// <summary>The pixel where a point of the world is seen; z is its distance in front of the camera.</summary>
    public Vector3 ToPixels(Vector3 point) => Vector3.Transform(point, Matrix);

    /// <summary>Returns the matrix from an object's own space to the pixels.</summary>
    public Matrix4x4 MatrixOf(Transform transform) => transform.ToWorld * Matrix;

    /// <summary>Returns a canvas matrix for drawing in the object's x-y plane, with y up.</summary>
    public SKMatrix PlaneOf(Transform transform)
    {
        var matrix = MatrixOf(transform);
        return new(matrix.M11, matrix.M21, matrix.M41, matrix.M12, matrix.M22, matrix.M42, 0, 0, 1);
    }

    /// <summary>The rectangle of pixels around everything in the box.</summary>
    public SKRect RectOf(in Box box)
    {
        if (box.IsEmpty)
            return SKRect.Empty;
        var centre = ToPixels(box.Centre);
        var half = box.Size / 2;
        var reach = new Vector2(
            MathF.Abs(Matrix.M11) * half.X + MathF.Abs(Matrix.M21) * half.Y + MathF.Abs(Matrix.M31) * half.Z,
            MathF.Abs(Matrix.M12) * half.X + MathF.Abs(Matrix.M22) * half.Y + MathF.Abs(Matrix.M32) * half.Z);
        return new(centre.X - reach.X, centre.Y - reach.Y, centre.X + reach.X, centre.Y + reach.Y);
    }

    /// <summary>Returns whether an object is in the picture, and its area there.</summary>
    internal bool Sees(Drawable drawable, out SKRect pixels)
    {
        pixels = RectOf(drawable.Bounds);
        return pixels.IntersectsWith(SKRect.Create(Size.X, Size.Y));
    }

    internal int DistanceOf(Transform transform) => (int)MathF.Round(ToPixels(transform.ToWorld.Translation).Z / DistanceStep);
}
