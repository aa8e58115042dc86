using System.Numerics;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace Gameplay.Tutorials;

/// <summary>
/// Dims the screen. Once there is a hole, at a point or around an element, the pointer is blocked everywhere else.
/// </summary>
public sealed class TutorialFade : Graphic
{
    /// <summary>The distance between the element and the edge of the hole, in canvas units.</summary>
    const float Margin = 28;

    /// <summary>The side of a hole at a point, in canvas units, without its margin. A small button fits into it.</summary>
    const float HoleSize = 104;

    static readonly float Radius = DesignToken.At("radius.slot") + Margin;
    static readonly SKPaint Paint = new();

    readonly SKRoundRect _roundedHole = new();
    readonly Label _label;
    readonly RectTransform _hole;
    FollowRectExecutor? _followRectExecutor;
    bool _hasHole;

    /// <param name="description">The label that describes what is in the hole.</param>
    public TutorialFade(Label description)
    {
        TakesRays = true;
        _label = description;
        var hole = new Area { Name = "Hole", Place = Place.Centre(0, 0) };
        _hole = hole.Rect;
        Add(hole);
    }

    /// <summary>Sets the text of the description, and opens a hole at a point instead of around an element.</summary>
    /// <param name="holePosition">The middle of the hole, in window pixels.</param>
    public void Init(string description, Vector2 holePosition)
    {
        _label.Text = description;
        (_followRectExecutor, _hasHole) = (null, true);
        (_hole.Size, _hole.Position) = (new(HoleSize), new(holePosition, _hole.Position.Z));
    }

    /// <summary>Keeps the hole around this element from now on.</summary>
    public void Highlight(RectTransform target) => (_followRectExecutor, _hasHole) = (new(target, _hole, updateSizeDelta: true), true);

    protected override bool LetsThrough(Vector2 windowPoint) => !_hasHole || _hole.Contains(windowPoint);

    protected override void OnLateFrame() => _followRectExecutor?.Execute();

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_hasHole)
            CutHole(canvas, size);
        Paint.Color = Theme.Scrim.Now.Faded(Tint.A);
        canvas.DrawRect(0, 0, size.Width, size.Height, Paint);
    }

    void CutHole(SKCanvas canvas, SKSize size)
    {
        var (middle, hole) = (_hole.LocalPosition, _hole.Size);
        var bounds = SKRect.Create(size.Width / 2 + middle.X - hole.X / 2, size.Height / 2 - middle.Y - hole.Y / 2, hole.X, hole.Y);
        _roundedHole.SetRect(SKRect.Inflate(bounds, Margin, Margin), Radius, Radius);
        canvas.ClipRoundRect(_roundedHole, SKClipOperation.Difference, antialias: true);
    }
}
