using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services.Ui;
using LavaQuestEvent;
using Services;
using UI;

namespace LavaQuestEventUI;

/// <summary>Shows that the player has won the run, and how the prize is shared with the remaining birds.</summary>
[Template(ScreenNames.LavaEventWinScreen)]
public sealed partial class LavaEventWinScreen : BaseScreen
{
    const float VolleySeconds = 0.5f;
    const int FlyingCoins = 12;

    readonly ILavaEventsService _lavaEventsService = ServiceLocator.LavaEvents;

    public override void Init()
    {
        _continueButton.Clicked += () => TakeShare().Forget();
        _rewardInfoComponent.Init();
        _shareRewardViewComponent.Init();
        _sharedPrize.SetupReward(_lavaEventsService.GetSourceRewardForCurrentRun().GetCoins());
        Tween.Float(0, 1, VolleySeconds, share => _volley.Arrived = _wideVolley.Arrived = share).Ease(Ease.OutCubic).LinkTo(this);
    }

    /// <summary>
    /// Pays the player's share and ends the run in the same frame, so that it can't be paid twice or not at all if the game is
    /// closed. The screen stays until the coins have landed, or the player clicks again.
    /// </summary>
    async Task TakeShare()
    {
        _continueButton.Active = false;
        var helper = ServiceLocator.LavaEventUI;
        Data.Meta.GoldAmount.Value += _lavaEventsService.GetFinishRewardForCurrentRun().GetCoins();
        helper.OnUserSeenResults();
        // The counter leaves out the gain until the coins land on it.
        _coinsCounter.ShowGain(0);
        var flight = _coins.FlyAsync(FlyingCoins, _share.Rect.Middle, (_, _, shareLeft) => _coinsCounter.ShowGain(1 - shareLeft));
        var press = new NextPress();
        await Wait.Until(() => flight.IsCompleted || press.IsNow, DisableToken).Quietly();
        // Lets the next level start, which waits for the quest's screens.
        helper.SetShowProgress(false);
        Close();
    }
}
