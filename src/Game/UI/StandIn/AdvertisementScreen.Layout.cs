using Engine.Interface;
using Look;

namespace UI.StandIn;

partial class AdvertisementScreen
{
    const float CountdownSize = 150, CountdownInset = 64;

    readonly CanvasGroup _group = new();
    readonly Countdown _countdown;
    readonly Text _rewardPromise;
    readonly PillButton _leave, _leaveReward;

    public AdvertisementScreen()
    {
        Object.Add(_group);
        var corner = new Area { Children = [_countdown = new()] };
        Add(
            new Lake { Sways = true, TakesRays = true },
            new PassingBirds { Place = Place.TopBar(440, 300) },
            new Area
            {
                Place = Place.Column(),
                Children =
                [
                    // The title and the description are on the water, and the promise is on the shore.
                    new Title { Key = "Advertisement.Title", Place = Place.Bottom(604, 920, 90) },
                    new Body { Key = "Advertisement.Description", Place = Place.Bottom(463, 700, 150) },
                    _rewardPromise = new() { Key = "Advertisement.Promise", Place = Place.Bottom(90, 920, 60) },
                    _leave = new() { Key = "Advertisement.Leave", Style = ColorStyleType.Replay, Place = Place.Bottom(180, PillButton.Medium), TakesEscape = true, TakesEnter = true },
                    _leaveReward = new() { Key = "Advertisement.LeaveReward", Style = ColorStyleType.Replay, Place = Place.Bottom(180, PillButton.Large), IsCostly = true },
                ],
            },
            corner);
        Object.Add(new WindowShape(isWide =>
        {
            corner.Place = WindowShape.Stage;
            _countdown.Place = Place.UpperRight(isWide ? WideCorners.ButtonLine - CountdownSize / 2 : CountdownInset, CountdownInset, CountdownSize, CountdownSize);
        }));
        _leave.Clicked += Leave;
        _leaveReward.Clicked += Leave;
    }
}
