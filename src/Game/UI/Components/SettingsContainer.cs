using DataStorage;
using Kesh.Store.Purchases;
using Services;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>The switches for the player's settings. Each change is applied at once.</summary>
public sealed partial class SettingsContainer : UIElement
{
    /// <summary>Returns whether the player has removed the advertisements or can't be offered to remove them.</summary>
    public static bool IsAdsDisabled() =>
        !Data.Meta.Ads.RewardedState.NoAdOffersEnabled.Value || ServiceLocator.PelkoKit.IsPremium();

    public void Init()
    {
        _savedSettings.ForEach(static setting => setting.Init());
        _removeAdsToggle.OnChangedValue += OnRemoveAdsChanged;
        UpdateRemoveAds();
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent += OnPurchaseComplete;
    }

    public void DeInit()
    {
        _savedSettings.ForEach(static setting => setting.DeInit());
        _removeAdsToggle.OnChangedValue -= OnRemoveAdsChanged;
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent -= OnPurchaseComplete;
    }

    protected override Task BeforeShowAsync(CancellationToken cancellationToken)
    {
        _savedSettings.ForEach(static setting => setting.UpdateToggle());
        UpdateRemoveAds();
        return Task.CompletedTask;
    }

    /// <summary>Opens the offer to remove advertisements. The switch itself changes only after the purchase.</summary>
    void OnRemoveAdsChanged(bool value)
    {
        UpdateRemoveAds();
        if (!IsAdsDisabled())
            ServiceLocator.UI.Show(ScreenNames.NoAdsOffer);
    }

    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status) => UpdateRemoveAds();

    void UpdateRemoveAds()
    {
        _removeAdsToggle.SetValue(IsAdsDisabled(), triggerCallback: false);
        _removeAdsName.Key = IsAdsDisabled() ? "Settings.NoAds" : "Settings.RemoveAds";
    }
}
