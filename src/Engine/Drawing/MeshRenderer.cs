using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Shows a mesh in one colour, its triangles in their order.</summary>
public sealed class MeshRenderer : Drawable
{
    /// <summary>The corners' colours are multiplied by its own.</summary>
    static readonly SKPaint Paint = new() { Color = SKColors.White };

    Vector2[] _corners = [];
    SKColor[] _colors = [];

    public Mesh? Mesh { get; set => Change(ref field, value); }

    public Color Color { get; set => Change(ref field, value); } = Color.White;

    protected override Box Measure()
    {
        var room = Box.Empty;
        foreach (var vertex in Mesh?.Vertices ?? [])
            room = room.With(Transform.PointToWorld(vertex));
        return room;
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        if (Mesh is null || Color.A <= 0)
            return;
        var count = Mesh.Triangles.Count;
        if (_corners.Length != count)
            (_corners, _colors) = (new Vector2[count], new SKColor[count]);
        Array.Fill(_colors, Color);
        var matrix = view.MatrixOf(Transform);
        for (var i = 0; i < count; i++)
        {
            var pixel = Vector3.Transform(Mesh.Vertices[Mesh.Triangles[i]], matrix);
            _corners[i] = new(pixel.X, pixel.Y);
        }
        canvas.DrawOnce(_corners, _colors, [], Paint);
    }
}
