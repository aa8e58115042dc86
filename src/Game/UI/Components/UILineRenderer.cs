using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;
using Engine.Interface;
using SkiaSharp;

namespace UI.Components;

/// <summary>
/// Draws a thick line with round corners and ends. It can slide along itself, and an image can be attached to its head. Meant for
/// new screens; the game doesn't use it yet.
/// </summary>
public sealed class UILineRenderer : Graphic
{
    /// <summary>The squared distance below which two points define no direction.</summary>
    const float MinStep = 1e-8f;

    static readonly SKPaint Fill = new() { IsAntialias = true };

    readonly LineCourse _course = new();
    SKPath _outline = new();
    int _lastHash;

    /// <summary>
    /// The line's points from the tail to the head, in canvas units, with Y up. The array may be changed in place.
    /// </summary>
    public Vector2[] Points { get; set; } = [];

    public float Thickness { get; set; } = 10;

    /// <summary>
    /// Whether to shift the points by half of the rectangle's size. This centres a line whose points are measured from the lower
    /// left corner, provided that the pivot is in the middle. Otherwise, points are measured from the pivot.
    /// </summary>
    public bool Center { get; set; } = true;

    /// <summary>0 for sharp corners.</summary>
    public float CornerRadius { get; set; } = 0.5f;

    public int CornerSegments { get; set; } = 8;

    /// <inheritdoc cref="LineCourse.Build" path="/param[@name='distance']"/>
    public float Distance { get; set; }

    public bool RoundTailCap { get; set; } = true;
    public int TailCapSegments { get; set; } = 8;
    public bool RoundHeadCap { get; set; } = true;
    public int HeadCapSegments { get; set; } = 8;

    public Image? HeadImage { get; init; }
    public Vector2 HeadImageOffset { get; set; }

    /// <summary>In degrees.</summary>
    public float HeadImageRotationOffset { get; set; }

    public bool HideHeadImageWhenNoPoints { get; set; } = true;

    /// <inheritdoc cref="LineCourse.Build" path="/param[@name='mergeThreshold']"/>
    public float MergeThreshold { get; set; } = 0.01f;

    protected override bool IsOneShape => true;
    protected override float Reach => MathF.Max(MathF.Max(-_outline.Bounds.Left, _outline.Bounds.Right), MathF.Max(-_outline.Bounds.Top, _outline.Bounds.Bottom));

    /// <summary>The origin of the points, relative to the pivot.</summary>
    Vector2 Origin => Center ? -Rect.Size / 2 : Vector2.Zero;

    protected override void OnLateFrame()
    {
        var hash = HashShape();
        if (hash != _lastHash)
        {
            _lastHash = hash;
            Rebuild();
            Redrawing.Request();
        }
        if (HeadImage != null)
            PlaceHeadImage(HeadImage);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Translate(size.Width * Rect.Pivot.X + Origin.X, size.Height * (1 - Rect.Pivot.Y) - Origin.Y);
        canvas.Scale(1, -1);
        Fill.Color = Tint;
        canvas.DrawPath(_outline, Fill);
    }

    int HashShape()
    {
        var hash = new HashCode();
        hash.AddBytes(MemoryMarshal.AsBytes(Points.AsSpan()));
        hash.Add((Thickness, Center, Distance, MergeThreshold));
        hash.Add((CornerRadius, CornerSegments));
        hash.Add((RoundTailCap, TailCapSegments, RoundHeadCap, HeadCapSegments));
        return hash.ToHashCode();
    }

    void Rebuild()
    {
        _course.Build(Points, CornerRadius, CornerSegments, Distance, MergeThreshold);
        _outline.Dispose();
        using var pen = new SKPathBuilder();
        var points = _course.Points;
        if (points.Count > 1 && Thickness > 0)
        {
            // All parts form one path, so that nothing shows where they meet or cross. Each is made as a Shape, which gives their
            // outlines the same direction: with opposite ones, overlapping parts would leave a hole.
            pen.AddPath(Shape.Drawn(AddBand).Path);
            if (RoundTailCap)
                AddRoundCap(pen, points[0], points[0] - points[1], TailCapSegments);
            if (RoundHeadCap)
                AddRoundCap(pen, points[^1], points[^1] - points[^2], HeadCapSegments);
        }
        _outline = pen.Detach();
    }

    void AddBand(SKPathBuilder pen)
    {
        using var brush = new SKPaint { IsStroke = true, StrokeWidth = Thickness, StrokeJoin = SKStrokeJoin.Bevel };
        using var line = new SKPathBuilder();
        line.AddPoly([.. _course.Points.Select(static point => new SKPoint(point.X, point.Y))], close: false);
        using var course = line.Detach();
        using var band = brush.GetFillPath(course);
        pen.AddPath(band!);
    }

    /// <summary>Adds a half disc that rounds off an end of the line.</summary>
    void AddRoundCap(SKPathBuilder pen, Vector2 at, Vector2 outward, int segments)
    {
        if (segments < 1 || outward.LengthSquared() < MinStep)
            return;
        var start = MathF.Atan2(outward.Y, outward.X) - MathF.PI / 2;
        var rim = new Vector2[segments + 1];
        for (var i = 0; i <= segments; i++)
        {
            var (sine, cosine) = MathF.SinCos(start + MathF.PI * i / segments);
            rim[i] = at + new Vector2(cosine, sine) * (Thickness / 2);
        }
        pen.AddPath(Shape.Polygon(rim).Path);
    }

    void PlaceHeadImage(Image image)
    {
        var points = _course.Points;
        if (points.Count > 0 || HideHeadImageWhenNoPoints)
            image.Active = points.Count > 0;
        if (points.Count == 0)
            return;
        image.Transform.Position = Transform.PointToWorld(new(Origin + points[^1] + HeadImageOffset, 0));
        if (points.Count < 2 || Vector2.DistanceSquared(points[^1], points[^2]) < MinStep)
            return;
        // Without an offset, the X axis of the image points back along the line.
        var back = Vector3.TransformNormal(new(points[^2] - points[^1], 0), Transform.ToWorld);
        var angle = MathF.Atan2(back.Y, back.X) * 180 / MathF.PI + HeadImageRotationOffset;
        image.Transform.Euler = new(0, 0, angle);
    }
}
