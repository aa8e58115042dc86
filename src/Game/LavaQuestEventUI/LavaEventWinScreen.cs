using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services;
using Kesh.Services.Ui;
using LavaQuestEvent;
using Services;
using UI;

namespace LavaQuestEventUI;

/// <summary>The player is over the lava. They and those who have come as far share the prize.</summary>
[Template(ScreenNames.LavaEventWinScreen)]
public sealed partial class LavaEventWinScreen : BaseScreen
{
    const float VolleySeconds = 0.5f;

    readonly ILavaEventsService _lavaEventsService = GlobalServiceContainer.Get<ILavaEventsService>()!;

    public override void Init()
    {
        _continueButton.Clicked += OnClickContinueButton;
        _rewardInfoComponent.Init();
        _shareRewardViewComponent.Init();
        _sharedPrize.SetupReward(_lavaEventsService.GetSourceRewardForCurrentRun().Rewards is [var prize, ..] ? prize.Amount : 0);
        Tween.Float(0, 1, VolleySeconds, share => _volley.Arrived = share).Ease(Ease.OutCubic).LinkTo(this);
    }

    /// <summary>All in one frame, so that nobody is paid twice or not at all, whenever the game is closed.</summary>
    void OnClickContinueButton()
    {
        _continueButton.Clicked -= OnClickContinueButton;
        var helper = GlobalServiceContainer.Get<ILavaEventUIHelper>()!;
        helper.SetShowProgress(false);
        if (_lavaEventsService.GetFinishRewardForCurrentRun().Rewards is [var share, ..])
            Data.Meta.GoldAmount.Value += share.Amount;
        helper.OnUserSeenResults();
        ServiceLocator.AudioService.Play("OnAddedCoin").Forget();
        Close();
    }
}
