using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>
/// A finger that taps or swipes repeatedly until it is hidden. Points are in window pixels, sizes in canvas units, and times in
/// seconds.
/// </summary>
public sealed class FingerTutorialElement : UIElement
{
    const float FingerSize = 230;

    /// <summary>
    /// The distances to the side and upwards between the middle of a button and the tip of a finger from above. They leave the
    /// button's icon visible.
    /// </summary>
    const float BesideIcon = 30, AboveIcon = 60;

    /// <summary>The position of the fingertip in the picture, as shares of its size from the lower left corner.</summary>
    static readonly Vector2 Tip = new(0.33f, 0.86f);

    /// <summary>The room that the hand needs to the side of the point that it shows.</summary>
    static readonly float HandWidth = (1 - Tip.X) * FingerSize + BesideIcon + Measures.Margin;

    /// <summary>The picture of the hand. Its position is that of the fingertip.</summary>
    readonly Icon _hand = new("hand") { Place = Place.Centre(FingerSize, FingerSize).HeldAt(Tip.X, Tip.Y) };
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

    /// <summary>Chooses whether the hand comes from the left or from the right, so that it fits into the window.</summary>
    void ChooseSide(Vector2 position)
    {
        var roomLeft = position.X / Canvas.PixelsPerUnit;
        var roomRight = (Display.Width - position.X) / Canvas.PixelsPerUnit;
        var (fitsLeft, fitsRight) = (roomLeft >= HandWidth, roomRight >= HandWidth);
        // A hand from below points at an arrow on the board. It covers fewer other arrows if it comes from the nearer edge.
        var isLeftBetter = !IsFromAbove && roomLeft < roomRight;
        var isFromLeft = fitsLeft && (isLeftBetter || !fitsRight);

        // The picture shows a hand from the lower right. Negative scales mirror it around the fingertip.
        var side = isFromLeft ? -1 : 1;
        _hand.Transform.LocalScale = new(side, IsFromAbove ? -1 : 1, 1);
        _hand.Rect.AnchoredPosition = IsFromAbove ? new(side * BesideIcon, AboveIcon) : Vector2.Zero;
    }

    void EndMovements()
    {
        _swipeTween?.End();
        _clickTween?.End();
        // The finger may have been scaled down in the middle of a tap.
        _fingerRect.LocalScale = Vector3.One;
    }
}
