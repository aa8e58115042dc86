using System.Numerics;
using Engine;
using Engine.Drawing;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Look;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// Draws an arrow as one line with round bends. Its points are the middles of the arrow's cells, the tail's first.
/// </summary>
public sealed partial class LineRendererArrowView : MovingArrowView
{
    /// <summary>The distance from the last point of the line to the middle of the head.</summary>
    const float HeadOffset = 0.3f;

    /// <summary>How far the rest of an arrow reaches into a blade that has cut off its head.</summary>
    const float StumpLength = 0.6f;

    Vector3 _initialCenterOffset;

    public override Transform Head => _headTransform;

    protected override Vector3 CenterOffset => _initialCenterOffset;

    /// <summary>The direction in which the head points, in local space.</summary>
    Vector3 Ahead => Vector3.Transform(Vector3.UnitZ, _headTransform.LocalRotation);

    public override void Setup(Arrow arrow)
    {
        _isAnimatingMoveOut = _isAnimatingMoveLocked = false;
        base.Setup(arrow);
    }

    public override void ReinitBody()
    {
        if (Arrow is null)
            return;
        _headTransform.Object.Active = true;
        ShowAtRest(Arrow);
        _initialCenterOffset = _lineRendererArrowPath.LocalPath.Aggregate(Vector3.Add) / _lineRendererArrowPath.LocalPath.Count;
        RemoveColliders();
        foreach (var tile in Arrow.Tiles)
            Object.Add(new BoxCollider { Centre = ToPoint(tile) });
    }

    /// <summary>Shows this share of the arrow, starting at its tail.</summary>
    public void Grow(float share)
    {
        _lineRendererArrowPath.SetVisibleLength(_lineRendererArrowPath.TotalLength * share);
        UpdateHeadTransform();
    }

    // A line can be cut anywhere, so it only needs the distance to the blade.
    public override bool UpdateArrowVisibility(float currentDistance, float targetDistance, float distanceBetween, Cell? bladePosition = null) =>
        _lineRendererArrowPath.UpdateVisibility(distanceBetween);

    /// <summary>
    /// Gives the whole arrow the colour of its tail's cell, always at once. A blocked arrow also gets a core, so that it can be
    /// recognised without seeing colours.
    /// </summary>
    protected override void Recolor(bool withAnimation, IReadOnlyList<ArrowPartData> ownColors)
    {
        var color = Arrow is null ? CurrentColor : ColorOf(Arrow.Tiles[^1], ownColors);
        _lineRendererColorHandler.Initialize([color]);
        _line.CoreWidth = color == Theme?.LockedColor ? ArrowShapes.CoreWidth : 0;
        _line.CoreColor = Look.Theme.Ground.In(SaveUtility.DarkTheme).WithAlpha(ArrowShapes.CoreOpacity);
    }

    protected override void Unbind()
    {
        HideTrailEffects();
        _bounce?.Cancel();
        base.Unbind();
    }

    void RemoveColliders()
    {
        foreach (var collider in Object.FindAll<BoxCollider>(inactiveToo: true))
            collider.Destroy();
    }

    static List<Vector3> BuildArrowPoints(Arrow arrow)
    {
        var points = arrow.Tiles.Select(ToPoint).ToList();
        points[0] -= HeadOffset * ToPoint(arrow.direction.GetOffset());
        points.Reverse();
        return points;
    }

    void UpdateArrowDistance(float distance)
    {
        _lineRendererArrowPath.UpdateArrowDistance(distance);
        UpdateHeadTransform();
    }

    void UpdateHeadTransform()
    {
        if (!_lineRendererArrowPath.HasPath)
            return;
        _headTransform.LocalPosition = _lineRendererArrowPath.HeadPosition;
        _headTransform.Rotation = _lineRendererArrowPath.GetHeadRotationWorld();
        _trailTransform.LocalPosition = _lineRendererArrowPath.TailPosition;
        ShowEnds();
    }

    void HideHead()
    {
        _headTransform.Object.Active = false;
        ShowEnds();
    }

    /// <summary>Shows the head and the tail, except inside a pipe, as they are wider than it.</summary>
    void ShowEnds()
    {
        _line.StartShape = IsInPipe(_trailTransform.LocalPosition) ? null : ArrowShapes.Tail;
        var isHeadCutOff = !_headTransform.Object.Active;
        var lastPoint = _headTransform.LocalPosition;
        var headMiddle = lastPoint + HeadOffset * Ahead;
        if (isHeadCutOff)
            EndLine(shape: null, overhang: StumpLength);
        else if (!IsInPipe(headMiddle))
            EndLine(ArrowShapes.Head, overhang: HeadOffset);
        else if (!IsInPipe(lastPoint))
            // The head has just entered the pipe. The line follows it inside, so that there is no gap in front of the pipe.
            EndLine(shape: null, overhang: HeadOffset);
        else
            // The line stays behind the hidden head, so that it doesn't come out of the pipe first.
            EndLine(shape: null, overhang: 0);
    }

    /// <summary>Ends the line with this shape, or with none, at this distance beyond its last point.</summary>
    void EndLine(Shape? shape, float overhang) => (_line.EndShape, _line.EndOverhang) = (shape, overhang);

    bool IsInPipe(Vector3 point)
    {
        var tile = new Cell(Maths.Round(point.X), Maths.Round(point.Z));
        return Arrow?.featureController?.TryGetFeature(tile, out var feature) == true && feature is PipeFeatureView;
    }

    static Vector3 ToPoint(Cell tile) => new(tile.X, 0, tile.Y);
}
