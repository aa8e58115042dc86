using Engine.Interface;
using Engine.Tweens;

namespace UI.RoadMap;

/// <summary>Scrolls the view on the same object to positions measured from the lower end of its column.</summary>
public sealed class RoadMapScrollHandler : UiComponent, IDragBegin, IWheel
{
    /// <summary>Raised when the player begins to scroll, by a drag or with the wheel.</summary>
    public event Action? ScrollBegun;

    /// <summary>Raised after the view has scrolled, with its position from 0 at the lower end to 1 at the upper end.</summary>
    public event Action<float>? ScrollToByPercent;

    /// <summary>Raised after the view has scrolled, with its distance from the lower end.</summary>
    public event Action<float>? ScrollToByPosition;

    public float ContentHeight => View.Content.Rect.Height;

    ScrollView View => field ??= Get<ScrollView>()!;

    /// <summary>Returns the distance by which the column can be scrolled.</summary>
    public float GetSizeContent() => ContentHeight - View.Rect.Height;

    /// <param name="time">The duration in seconds; 0 to move at once.</param>
    public void MoveTo(float position, float time)
    {
        Tween.EndAll(View);
        var share = GetSizeContent() is > 0 and var size ? position / size : 0;
        if (time > 0)
            View.TweenPosition(share, time).Ease(Ease.Linear).LinkTo(this);
        else
            View.Position = share;
    }

    /// <inheritdoc cref="ScrollView.Settle"/>
    public void Settle() => View.Settle();

    /// <summary>Raises the events with the current position, even if the view hasn't scrolled.</summary>
    public void Report() => OnScrollTo(View.Position);

    public void OnDragBegin(PointerEvent pointer) => ScrollBegun?.Invoke();
    public void OnWheel(PointerEvent pointer) => ScrollBegun?.Invoke();

    public void SetStateScroll(bool isOn) => View.Enabled = isOn;

    protected override void OnEnabled() => View.Scrolled += OnScrollTo;
    protected override void OnDisabled() => View.Scrolled -= OnScrollTo;

    void OnScrollTo(float share)
    {
        // The list can be dragged beyond its ends. Positions below the lower one aren't reported.
        if (share < 0)
            return;
        share = MathF.Min(share, 1);
        ScrollToByPercent?.Invoke(share);
        ScrollToByPosition?.Invoke(share * GetSizeContent());
    }
}
