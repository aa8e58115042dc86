using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Services;
using Tools.Common;

namespace UI.Popups;

/// <summary>Sells boosters of one kind, for gold or for an advertisement.</summary>
public abstract partial class BoosterOfferPopup : BaseScreen
{
    BoostersConfig.BoosterData? _boosterConfig;

    public override void Init()
    {
        _closeButton.Clicked += Close;
        _adButton.Init();
    }

    /// <summary>Whoever opens it says at once what is on offer.</summary>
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
        _goldButton.Init(config.Cost, type.ToString().ToLowerInvariant(), OnBuyButtonClick);
    }

    /// <summary>One needs no number beside its picture.</summary>
    static void ShowAmount(Label counter, int amount)
    {
        counter.Text = string.Format(BoostersCounterFormat, amount.Grouped());
        counter.Active = amount > 1;
    }

    /// <summary>Who has too little gold is in the store by now, and finds the offer when they come back.</summary>
    void OnBuyButtonClick(bool success)
    {
        if (!success)
            return;
        Data.Boosters.AddBoosters(_boosterConfig!.Type, _boosterConfig.AmountInPurchase);
        Close();
    }

    void OnAdClick(bool success)
    {
        if (success)
            Data.Boosters.AddBoosters(_boosterConfig!.Type, _boosterConfig.AmountInAdReward);
        Close();
    }
}
