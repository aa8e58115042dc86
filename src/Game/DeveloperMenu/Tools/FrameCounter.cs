using Engine;
using Engine.Interface;
using Look;

namespace Tools.Debug;

/// <summary>
/// Shows the number of frames in the last second. The text changes only once a second, as each change redraws the screen.
/// </summary>
sealed class FrameCounter : UiComponent
{
    const float Height = 72;

    readonly Text _text = new("… fps");
    double _secondBegan;
    int _count;

    public FrameCounter()
    {
        Place = Place.TopBar(Height);
        Add(new RoundCard { Children = [_text] });
    }

    protected override void OnEnabled() => (_secondBegan, _count) = (Time.RealNow, 0);

    protected override void OnFrame()
    {
        _count++;
        var seconds = Time.RealNow - _secondBegan;
        if (seconds < 1)
            return;
        _text.Text = $"{Maths.Round((float)(_count / seconds))} fps";
        (_secondBegan, _count) = (Time.RealNow, 0);
    }
}
