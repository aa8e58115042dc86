using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using PelkoKitWrapper.StandIn;
using UI.Screens;

namespace UI.StandIn;

/// <summary>Takes the place of an advertisement: a few quiet seconds, and a text that explains them.</summary>
[Template(IAdvertisementView.Key)]
public sealed partial class AdvertisementScreen : UiComponent, IAdvertisementView
{
    /// <summary>
    /// The seconds in which the screen fades out when the player leaves it. The second press of a double click is still for this
    /// screen, not for the button behind it.
    /// </summary>
    const float LeaveSeconds = 0.4f;

    bool _hasLeft;

    public async Task<bool> Play(float seconds, bool isRewarded)
    {
        Appear(isRewarded);
        for (var left = seconds; left > 0 && !_hasLeft; left -= Time.RealDelta)
        {
            _countdown.Show(left, seconds);
            await Wait.Frame(DestroyToken);
        }
        _countdown.Show(0, seconds);
        // Read before the screen fades out, as the button that skips the reward can still be clicked then.
        var isWatched = !_hasLeft;
        await _group.TweenAlpha(0, isWatched ? ScreenFadeOut.Seconds : LeaveSeconds).Real();
        return isWatched;
    }

    void Appear(bool isRewarded)
    {
        _rewardPromise.Active = _leaveReward.Active = isRewarded;
        _leave.Active = !isRewarded;
        _group.FadeIn();
    }

    void Leave() => _hasLeft = true;
}
