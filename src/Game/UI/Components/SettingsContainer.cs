using DataStorage;
using Kesh.Store.Purchases;
using Services;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>What the player can set. It holds as soon as they touch it.</summary>
public sealed partial class SettingsContainer : UIElement
{
    /// <summary>On as long as there are no advertisements; without them there is nothing to switch.</summary>
    public static bool IsAdsDisabled() =>
        !Data.Meta.Ads.RewardedState.NoAdOffersEnabled.Value || ServiceLocator.PelkoKit.IsPremium();

    public void Init()
    {
        _soundToggle.OnChangedValue += OnSoundChanged;
        _musicToggle.OnChangedValue += OnMusicChanged;
        _hapticToggle.OnChangedValue += OnHapticChanged;
        _removeAdsToggle.OnChangedValue += OnRemoveAdsChanged;
        UpdateRemoveAds();
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent += OnPurchaseComplete;
    }

    public void DeInit()
    {
        _soundToggle.OnChangedValue -= OnSoundChanged;
        _musicToggle.OnChangedValue -= OnMusicChanged;
        _hapticToggle.OnChangedValue -= OnHapticChanged;
        _removeAdsToggle.OnChangedValue -= OnRemoveAdsChanged;
        ServiceLocator.PurchaseService.OnPurchaseCompleteEvent -= OnPurchaseComplete;
    }

    protected override Task BeforeShowAsync(CancellationToken cancellationToken)
    {
        _soundToggle.SetValue(Data.Settings.SoundEnabled.Value, triggerCallback: false);
        _musicToggle.SetValue(Data.Settings.MusicEnabled.Value, triggerCallback: false);
        _hapticToggle.SetValue(Data.Settings.HapticEnabled.Value, triggerCallback: false);
        UpdateRemoveAds();
        return Task.CompletedTask;
    }

    void OnSoundChanged(bool value)
    {
        Data.Settings.SoundEnabled.Value = value;
        ServiceLocator.AudioService.EnableSounds(value);
    }

    void OnMusicChanged(bool value)
    {
        Data.Settings.MusicEnabled.Value = value;
        ServiceLocator.AudioService.EnableMusic(value);
    }

    void OnHapticChanged(bool value)
    {
        Data.Settings.HapticEnabled.Value = value;
        ServiceLocator.HapticService.EnableHaptic(value);
    }

    /// <summary>The switch moves when the player has bought it, not when they ask for it.</summary>
    void OnRemoveAdsChanged(bool value)
    {
        UpdateRemoveAds();
        if (!IsAdsDisabled())
            ServiceLocator.UI.Show(ScreenNames.NoAdsOffer);
    }

    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status) => UpdateRemoveAds();

    void UpdateRemoveAds() => _removeAdsToggle.SetValue(IsAdsDisabled(), triggerCallback: false);
}
