using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Services;
using Tools.Common;

namespace UI.Popups;

/// <summary>Sells boosters of one kind, for gold or for watching an advertisement.</summary>
public abstract partial class BoosterOfferPopup : BaseScreen
{
    BoostersConfig.BoosterData? _boosterConfig;

    public override void Init()
    {
        _closeButton.Clicked += Close;
        _adButton.Init();
    }

    /// <summary>Shows the offer for a booster. Call this right after the popup has opened.</summary>
    public virtual void Setup(BoosterType type)
    {
        var config = _boosterConfig = Data.Configs.Boosters.GetBoosterConfig(type);
        var visualData = Data.Configs.Visual.GetItemVisualData(type)!;
        _title.Key = visualData.Name;
        _iconImage.Picture = _adIconImage.Picture = visualData.Sprite;
        ShowAmount(_boostersCounter, config.AmountInPurchase);
        ShowAmount(_adBoostersCounter, config.AmountInAdReward);

        var placement = Placement.Ads.GetBoosterRewardeds.GetValueOrDefault(type, "");
        _adButton.Setup(placement, OnAdClick);
        _adOffer.Active = Data.Meta.Ads.RewardedState.AdBoostersEnabled.Value;
        if (_adOffer.Active)
            ServiceLocator.PelkoKit.TrackRewardedOffer(placement);
        _goldButton.Init(config.Cost, placement: type.ToString().ToLowerInvariant(), OnBuyButtonClick);
    }

    /// <summary>Shows the amount beside the icon; hidden for a single booster.</summary>
    static void ShowAmount(Label counter, int amount)
    {
        counter.Text = string.Format(BoostersCounterFormat, amount.Grouped());
        counter.Active = amount > 1;
    }

    /// <summary>
    /// Adds the boosters and closes the popup after the payment. If the player has too little gold, the store opens, and the
    /// popup stays open behind it.
    /// </summary>
    void OnBuyButtonClick(bool success)
    {
        if (!success)
            return;
        Data.Boosters.AddBoosters(_boosterConfig!.Type, _boosterConfig.AmountInPurchase);
        Close();
    }

    /// <summary>Closes the popup after the advertisement, even if the player hasn't watched it to the end.</summary>
    void OnAdClick(bool success)
    {
        if (success)
            Data.Boosters.AddBoosters(_boosterConfig!.Type, _boosterConfig.AmountInAdReward);
        Close();
    }
}
