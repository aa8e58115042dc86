using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// The rectangle of an interface element. It is placed relative to anchors (shares of the parent's rectangle, from its lower left
/// corner) and resizes with the parent, which it fills at first. Lengths are in canvas units, with y up; in world space one unit
/// is one pixel of the window.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 _anchorMin = Vector2.Zero, _anchorMax = Vector2.One, _pivot = new(0.5f, 0.5f), _anchoredPosition, _sizeDelta;

    internal RectTransform(SceneObject owner) : base(owner) { }

    /// <summary>
    /// Whether no other element changes its appearance when this one moves or gets another colour, so that only the area around
    /// it has to be drawn again. Useful for what moves while everything else rests.
    /// </summary>
    public bool IsRedrawnAlone { get; set; }

    public Vector2 AnchorMin { get => _anchorMin; set => Resize(ref _anchorMin, value); }
    public Vector2 AnchorMax { get => _anchorMax; set => Resize(ref _anchorMax, value); }

    /// <summary>The point of the rectangle that defines its position, and around which it rotates and scales.</summary>
    public Vector2 Pivot { get => _pivot; set => Resize(ref _pivot, value); }

    /// <summary>The position of the pivot relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Layout.Settle();
            return _anchoredPosition;
        }
        set
        {
            if (_anchoredPosition == value)
                return;
            _anchoredPosition = value;
            Moved();
        }
    }

    /// <summary>The size minus the distance between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            Layout.Settle();
            return _sizeDelta;
        }
        set => Resize(ref _sizeDelta, value);
    }

    public Vector2 Size
    {
        get
        {
            Layout.Settle();
            return Stretches ? ParentSize * (_anchorMax - _anchorMin) + _sizeDelta : _sizeDelta;
        }
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public float Width { get => Size.X; set => Size = Size with { X = value }; }
    public float Height { get => Size.Y; set => Size = Size with { Y = value }; }

    /// <summary>The position of the lower left corner relative to the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * _pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - _pivot);
        }
    }

    /// <summary>The position of the upper right corner relative to the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * _pivot;
        }
    }

    /// <summary>The rectangle around the pivot, y up: Top is the lower edge and Bottom the upper one.</summary>
    public SKRect Rect
    {
        get
        {
            var size = Size;
            var corner = -size * _pivot;
            return new(corner.X, corner.Y, corner.X + size.X, corner.Y + size.Y);
        }
    }

    /// <summary>The rectangle's middle, in window pixels.</summary>
    public Vector2 Middle
    {
        get
        {
            var rect = Rect;
            var middle = PointToWorld(new(rect.MidX, rect.MidY, 0));
            return new(middle.X, middle.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            var flat = AnchoredPosition + AnchorPoint;
            return new(flat, base.LocalPosition.Z);
        }
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            base.LocalPosition = new(0, 0, value.Z);
        }
    }

    public override Matrix4x4 ToWorld
    {
        get
        {
            Layout.Settle();
            return base.ToWorld;
        }
    }

    /// <summary>Whether the rectangle has been mirrored since it got its <see cref="Place"/>.</summary>
    internal bool IsMirrored { get; set; }

    /// <summary>Whether the rectangle's size depends on the parent's.</summary>
    internal bool Stretches => _anchorMin != _anchorMax;

    Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    /// <summary>The point that <see cref="AnchoredPosition"/> is relative to, from the parent's pivot.</summary>
    Vector2 AnchorPoint => Parent is RectTransform parent
        ? parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot)
        : Vector2.Zero;

    /// <summary>Writes the corners to the span, in window pixels: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = PointToWorld(new(rect.Left, rect.Top, 0));
        corners[1] = PointToWorld(new(rect.Left, rect.Bottom, 0));
        corners[2] = PointToWorld(new(rect.Right, rect.Bottom, 0));
        corners[3] = PointToWorld(new(rect.Right, rect.Top, 0));
    }

    /// <summary>
    /// Converts a point of the window to the rectangle's own space, relative to the pivot. This also works if the z scale is 0.
    /// If the width or height is scaled to 0, the result is NaN.
    /// </summary>
    public Vector2 FromWindow(Vector2 point)
    {
        var world = ToWorld;
        Matrix3x2.Invert(new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42), out var toLocal);
        return Vector2.Transform(point, toLocal);
    }

    /// <summary>Converts a point of the rectangle's own space, relative to the pivot, to window pixels.</summary>
    public Vector2 ToWindow(Vector2 point)
    {
        var world = PointToWorld(new(point, 0));
        return new(world.X, world.Y);
    }

    public bool Contains(Vector2 windowPoint)
    {
        var point = FromWindow(windowPoint);
        var rect = Rect;
        return point.X >= rect.Left && point.X < rect.Right && point.Y >= rect.Top && point.Y < rect.Bottom;
    }

    /// <summary>
    /// Places the rectangle relative to the parent's upper left corner on one axis: 0 is to the right, 1 is down.
    /// </summary>
    internal void PlaceOn(int axis, float start, float length)
    {
        var upperLeft = new Vector2(0, 1);
        var position = axis == 0 ? start + length * _pivot.X : -start - length * (1 - _pivot.Y);
        AnchorMin = _anchorMin.WithElement(axis, upperLeft[axis]);
        AnchorMax = _anchorMax.WithElement(axis, upperLeft[axis]);
        SizeDelta = _sizeDelta.WithElement(axis, length);
        AnchoredPosition = _anchoredPosition.WithElement(axis, position);
    }

    /// <summary>
    /// Changes the length on one axis. A rectangle with a central pivot grows away from the side of the parent that it is
    /// anchored to, such as downwards from the upper edge; any other one grows around its pivot.
    /// </summary>
    internal void Fit(int axis, float length)
    {
        var (size, position) = (_sizeDelta, _anchoredPosition);
        var growth = length - Size[axis];
        var growsFromAnchor = _pivot[axis] == 0.5f && _anchorMin[axis] == _anchorMax[axis];
        // The point that stays in place, as a share of the length.
        var fixedPoint = growsFromAnchor ? _anchorMin[axis] : _pivot[axis];
        size[axis] += growth;
        position[axis] += (_pivot[axis] - fixedPoint) * growth;
        (SizeDelta, AnchoredPosition) = (size, position);
    }

    /// <summary>Mirrors the rectangle's position in the parent horizontally.</summary>
    internal void Mirror()
    {
        (AnchorMin, AnchorMax) = (_anchorMin with { X = 1 - _anchorMax.X }, _anchorMax with { X = 1 - _anchorMin.X });
        Pivot = _pivot with { X = 1 - _pivot.X };
        AnchoredPosition = _anchoredPosition with { X = -_anchoredPosition.X };
        IsMirrored = !IsMirrored;
    }

    internal void TakePlaceOf(RectTransform other)
    {
        AnchorMin = other.AnchorMin;
        AnchorMax = other.AnchorMax;
        Pivot = other.Pivot;
        SizeDelta = other.SizeDelta;
        AnchoredPosition = other.AnchoredPosition;
        LocalRotation = other.LocalRotation;
        LocalScale = other.LocalScale;
    }

    void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Moved();
        Layout.Changed(this);
    }
}
