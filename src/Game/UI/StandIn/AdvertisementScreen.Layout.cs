using Engine.Interface;
using Look;
using UI.Components;

namespace UI.StandIn;

partial class AdvertisementScreen
{
    readonly CanvasGroup _group = new();
    readonly Countdown _countdown;
    readonly Text _promise;
    readonly PillButton _leave, _leaveReward;

    public AdvertisementScreen()
    {
        Object.Add(_group);
        Add(
            new Ground { LightAt = new(540, 700), TakesRays = true },
            new Area
            {
                Place = Place.Column(),
                Children =
                [
                    _countdown = new() { Place = Place.Centre(360, 360, y: -260) },
                    new Title { Key = "Advertisement.Title", Place = Place.Centre(920, 90, y: 40) },
                    new Body { Key = "Advertisement.Description", Place = Place.Centre(800, 120, y: 160), Tone = Tone.Text2 },
                    _promise = new() { Key = "Advertisement.Promise", Place = Place.Centre(920, 60, y: 290), Tone = Tone.Accent },
                    _leave = new() { Key = "Advertisement.Leave", Style = ColorStyleType.Replay, Place = Place.Bottom(180, PillButton.Medium) },
                    _leaveReward = new() { Key = "Advertisement.LeaveReward", Style = ColorStyleType.Replay, Place = Place.Bottom(180, PillButton.Large) },
                ],
            });
        _leave.Clicked += Leave;
        _leaveReward.Clicked += Leave;
    }
}
