using Engine;
using Engine.Interface;
using Look;

namespace Tools.Debug;

/// <summary>How many frames there were in the last second. It is written once a second: else a resting game would have to be drawn all the time.</summary>
sealed class FrameCounter : UiComponent
{
    const float Height = 72;

    readonly Text _text = new();
    double _secondBegan;
    int _count;

    public FrameCounter()
    {
        Place = Place.TopBar(Height);
        Add(new RoundCard { Children = [_text] });
    }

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
