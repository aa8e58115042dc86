using Engine;
using Engine.Interface;
using Engine.Tweens;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Lets the part of a bar that a mistake has cost light up and fly off, for a level whose time is shown as one.</summary>
public sealed class LostTimeProgressBarEffect : UiComponent
{
    const float Seconds = 0.2f, Delay = 0.2f;

    static readonly Color OnShowColor = Color.White, OnMoveColor = new(1, 0, 0);

    readonly Image _prevFill, _revercedCurrent;

    /// <param name="prevFill">Filled as the bar was before. It is what flies.</param>
    /// <param name="revercedCurrent">Lies on it, filled from the other end up to where the bar ends now.</param>
    public LostTimeProgressBarEffect(Image prevFill, Image revercedCurrent)
    {
        (_prevFill, _revercedCurrent) = (prevFill, revercedCurrent);
        prevFill.Add(revercedCurrent);
        Add(prevFill);
        revercedCurrent.Color = Color.Clear;
    }

    // Where it flies from the place at which the bar ends, a share from 0 to 1. Only the direction counts.
    public Curve HorizontalDirection { get; init; } = Curve.Constant(1);
    public Curve VerticalDirection { get; init; } = Curve.Constant(0);

    public float MoveDistance { get; init; } = 1;

    public void Show(float currentFillAmount, float prevFillAmount)
    {
        Tween.EndAll(this);
        (_prevFill.FillAmount, _revercedCurrent.FillAmount) = (prevFillAmount, 1 - currentFillAmount);
        (_prevFill.Rect.AnchoredPosition, _revercedCurrent.Color) = (default, OnShowColor);
        var way = MoveDistance * Maths.Normalize(new(HorizontalDirection.Evaluate(currentFillAmount), VerticalDirection.Evaluate(currentFillAmount), 0));
        new TweenSequence().Pause(Delay)
            .Append(_prevFill.Rect.TweenAnchoredPosition(new(way.X, way.Y), Seconds).Ease(Ease.InOutCubic))
            .Join(Tween.Float(1, 0, Seconds, alpha => _revercedCurrent.Color = OnMoveColor.WithAlpha(alpha)))
            .Target(this).LinkTo(this);
    }
}
