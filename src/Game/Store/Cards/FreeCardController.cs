using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Kesh.Services;
using Kesh.Store.Purchases;
using Look;
using Services;
using Tools.Common;
using UI.Components;

namespace UI.Store.Ui;

/// <summary>
/// A card for a free product. The player can claim it once, or several times for watching an advertisement each, and then has
/// to wait until its cooldown ends.
/// </summary>
[Template("Store/Cards/FreeCard.prefab")]
public sealed class FreeCardController : WideCardController
{
    const float AdsTextSize = 30, AdsHeight = 46, AdsBelow = 8;

    readonly VideoButton _button;
    readonly Text _free = new ButtonText { Key = "Store.Free" };
    readonly Label _adsText = new Heading { FontSize = AdsTextSize };
    readonly UiComponent _ads;
    readonly TimeLeftText _timerText;
    readonly RewardItemPanel _picture = new(new Icon(), countText: null);
    readonly Row _line = new();
    bool _shouldShowAds;

    public FreeCardController() : this(new(new ButtonText { Key = "Advertisement.Watch" })) { }

    FreeCardController(VideoButton button) : base(button)
    {
        _button = button;
        _timerText = new(button.TimeLeft, static time => GlobalService.Localization.GetLocalizedTimeInterval(time));
        // This text takes the place of the button's other contents if no advertisement is needed.
        _button.Ready.Object.Parent!.Add(_free.Object);
        _picture.Add(_ads = new Pill { Place = Place.Bottom(-AdsBelow, Pill.FittingWidth, AdsHeight), Children = [_adsText] });
        AddContent(_picture, _line);
    }

    /// <param name="active">Whether the cooldown is running. The first claim starts it.</param>
    /// <param name="adsLeft">The maximum number of claims, less those that were made since the cooldown started.</param>
    public override void UpdateCooldownState(bool active, TimeSpan timeLeft, int adsLeft)
    {
        var limits = SellableItem.LimitedAvailabilitySettings;
        var maxClaims = limits.AdsCountDuringCooldown;
        // The claim that started the cooldown, and those since then.
        var claimsMade = active ? 1 + (maxClaims - adsLeft) : 0;
        var claimsLeft = Math.Max(maxClaims - claimsMade, 0);
        // With a maximum of 0, the product is free, and can be claimed once before each cooldown.
        var isClaimable = !active || claimsLeft > 0;
        var needsAd = maxClaims > 0;
        _shouldShowAds = isClaimable && needsAd;
        var isAdReady = _shouldShowAds && ServiceLocator.PelkoKit.IsRewardedAvailable(limits.AdsPlacement ?? "");

        _free.Active = isClaimable && !_shouldShowAds;
        _button.Ready.Active = isAdReady;
        _button.Waiting.Active = _shouldShowAds && !isAdReady;
        _button.CoolingDown.Active = !isClaimable;
        _button.Style = _shouldShowAds ? ColorStyleType.Blue : ColorStyleType.Green;
        _button.Interactable = _free.Active || isAdReady;
        _ads.Active = needsAd;
        _adsText.Text = $"{claimsLeft}/{maxClaims}";
        _timerText.Show(timeLeft);
    }

    protected override void SetupReward(ProductRewardData[] rewards)
    {
        _picture.Init(rewards[0], ProductId);
        _line.Add(BoosterItemPanel.InLine(rewards[0], ProductId));
    }

    protected override void OnPurchaseButton()
    {
        if (!_shouldShowAds)
            Take(Placement.FreeCardIncome);
        else if (_button.Ready.Active)
            ServiceLocator.PelkoKit.ShowRewarded(SellableItem.LimitedAvailabilitySettings.AdsPlacement!, OnAdClosed);
    }

    void OnAdClosed(bool success)
    {
        if (success && !this.IsGone())
            Take(Placement.FreeCardAdIncome);
    }

    /// <summary>
    /// Claims the product and reports it with this placement. Free products are given during the call, so the placement is reset
    /// right after it.
    /// </summary>
    void Take(string placement)
    {
        Data.Purchases.CustomPurchasePlacement = placement;
        base.OnPurchaseButton();
        Data.Purchases.CustomPurchasePlacement = null;
    }
}
