using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Text;
using Engine.Tweens;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Extensions;
using Kesh.Services;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using Services;
using Tools.Common;
using UI.Components;

namespace UI.Screens;

/// <summary>
/// The screen after every level that was won. The level's gold has already been put aside; the player receives it when they
/// continue, go home or watch a video that multiplies it. The configuration selects one of the two keys; the stars are only shown
/// with the second one.
/// </summary>
[Template(ScreenNames.WinScreen1)]
[Template(ScreenNames.WinScreen2)]
public sealed partial class WinScreen : BaseScreen
{
    const string IncomePlace = "win";

    // In seconds.
    const float PulseDelay = 1.6f, AfterVideo = 0.07f;

    EDifficultyType _currentDifficultyType;
    Tween? _adsButtonSequence;

    /// <summary>The longest time, in seconds, for which the screen waits for the flying coins before it closes.</summary>
    public float TimeFlyParticles { get; init; } = 1.3f;

    static Meta Meta => Data.Meta;
    static CoreConfig Rewards => Data.Configs.Core;

    int BaseReward => Rewards.GetLevelRewardByLevelDifficulty(_currentDifficultyType);

    public override void Init()
    {
        _currentDifficultyType = LevelService.GetCurrentDifficulty();
        _homeButton.Clicked += GoHome;
        _continueButton.Clicked += Continue;
        ShowReward();
        _homeButton.Active = UIUtility.CanShowHomeScreen();
        _counters.Align = _homeButton.Active ? Align.Left : Align.Centre;
        _rewardMultiplierLabel.Active = false;
        // The configured extra reward can be a multiple of 0, or replace a larger one.
        var givesMore = Rewards.GetTotalWithExtraReward(BaseReward) > BaseReward;
        var offersVideo = givesMore && Meta.CurrentLevel.Value >= Rewards.WinScreenX2ButtonStartLevel;
        if (!offersVideo)
            return;
        _adsRewardButtonText.Text = _adsRewardLaterText.Text = Rewards.GetExtraRewardText(BaseReward);
        _adsButton.Init();
        _adsButton.Setup(Placement.Ads.RewardedWinLevelX3, success => ShowRewardedComplete(success).Forget());
        _adsButtonAnimation.ShowAsync(immediately: false).Forget();
        // A button that is still cooling down doesn't pulse, and isn't reported as an offer.
        if (_adsButton.TimeToWait > TimeSpan.Zero)
            return;
        StartX2Pulse().Forget();
        ServiceLocator.PelkoKit.TrackRewardedOffer(Placement.Ads.RewardedWinLevelX3);
    }

    public override void DeInit()
    {
        StopX2Pulse();
        // The screen stays visible for a moment after it has closed. Meanwhile, no further star may sound over the next board,
        // and the star counter must not follow the stars that a gate takes.
        Tween.EndAll(this);
        _starsCounter.Enabled = false;
        base.DeInit();
    }

    /// <summary>
    /// Enables or disables all buttons. This uses their group, so that they don't turn grey for the moment until the screen
    /// closes.
    /// </summary>
    void SetButtonsInteraction(bool interactable) => _canvasGroup.Interactable = interactable;

    void ShowReward() => _singleRewardText.Text = $"+{Meta.GoldNotCollected.Value.Grouped()}";

    void Continue() => OnContinueClick().Forget();
    void GoHome() => OnClickHome().Forget();

    async Task OnContinueClick()
    {
        await HideButtonsAndClaimReward();
        Close();
    }

    async Task OnClickHome()
    {
        await HideButtonsAndClaimReward();
        Meta.ForceShowHomeScreen = true;
        Close();
    }

    async Task HideButtonsAndClaimReward()
    {
        SetButtonsInteraction(false);
        HideAdsButton();
        await _continueButtonAnimation.HideAsync(immediately: false);
        await ClaimRewardAsync();
    }

    void HideAdsButton()
    {
        if (!_adsButtonAnimation.IsShown)
            return;
        StopX2Pulse();
        _adsButtonAnimation.HideAsync(immediately: false).Forget();
    }

    async Task ClaimRewardAsync()
    {
        ReportIncome(BaseReward);
        OnCoinParticleAttracted();
        await LetCoinsLand();
    }

    /// <summary>Waits until the coins have landed, or until the player presses anywhere.</summary>
    async Task LetCoinsLand()
    {
        var (end, press) = (Time.RealNow + TimeFlyParticles, new NextPress());
        await Wait.Until(() => Time.RealNow >= end || press.IsNow, DisableToken);
    }

    /// <summary>
    /// Gives the player the gold that was put aside, before the coins fly. The amount is cleared first, so that it is never given
    /// twice.
    /// </summary>
    void OnCoinParticleAttracted()
    {
        var reward = Meta.GoldNotCollected.Value;
        if (reward <= 0)
            return;
        Meta.GoldNotCollected.Value = 0;
        GiveWinRewardThroughPurchaseProcessor(reward);
    }

    /// <summary>Gives the player gold in the same way as the store, so that coins fly to the counter.</summary>
    static void GiveWinRewardThroughPurchaseProcessor(int rewardAmount)
    {
        if (GlobalServiceContainer.Get<GamePurchaseService>()?.PurchaseProcessor is PurchaseProcessor processor)
            processor.ProcessLocalPurchase(new() { Rewards = [new() { Type = RewardType.Coins, Amount = rewardAmount }] });
        else
            Meta.GoldAmount.Value += rewardAmount;
    }

    async Task ShowRewardedComplete(bool success)
    {
        _adsButton.DeInit();
        _adsButton.Active = false;
        if (!success)
        {
            _adsButtonAnimation.Active = false;
            return;
        }
        // The video counts as an advertisement after a level, like an interstitial.
        Meta.Ads.LastInterstitial = App.Now;
        try
        {
            await TakeExtraReward();
        }
        catch (Exception error)
        {
            Log.Error($"[WIN_SCREEN]: ShowRewardedComplete => {error}");
            SetButtonsInteraction(true);
            _continueButtonAnimation.ShowAsync(immediately: true).Forget();
        }
    }

    async Task TakeExtraReward()
    {
        SetButtonsInteraction(false);
        var (reward, total) = (BaseReward, Rewards.GetTotalWithExtraReward(BaseReward));
        ReapplyRewards(reward, total);
        StopX2Pulse();
        var isCancelled = await Wait.RealSeconds(AfterVideo, DisableToken).Quietly();
        if (isCancelled)
            return;
        await Task.WhenAll(_adsButtonAnimation.HideAsync(immediately: false), _continueButtonAnimation.HideAsync(immediately: false));
        _rewardMultiplierLabel.Label.Text = $"x{(float)total / reward:0.##}";
        _rewardMultiplierLabel.Active = reward > 0;
        ShowReward();
        _singleRewardText.Color = ColorsConfig.Instance.WinScreenAdsRewardColor.Now;
        OnCoinParticleAttracted();
        await LetCoinsLand();
        Close();
    }

    /// <summary>Adds the video's extra reward to the gold that was put aside, and reports it.</summary>
    static void ReapplyRewards(int preReward, int totalReward)
    {
        var extraReward = totalReward - preReward;
        Meta.GoldNotCollected.Value += extraReward;
        ReportIncome(extraReward);
    }

    /// <summary>Reports gold as income from a win. If the player has watched the video, this is only the extra reward.</summary>
    static void ReportIncome(int reward) => ServiceLocator.Analytics.Resource.SendSoftIncome(reward, Meta.GoldAmount.Value, IncomePlace);

    /// <summary>
    /// Makes the video button pulse. The configuration sets by how much the video multiplies the reward; it isn't always two.
    /// </summary>
    async Task StartX2Pulse()
    {
        var isCancelled = await Wait.Seconds(PulseDelay, DisableToken).Quietly();
        if (isCancelled)
            return;
        StopX2Pulse();
        _adsButtonSequence = _adsButton.Rect.PulseForAttention(0.9f, 1.05f).Pause(1)
            .Ease(Ease.OutBack).Forever()
            .LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(_adsButton, LinkKind.EndWhenDisabled);
    }

    void StopX2Pulse() => _adsButtonSequence?.End();
}
