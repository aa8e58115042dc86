using System.Numerics;
using Engine.Tweens;

namespace Engine.Interface;

/// <summary>
/// A window onto a column that may be taller than it. The column is moved by dragging it, which it goes on with for a while,
/// by the wheel, and by code. Switched off, it stays where it is, though code can still move it.
/// </summary>
public sealed class ScrollView : UiComponent, IDragBegin, IDrag, IDragEnd, IWheel
{
    /// <summary>The share of the pointer's movement that the column follows beyond its end.</summary>
    const float PullBeyondEnd = 0.5f;

    // Shares that are left after a second: of the speed, of the speed beyond an end, and of a distance that it glides.
    const float Inertia = 0.12f, InertiaBeyondEnd = 1e-9f, Gliding = 1e-7f;

    /// <summary>How fast the speed follows the pointer, per second: one that rested before it let go gives none.</summary>
    const float Forgetting = 15;

    /// <summary>Units, and units a second, that nobody sees.</summary>
    const float Least = 0.5f;

    readonly Mask _mask = new();
    float _speed, _pulledTo, _offsetBefore, _toldPosition = 1;
    float? _glidesTo;
    bool _isDragged, _wasSet;

    public ScrollView()
    {
        TakesRays = true;
        Object.Add(_mask);
    }

    /// <summary>Raised once in a frame in which the position has changed, by whatever.</summary>
    public event Action<float>? Scrolled;

    /// <summary>The column. It becomes as wide as the view, and a list or a grid as tall as what it holds.</summary>
    public required UiComponent Content
    {
        get;
        init
        {
            field = value;
            Add(value);
            var rect = value.Rect;
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
            (rect.SizeDelta, rect.AnchoredPosition) = (rect.SizeDelta with { X = 0 }, new(0, 0));
            if (value is LayoutGroup && value.Get<ContentFitter>() == null)
                value.Object.Add(new ContentFitter());
        }
    }

    /// <summary>The length over which the content fades at an edge behind which there is more of it.</summary>
    public float SoftEdge { get; set; }

    /// <summary>When code sets the position, at least this much of the column counts as hidden: else one that fits couldn't be moved.</summary>
    public float LeastWay { get; init; }

    /// <summary>How far one turn of the wheel moves the column.</summary>
    public float WheelStep { get; init; } = 220;

    /// <summary>
    /// 0 at the column's lower end, 1 at its upper one. It may be set beyond both; then the column comes back when nobody has
    /// set it for a frame. One that is shorter than the view stands at 1.
    /// </summary>
    public float Position
    {
        get => Range > 0 ? 1 - Offset / Range : 1;
        set
        {
            Stop();
            _wasSet = true;
            Offset = (1 - value) * MathF.Max(Range, LeastWay);
        }
    }

    /// <summary>How far the column can be moved.</summary>
    float Range => MathF.Max(0, Content.Rect.Height - Rect.Height);

    /// <summary>How far the column stands above its uppermost position.</summary>
    float Offset
    {
        get => Content.Rect.AnchoredPosition.Y;
        set
        {
            Content.Rect.AnchoredPosition = new(0, value);
            SoftenEdges();
        }
    }

    /// <summary>Has the column glide as far as it must for this part of it to be seen.</summary>
    public void Reveal(RectTransform part)
    {
        const float Air = 24;
        var (view, rect) = (Rect.Rect, part.Rect);
        var lower = Rect.FromWindow(ToWindow(part, new(rect.MidX, rect.Top))).Y - Air;
        var upper = Rect.FromWindow(ToWindow(part, new(rect.MidX, rect.Bottom))).Y + Air;
        if (upper > view.Bottom)
            GlideTo(Offset - (upper - view.Bottom));
        else if (lower < view.Top)
            GlideTo(Offset + (view.Top - lower));
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        TakeFromCode();
        Stop();
        _isDragged = true;
        var end = NearestEnd(Offset);
        _pulledTo = end + (Offset - end) / PullBeyondEnd;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_isDragged)
            return;
        // A view that is shown smaller has smaller units.
        _pulledTo += pointer.Movement.Y * Canvas.PixelsPerUnit / Transform.WorldScale.Y;
        var end = NearestEnd(_pulledTo);
        Offset = end + (_pulledTo - end) * PullBeyondEnd;
    }

    public void OnDragEnd(PointerEvent pointer) => _isDragged = false;

    public void OnWheel(PointerEvent pointer) => GlideTo((_glidesTo ?? Offset) - pointer.Wheel * WheelStep);

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnLateFrame()
    {
        var seconds = Time.RealDelta;
        if (_isDragged)
            MeasureSpeed(seconds);
        else if (!_wasSet)
            MoveOn(seconds);
        _wasSet = false;
        _offsetBefore = Offset;
        SoftenEdges();
        TellPosition();
    }

    void GlideTo(float offset)
    {
        TakeFromCode();
        _speed = 0;
        _glidesTo = NearestEnd(offset);
    }

    static Vector2 ToWindow(RectTransform rect, Vector2 point)
    {
        var world = rect.PointToWorld(new(point, 0));
        return new(world.X, world.Y);
    }

    /// <summary>The player's hand goes before any movement that code has begun.</summary>
    void TakeFromCode() => Tween.EndAll(this);

    void Stop() => (_isDragged, _speed, _glidesTo) = (false, 0, null);

    /// <summary>The place itself, unless it lies beyond an end.</summary>
    float NearestEnd(float offset) => Math.Clamp(offset, 0, Range);

    void MeasureSpeed(float seconds)
    {
        if (seconds > 0)
            _speed += ((Offset - _offsetBefore) / seconds - _speed) * MathF.Min(1, seconds * Forgetting);
    }

    void MoveOn(float seconds)
    {
        var goal = _glidesTo ?? NearestEnd(Offset);
        var distance = goal - Offset;
        if (MathF.Abs(distance) < Least && MathF.Abs(_speed) < Least)
        {
            if (distance != 0)
                Offset = goal;
            (_speed, _glidesTo) = (0, null);
            return;
        }
        _speed *= MathF.Pow(distance == 0 ? Inertia : InertiaBeyondEnd, seconds);
        Offset += _speed * seconds + distance * (1 - MathF.Pow(Gliding, seconds));
    }

    void SoftenEdges()
    {
        _mask.SoftTop = Math.Clamp(Offset, 0, SoftEdge);
        _mask.SoftBottom = Math.Clamp(Range - Offset, 0, SoftEdge);
    }

    void TellPosition()
    {
        var position = Position;
        if (position == _toldPosition)
            return;
        _toldPosition = position;
        Scrolled.Raise(this, position);
    }
}
