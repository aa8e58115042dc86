using System.Numerics;
using Engine.Interface;
using Look;
using SkiaSharp;

namespace Gameplay.Tutorials;

/// <summary>
/// Dims the screen. Once an element is highlighted, there is a hole around it, and the pointer is blocked everywhere else.
/// </summary>
public sealed class TutorialFade : Graphic
{
    /// <summary>The distance between the element and the edge of the hole, in canvas units.</summary>
    const float Margin = 28;

    static readonly float Radius = DesignToken.At("radius.slot") + Margin;
    static readonly SKPaint Paint = new();

    readonly SKRoundRect _roundedHole = new();
    readonly Label _label;
    readonly RectTransform _hole;
    FollowRectExecutor? _followRectExecutor;

    /// <param name="description">The label that describes the element in the hole.</param>
    public TutorialFade(Label description)
    {
        TakesRays = true;
        _label = description;
        var hole = new Area { Name = "Hole", Place = Place.Centre(0, 0) };
        _hole = hole.Rect;
        Add(hole);
    }

    /// <summary>Sets the text of the description, and the place of the hole.</summary>
    /// <param name="holePosition">The middle of the hole, in window pixels.</param>
    public void Init(string description, Vector2 holePosition)
    {
        _label.Text = description;
        _hole.Position = new(holePosition, _hole.Position.Z);
    }

    /// <summary>Keeps the hole around this element from now on.</summary>
    public void Highlight(RectTransform target) => _followRectExecutor = new(target, _hole, updateSizeDelta: true);

    protected override bool LetsThrough(Vector2 windowPoint) => _followRectExecutor == null || _hole.Contains(windowPoint);

    protected override void OnLateFrame() => _followRectExecutor?.Execute();

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (_followRectExecutor != null)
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
