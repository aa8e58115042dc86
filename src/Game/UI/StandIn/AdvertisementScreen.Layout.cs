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
            new Lake { Sways = true, TakesRays = true },
            new PassingBirds { Place = Place.TopBar(440, 300) },
            new Area
            {
                Place = Place.Column(),
                Children =
                [
                    _countdown = new() { Place = Place.UpperRight(64, 64, 150, 150) },
                    new Title { Key = "Advertisement.Title", Place = Place.Centre(920, 90, y: -90) },
                    new Body { Key = "Advertisement.Description", Place = Place.Centre(800, 120, y: 30) },
                    _promise = new() { Key = "Advertisement.Promise", Place = Place.Centre(920, 60, y: 150) },
                    _leave = new() { Key = "Advertisement.Leave", Style = ColorStyleType.Replay, Place = Place.Bottom(180, PillButton.Medium) },
                    _leaveReward = new() { Key = "Advertisement.LeaveReward", Style = ColorStyleType.Replay, Place = Place.Bottom(180, PillButton.Large) },
                ],
            });
        _leave.Clicked += Leave;
        _leaveReward.Clicked += Leave;
    }
}
