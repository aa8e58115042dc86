using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace Gameplay.Level.Revedo.UI;

/// <summary>
/// Highlights the empty part of a time bar after a mistake has shortened the bar, and lets it fly off. The game itself shows the
/// time as a number and doesn't use this.
/// </summary>
public sealed class LostTimeProgressBarEffect : UiComponent
{
    const float Seconds = 0.2f, Delay = 0.2f;

    static readonly Color OnShowColor = Color.White, OnMoveColor = new(1, 0, 0);

    readonly Image _prevFill, _revercedCurrent;

    /// <param name="prevFill">The image that flies off, filled as the bar was before the mistake.</param>
    /// <param name="revercedCurrent">The image on top of it, filled from the other end up to the bar's new end.</param>
    public LostTimeProgressBarEffect(Image prevFill, Image revercedCurrent)
    {
        (_prevFill, _revercedCurrent) = (prevFill, revercedCurrent);
        prevFill.Add(revercedCurrent);
        Add(prevFill);
        revercedCurrent.Color = Color.Clear;
    }

    // Map the bar's new fill amount, from 0 to 1, to the two parts of the flight's direction, whose length doesn't matter.
    public Curve HorizontalDirection { get; init; } = Curve.Constant(1);
    public Curve VerticalDirection { get; init; } = Curve.Constant(0);

    public float MoveDistance { get; init; } = 1;

    public void Show(float currentFillAmount, float prevFillAmount)
    {
        Tween.EndAll(this);
        (_prevFill.FillAmount, _revercedCurrent.FillAmount) = (prevFillAmount, 1 - currentFillAmount);
        (_prevFill.Rect.AnchoredPosition, _revercedCurrent.Color) = (default, OnShowColor);
        var offset = MoveDistance * Maths.Normalize(new(HorizontalDirection.Evaluate(currentFillAmount), VerticalDirection.Evaluate(currentFillAmount), 0));
        new TweenSequence().Pause(Delay)
            .Append(_prevFill.Rect.TweenAnchoredPosition(new(offset.X, offset.Y), Seconds).Ease(Ease.InOutCubic))
            .Join(Tween.Float(1, 0, Seconds, alpha => _revercedCurrent.Color = OnMoveColor.WithAlpha(alpha)))
            .Target(this).LinkTo(this);
    }
}
