using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>A finger that taps or swipes repeatedly until it is hidden. Points are in window pixels, times in seconds.</summary>
public sealed class FingerTutorialElement : UIElement
{
    const float FingerSize = 230;

    /// <summary>The position of the fingertip in the picture, as shares of its size from the lower left corner.</summary>
    static readonly Vector2 Tip = new(0.33f, 0.86f);

    /// <summary>
    /// The offset from the middle of a button to the fingertip of a hand from above, with y down. It leaves the button's icon
    /// visible.
    /// </summary>
    static readonly Vector2 BesidePicture = new(30, -60);

    /// <summary>The width that the hand needs beside the fingertip, including its margin.</summary>
    static readonly float HandWidth = (1 - Tip.X) * FingerSize + BesidePicture.X + Measures.Margin;

    readonly Icon _hand = new("hand");
    readonly RectTransform _fingerRect;

    Tween? _swipeTween, _clickTween;
    FollowRectExecutor? _followRectExecutor;

    public FingerTutorialElement()
    {
        var finger = new Area { Place = Place.Centre(0, 0), Children = [_hand] };
        _fingerRect = finger.Rect;
        Add(finger);
        Active = false;
        Object.Add(new CanvasGroup());
        Animation = new FadeShowHideAnimationDefault();
    }

    /// <summary>Whether the hand points down, for buttons at the window's lower edge.</summary>
    public bool IsFromAbove { get; init; }

    public float DelayBeforeSwipe { get; init; } = 0.5f;
    public float DelayAfterSwipe { get; init; } = 0.5f;
    public Curve SwipeCurve { get; init; } = Curve.Linear;

    public float DelayBeforeClick { get; init; } = 0.35f;
    public float ClickDuration { get; init; } = 0.15f;
    public float DelayAfterClick { get; init; } = 0.25f;
    public Curve ClickCurve { get; init; } = Curve.Linear;
    public float ClickedScale { get; init; } = 0.8f;

    /// <summary>Makes the finger follow this rectangle from now on.</summary>
    public void SetFollowTarget(RectTransform target) => _followRectExecutor = new(target, _fingerRect, updateSizeDelta: false);

    public void MoveTo(Vector2 position)
    {
        _fingerRect.Position = new(position, 0);
        ChooseSide(position);
    }

    public Task ShowAsync(Vector2 position, bool immediately)
    {
        EndMovements();
        MoveTo(position);
        return ShowAsync(immediately);
    }

    /// <summary>
    /// Shows the finger and makes it tap repeatedly. The task completes when the finger is hidden or starts another movement.
    /// </summary>
    public async Task ShowInfinityClickAsync(Vector2 position, bool immediately)
    {
        await ShowAsync(position, immediately);
        _clickTween = new TweenSequence()
            .Pause(DelayBeforeClick)
            .Append(_fingerRect.TweenScale(ClickedScale, ClickDuration).Ease(ClickCurve))
            .Pause(DelayAfterClick)
            .Forever().LinkTo(this);
        await _clickTween;
    }

    /// <param name="infinity">Whether the finger repeats the swipe from its start.</param>
    public async Task SwipeAsync(Vector2 finishPoint, float duration, bool infinity)
    {
        EndMovements();
        var swipe = new TweenSequence()
            .Pause(DelayBeforeSwipe)
            .Append(_fingerRect.TweenPosition(new(finishPoint, 0), duration).Ease(SwipeCurve))
            .Pause(DelayAfterSwipe)
            .LinkTo(this);
        _swipeTween = infinity ? swipe.Forever() : swipe;
        await _swipeTween;
    }

    protected override void OnLateFrame() => _followRectExecutor?.Execute();

    protected override void BeforeHide() => EndMovements();

    /// <summary>
    /// Chooses the side from which the hand comes: the right one if there is room for the hand, otherwise the left one. A hand
    /// from below, which points at the board, comes from the nearer edge of the window if there is room, to cover fewer arrows.
    /// </summary>
    void ChooseSide(Vector2 position)
    {
        var (roomLeft, roomRight) = (position.X / Canvas.PixelsPerUnit, (Display.Width - position.X) / Canvas.PixelsPerUnit);
        var isFromLeft = roomLeft >= HandWidth && (roomRight < HandWidth || !IsFromAbove && roomLeft < roomRight);
        var side = isFromLeft ? -1 : 1;
        _hand.Place = PlaceForTipAt(IsFromAbove ? BesidePicture with { X = side * BesidePicture.X } : Vector2.Zero);
        _hand.Transform.LocalScale = new(side, IsFromAbove ? -1 : 1, 1);
    }

    /// <summary>Returns the place of the hand whose fingertip has this offset, with y down.</summary>
    static Place PlaceForTipAt(Vector2 offset) =>
        Place.Centre(FingerSize, FingerSize, offset.X + (0.5f - Tip.X) * FingerSize, offset.Y + (Tip.Y - 0.5f) * FingerSize).HeldAt(Tip.X, Tip.Y);

    void EndMovements()
    {
        _swipeTween?.End();
        _clickTween?.End();
        // The finger may have been scaled down in the middle of a tap.
        _fingerRect.LocalScale = Vector3.One;
    }
}
