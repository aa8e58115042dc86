using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace Gameplay.Level.Revedo.UI;

/// <summary>
/// Shows that a mistake has shortened a time bar: a copy of the longer bar flies off, with a highlight over the part that is empty
/// now. The game itself shows the time as a number and doesn't use this.
/// </summary>
public sealed class LostTimeProgressBarEffect : UiComponent
{
    const float Seconds = 0.2f, Delay = 0.2f;

    static readonly Color OnShowColor = Color.White, OnMoveColor = new(1, 0, 0);

    readonly Image _prevFill, _revercedCurrent;

    /// <param name="prevFill">The copy of the bar.</param>
    /// <param name="revercedCurrent">The highlight on top of it. It must be filled from the bar's empty end.</param>
    public LostTimeProgressBarEffect(Image prevFill, Image revercedCurrent)
    {
        (_prevFill, _revercedCurrent) = (prevFill, revercedCurrent);
        prevFill.Add(revercedCurrent);
        Add(prevFill);
        revercedCurrent.Color = Color.Clear;
    }

    // The direction of the flight, depending on how full the bar is now, from 0 to 1.
    public Curve HorizontalDirection { get; init; } = Curve.Constant(1);
    public Curve VerticalDirection { get; init; } = Curve.Constant(0);

    public float MoveDistance { get; init; } = 1;

    public void Show(float currentFillAmount, float prevFillAmount)
    {
        Tween.EndAll(this);
        _prevFill.FillAmount = prevFillAmount;
        _prevFill.Rect.AnchoredPosition = default;
        var emptyShare = 1 - currentFillAmount;
        _revercedCurrent.FillAmount = emptyShare;
        _revercedCurrent.Color = OnShowColor;
        var (x, y) = (HorizontalDirection.Evaluate(currentFillAmount), VerticalDirection.Evaluate(currentFillAmount));
        var offset = MoveDistance * Maths.Normalize(new(x, y, 0));
        new TweenSequence().Pause(Delay)
            .Append(_prevFill.Rect.TweenAnchoredPosition(new(offset.X, offset.Y), Seconds).Ease(Ease.InOutCubic))
            .Join(Tween.Float(1, 0, Seconds, alpha => _revercedCurrent.Color = OnMoveColor.WithAlpha(alpha)))
            .Target(this).LinkTo(this);
    }
}
