using Engine.Tweens;

namespace Engine.Interface;

/// <summary>
/// Shows a column that can be higher than the view. The player scrolls by dragging, after which the column keeps moving for a
/// while, or with the wheel. While the component is disabled, only code can scroll.
/// </summary>
public sealed class ScrollView : UiComponent, IDragBegin, IDrag, IDragEnd, IWheel
{
    /// <summary>The share of the pointer's movement that the column follows when dragged beyond its end.</summary>
    const float PullBeyondEnd = 0.5f;

    // The shares left after a second: of the speed, of the speed beyond an end, and of the remaining distance of a glide.
    const float Inertia = 0.12f, InertiaBeyondEnd = 1e-9f, Gliding = 1e-7f;

    /// <summary>
    /// How fast the measured speed adapts to the pointer, per second. If the pointer rests before it is
    /// released, the column doesn't keep moving.
    /// </summary>
    const float SpeedAdaptation = 15;

    /// <summary>The distance, in units, and the speed, in units per second, below which the movement ends.</summary>
    const float MinMovement = 0.5f;

    /// <summary>The speed, in canvas units per second, above which a row has passed before a player can react to it.</summary>
    const float MaxSpeedToAim = 600;

    readonly Mask _mask = new();
    float _speed, _offsetBefore, _raisedPosition = 1;

    /// <summary>The offset that the player has dragged to. Beyond an end, the column follows only a part of the way.</summary>
    float _pulledTo;

    float? _glidesTo;
    bool _isDragged, _wasSetByCode;

    public ScrollView()
    {
        TakesRays = true;
        Object.Add(_mask);
    }

    /// <summary>Raised with the position once in each frame in which it has changed, unless the component is disabled.</summary>
    public event Action<float>? Scrolled;

    /// <summary>
    /// The column to scroll. It gets the width of the view; a list or grid also gets the height of its content.
    /// </summary>
    public required UiComponent Content
    {
        get;
        init
        {
            field = value;
            Add(value);
            var rect = value.Rect;
            rect.AnchorMin = new(0, 1);
            rect.AnchorMax = new(1, 1);
            rect.Pivot = new(0.5f, 1);
            rect.SizeDelta = rect.SizeDelta with { X = 0 };
            rect.AnchoredPosition = new(0, 0);
            if (value is LayoutGroup && value.Get<ContentFitter>() == null)
                value.Object.Add(new ContentFitter());
        }
    }

    /// <summary>The length over which the content fades out at an edge, if there is more beyond it.</summary>
    public float SoftEdge { get; set; }

    /// <summary>
    /// The minimum scroll range when code sets the position, so that even a column that fits the view can be moved.
    /// </summary>
    public float MinRange { get; init; }

    /// <summary>The distance of one turn of the wheel.</summary>
    public float WheelStep { get; init; } = 220;

    /// <summary>
    /// The scroll position, from 0 at the lower end of the column to 1 at the upper end. Code can set it beyond these; the column
    /// moves back as soon as it isn't set for a frame. A column that fits the view is at 1.
    /// </summary>
    public float Position
    {
        get => Range > 0 ? 1 - Offset / Range : 1;
        set
        {
            Stop();
            _wasSetByCode = true;
            Offset = (1 - value) * MathF.Max(Range, MinRange);
        }
    }

    /// <summary>Whether the column still moves so fast after a drag that players can't aim at anything in it.</summary>
    internal bool IsTooFastToAim => MathF.Abs(_speed) * Transform.WorldScale.Y / Canvas.PixelsPerUnit > MaxSpeedToAim;

    /// <summary>The distance by which the column is higher than the view, or 0.</summary>
    float Range => MathF.Max(0, Content.Rect.Height - Rect.Height);

    /// <summary>The distance by which the column is scrolled down from its upper end.</summary>
    float Offset
    {
        get => Content.Rect.AnchoredPosition.Y;
        set
        {
            Content.Rect.AnchoredPosition = new(0, value);
            SoftenEdges();
        }
    }

    /// <summary>Scrolls smoothly until this part of the column is visible.</summary>
    public void Reveal(RectTransform part)
    {
        const float Margin = 24;
        // With y up, Top is the lower edge and Bottom the upper one.
        var (view, rect) = (Rect.Rect, part.Rect);
        var lower = Rect.FromWindow(part.ToWindow(new(rect.MidX, rect.Top))).Y - Margin;
        var upper = Rect.FromWindow(part.ToWindow(new(rect.MidX, rect.Bottom))).Y + Margin;
        if (upper > view.Bottom)
            GlideTo(Offset - (upper - view.Bottom));
        else if (lower < view.Top)
            GlideTo(Offset + (view.Top - lower));
    }

    /// <summary>
    /// Ends all movement at once, and raises <see cref="Scrolled"/> if the position has changed. A tween of the position jumps to its
    /// end; any other movement stops where it is, or at the end of the column if it is beyond that.
    /// </summary>
    public void Settle()
    {
        Tween.CompleteAll(this);
        Stop();
        Offset = Limited(Offset);
        RaiseScrolled();
    }

    /// <summary>Ends the movement that a drag has left over. A column beyond its end still springs back.</summary>
    internal void StopInertia() => _speed = 0;

    public void OnDragBegin(PointerEvent pointer)
    {
        TakeFromCode();
        Stop();
        _isDragged = true;
        var limited = Limited(Offset);
        _pulledTo = limited + (Offset - limited) / PullBeyondEnd;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_isDragged)
            return;
        // The units of a scaled view have another size.
        _pulledTo += pointer.Movement.Y * Canvas.PixelsPerUnit / Transform.WorldScale.Y;
        var limited = Limited(_pulledTo);
        Offset = limited + (_pulledTo - limited) * PullBeyondEnd;
    }

    public void OnDragEnd(PointerEvent pointer) => _isDragged = false;

    public void OnWheel(PointerEvent pointer)
    {
        // Otherwise the column would move on to the wheel's goal after the drag.
        if (!_isDragged)
            GlideTo((_glidesTo ?? Offset) - pointer.Wheel * WheelStep);
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnLateFrame()
    {
        var seconds = Time.RealDelta;
        if (_isDragged)
            MeasureSpeed(seconds);
        else if (!_wasSetByCode)
            MoveOn(seconds);
        _wasSetByCode = false;
        _offsetBefore = Offset;
        SoftenEdges();
        RaiseScrolled();
    }

    void GlideTo(float offset)
    {
        TakeFromCode();
        _speed = 0;
        _glidesTo = Limited(offset);
    }

    /// <summary>Ends tweens of the position that code has started, as the player's input has priority.</summary>
    void TakeFromCode() => Tween.EndAll(this);

    void Stop() => (_isDragged, _speed, _glidesTo) = (false, 0, null);

    /// <summary>Returns the offset, limited to the ends of the column.</summary>
    float Limited(float offset) => Math.Clamp(offset, 0, Range);

    void MeasureSpeed(float seconds)
    {
        if (seconds > 0)
            _speed += ((Offset - _offsetBefore) / seconds - _speed) * MathF.Min(1, seconds * SpeedAdaptation);
    }

    void MoveOn(float seconds)
    {
        var goal = _glidesTo ?? Limited(Offset);
        var distance = goal - Offset;
        if (MathF.Abs(distance) < MinMovement && MathF.Abs(_speed) < MinMovement)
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

    void RaiseScrolled()
    {
        var position = Position;
        if (position == _raisedPosition)
            return;
        _raisedPosition = position;
        Scrolled.Raise(this, position);
    }
}
