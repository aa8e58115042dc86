using Engine.Interface;
using Look;
using Services;
using UI.Components;

namespace UI.Popups;

/// <summary>Shows the time until the next heart comes back; hidden if none does.</summary>
sealed class NextHeart : UiComponent
{
    readonly TimeLeftText _timeLeft;

    public NextHeart()
    {
        var time = new Text();
        _timeLeft = new(time, TimeLeftText.ToClock);
        Place = Place.TopBar(50);
        Add(new Row { Children = [new Text { Key = "Hearts.Next", Tone = Tone.Text2 }, time] });
    }

    protected override void OnEnabled() => Active = ServiceLocator.Hearts.HeartsComeBack();

    protected override void OnFrame() => _timeLeft.Show(ServiceLocator.Hearts.TimeToNextUpdate());
}
