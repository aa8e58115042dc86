using Engine;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>Raises a click after being held for <see cref="LongPressDuration"/>, once for each press.</summary>
public sealed class LongPressButton : PillButton, IDrag
{
    /// <summary>Whether the time until the click is running; false again from the click on, while the button is still held.</summary>
    bool _pressed;

    /// <summary>The time until the click, in seconds; negative from the click until the release.</summary>
    float _pressedTimeLeft;

    public LongPressButton(string text) : base(text) { }

    public event Action? OnClick;

    /// <summary>The image that fills up while the button is held.</summary>
    public Image? ProgressImage { get; set; }

    /// <summary>How long to hold the button, in seconds of game time.</summary>
    public float LongPressDuration { get; set; } = 2;

    /// <summary>Does nothing. It keeps the list around the button from scrolling while the button is held.</summary>
    public void OnDrag(PointerEvent pointer) { }

    protected override void OnFrame()
    {
        if (!IsPressed)
        {
            (_pressed, _pressedTimeLeft) = (false, 0);
            ShowProgress(0);
            return;
        }
        var hasClicked = _pressedTimeLeft < 0;
        if (hasClicked)
            return;
        if (!_pressed)
            (_pressed, _pressedTimeLeft) = (true, LongPressDuration);
        ShowProgress((LongPressDuration - _pressedTimeLeft) / LongPressDuration);
        _pressedTimeLeft -= Time.Delta;
        if (_pressedTimeLeft >= 0)
            return;
        _pressed = false;
        ShowProgress(0);
        OnClick.Raise(this);
    }

    void ShowProgress(float share) => ProgressImage?.FillAmount = share;
}
