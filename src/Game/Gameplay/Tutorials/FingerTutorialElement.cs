using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tweens;
using Look;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>A finger that taps or swipes over and over, until it is hidden. Points are window pixels, times are seconds.</summary>
public sealed class FingerTutorialElement : UIElement
{
    const float FingerSize = 230;

    /// <summary>Where the picture has its finger's tip, in shares of it.</summary>
    static readonly Vector2 Tip = new(0.33f, 0.86f);

    /// <summary>From the middle of a button to where the hand from above touches it, so that the button's picture can be seen.</summary>
    static readonly Vector2 BesidePicture = new(30, -60);

    /// <summary>The room that the hand takes beside the tip, with the margin that it keeps.</summary>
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

    /// <summary>Points down, at a button at the window's lower edge.</summary>
    public bool IsFromAbove { get; init; }

    public float DelayBeforeSwipe { get; init; } = 0.5f;
    public float DelayAfterSwipe { get; init; } = 0.5f;
    public Curve SwipeCurve { get; init; } = Curve.Linear;

    public float DelayBeforeClick { get; init; } = 0.35f;
    public float ClickDuration { get; init; } = 0.15f;
    public float DelayAfterClick { get; init; } = 0.25f;
    public Curve ClickCurve { get; init; } = Curve.Linear;
    public float ClickedScale { get; init; } = 0.8f;

    /// <summary>From now on the tip stays in the middle of this.</summary>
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

    /// <summary>Ends when the finger is hidden or does something else.</summary>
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

    /// <param name="infinity">Begins again and again where it began.</param>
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

    /// <summary>The hand comes from the right. To an arrow in the left half of the board it comes from the left, where no others are.</summary>
    void ChooseSide(Vector2 position)
    {
        var (fromLeft, fromRight) = (position.X / Canvas.PixelsPerUnit, (Display.Width - position.X) / Canvas.PixelsPerUnit);
        var isFromLeft = fromLeft >= HandWidth && (fromRight < HandWidth || !IsFromAbove && fromLeft < fromRight);
        var side = isFromLeft ? -1 : 1;
        _hand.Place = HandAt(IsFromAbove ? BesidePicture with { X = side * BesidePicture.X } : Vector2.Zero);
        _hand.Transform.LocalScale = new(side, IsFromAbove ? -1 : 1, 1);
    }

    static Place HandAt(Vector2 tip) =>
        Place.Centre(FingerSize, FingerSize, tip.X + (0.5f - Tip.X) * FingerSize, tip.Y + (Tip.Y - 0.5f) * FingerSize).HeldAt(Tip.X, Tip.Y);

    void EndMovements()
    {
        _swipeTween?.End();
        _clickTween?.End();
        // It may have been pressed down.
        _fingerRect.LocalScale = Vector3.One;
    }
}
