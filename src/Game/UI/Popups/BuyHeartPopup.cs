using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Services;
using Tools.Common;

namespace UI.Popups;

/// <summary>
/// Sells a heart for gold, or gives some for watching an advertisement, and shows the time until the next free one.
/// </summary>
[Template(ScreenNames.BuyHeartPopup)]
public sealed partial class BuyHeartPopup : BaseScreen
{
    const int HeartsForGold = 1;

    static HeartsService Hearts => ServiceLocator.Hearts;
    static bool HasVideos => Data.Meta.Ads.RewardedState.AdHeartsEnabled.Value && Data.Configs.Heart.RewardHeartsCount > 0;

    public override void Init()
    {
        _closeButton.Clicked += Close;
        _adButton.Init();
        _adButton.Setup(Placement.Ads.RewardedGetHeart, OnAdClick);
        _goldAmount.Text = $"+{HeartsForGold}";
        _adAmount.Text = $"+{Data.Configs.Heart.RewardHeartsCount}";
        _goldButton.Init(Data.Configs.Heart.HeartCost, placement: "heart", OnBuyButtonClick);
        Data.Meta.HeartsAmount.OnChanged += CheckHearts;
        // Also reported if the player needs no hearts and the video is therefore hidden.
        if (HasVideos)
            ReportOffer();
        CheckHearts(Data.Meta.HeartsAmount.Value);
    }

    public override void DeInit()
    {
        base.DeInit();
        Data.Meta.HeartsAmount.OnChanged -= CheckHearts;
    }

    void CheckHearts(int hearts)
    {
        var (isInfinite, isFull) = (Hearts.IsInfinityHearts(), Hearts.IsMaxHearts());
        _currentCountText.Text = hearts.Grouped();
        _currentCountText.Active = !isInfinite;
        _picture.Picture = Pictures.Icon(isInfinite ? "heart-infinite" : "heart");
        _timer.Active = !isFull;
        _fullText.Active = isFull;
        if (isFull)
            ShowOffers(false);
        else if (isInfinite)
            // Only the offer for gold remains.
            _adOffer.Active = false;
        else
            ShowOffers(true);
    }

    void ShowOffers(bool shown)
    {
        var showsVideo = shown && HasVideos;
        if (showsVideo && !_adButton.Object.IsActiveInTree)
            ReportOffer();
        (_offers.Active, _adOffer.Active) = (shown, showsVideo);
    }

    void OnBuyButtonClick(bool success)
    {
        if (!success)
            return;
        Hearts.AddHearts(HeartsForGold);
        Close();
    }

    void OnAdClick(bool success)
    {
        if (success)
            Hearts.AddHearts(Data.Configs.Heart.RewardHeartsCount);
        Close();
    }

    static void ReportOffer() => ServiceLocator.PelkoKit.TrackRewardedOffer(Placement.Ads.RewardedGetHeart);
}
