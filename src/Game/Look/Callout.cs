using Engine;
using Engine.Interface;

namespace Look;

/// <summary>
/// Shows a bubble with a pointer above or below a target. Near the window's edge the bubble moves aside, but the pointer stays at
/// the target.
/// </summary>
public class Callout : UiComponent
{
    readonly Card _bubble;
    Transform? _target;
    float _distance;

    /// <param name="bubble">The bubble, which keeps its size.</param>
    public Callout(Card bubble)
    {
        // The callout itself has no size: its position is the tip of the pointer.
        Place = Place.At(0, 0, 0, 0);
        bubble.Place = Place.Bottom(BubblePointer.Height, bubble.Rect.Size);
        Add(_bubble = bubble, new BubblePointer());
    }

    /// <summary>Points at a target in each frame from now on, also after the window has been resized.</summary>
    /// <inheritdoc cref="PointAt"/>
    public void Follow(Transform target, float distance) => (_target, _distance) = (target, distance);

    protected override void OnLateFrame()
    {
        if (_target != null && !_target.Object.IsGone())
            PointAt(_target, _distance);
    }

    /// <param name="distance">
    /// The distance from the middle of the target up to the tip of the pointer, in canvas units. If it is negative, or if there is no
    /// room above the target, the bubble is below the target.
    /// </param>
    void PointAt(Transform target, float distance)
    {
        var parent = Object.Parent!.Rect;
        var point = parent.PointToLocal(target.Position);
        // The y axis points up, so Bottom is the upper edge.
        var (leftEdge, upperEdge) = (parent.Rect.Left, parent.Rect.Bottom);
        var fromLeft = point.X - leftEdge;
        var hasRoomAbove = upperEdge - point.Y >= distance + BubblePointer.Height + _bubble.Rect.Height;
        if (!hasRoomAbove)
            distance = -MathF.Abs(distance);
        Rect.AnchoredPosition = new(fromLeft, point.Y - upperEdge + distance);
        // Flips everything but the content of the bubble.
        Transform.LocalScale = _bubble.Transform.LocalScale = new(1, MathF.CopySign(1, distance), 1);

        // The bubble needs this much room on both sides of the pointer. Where there is less, it moves aside.
        var room = _bubble.Rect.Width / 2 + Measures.Margin;
        var shift = MathF.Max(room - fromLeft, 0) + MathF.Min(parent.Width - fromLeft - room, 0);
        _bubble.Rect.AnchoredPosition = new(shift, _bubble.Rect.AnchoredPosition.Y);
    }
}
