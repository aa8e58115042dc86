using Engine;
using Kesh.Services;

namespace PelkoKitWrapper;

/// <summary>
/// Replaces the publisher's services in games without them: simulates advertisements, returns the keys of texts, and reports
/// nothing. This game uses <see cref="PelkoKitService"/>.
/// </summary>
public sealed class EmptyPelkoKitService : IPelkoKitService
{
    const float AdvertisementSeconds = 0.5f, PreparationSeconds = 2, BannerHeight = 100;

    /// <summary>Whether an advertisement with a reward is being prepared.</summary>
    bool _waitForRewardedAction;

    /// <summary>Whether an advertisement with a reward is ready to be shown.</summary>
    bool _waitForRewardedActionFinished;

    public event RewardedStateCallback? RewardedShownEvent;

    public string GetAppVersion() => "";
    public string GetIDFA() => PelkoKit.NoIdentifier;
    public bool IsPremium() => false;
    public void EnablePremium() { }
    public void DisablePremium() { }
    public bool IsGdprApplicable() => false;
    public void RevokeGdpr() { }
    public bool IsInitialized() => true;

    public AppLanguage GetCurrentLanguage() => (AppLanguage)App.Current.Store.GetInt(PelkoKit.LanguageKey, (int)AppLanguage.English);
    public void OverrideSystemLanguage(AppLanguage language) => App.Current.Store.SetInt(PelkoKit.LanguageKey, (int)language);
    public string GetLocalizedString(string key) => key;
    public bool HasLocalizedMessage(string key) => false;
    public PelkoKitGameConfig GetRemoteConfig() => new();
    public void OpenSupportPage() { }

    public bool IsInterstitialAvailable(string place) => true;

    /// <summary>Returns false at first: the first call starts the preparation of an advertisement.</summary>
    public bool IsRewardedAvailable(string place)
    {
        if (_waitForRewardedAction || _waitForRewardedActionFinished)
            return _waitForRewardedActionFinished;
        _waitForRewardedAction = true;
        GlobalService.Timer.Delay.AddListener(() =>
        {
            _waitForRewardedAction = false;
            _waitForRewardedActionFinished = true;
        }, PreparationSeconds);
        return false;
    }

    public bool ShowInterstitial(string place, Action? onClose)
    {
        GlobalService.Timer.Delay.AddListener(() => onClose?.Invoke(), AdvertisementSeconds);
        return true;
    }

    public void ShowRewarded(string place, Action<bool>? onClose)
    {
        RewardedShownEvent?.Invoke(true);
        _waitForRewardedActionFinished = false;
        GlobalService.Timer.Delay.AddListener(() =>
        {
            onClose?.Invoke(true);
            RewardedShownEvent?.Invoke(false);
        }, AdvertisementSeconds);
    }

    public bool ShowRateAppPopup() => true;
    public void ShowBanner() { }
    public void HideBanner() { }
    public float GetBackgroundBannerSize() => BannerHeight;

    public void TrackLevelStarted(string tag, int level, string extra) { }
    public void TrackLevelCompleted(string tag, int level, string extra) { }
    public void TrackLevelFailed(string tag, int level, string extra) { }
    public void TrackChunkStarted(string name, int sequenceNumber, IReadOnlyDictionary<string, object>? customData) { }
    public void TrackChunkCompleted(IReadOnlyDictionary<string, object>? customData) { }
    public void TrackChunkFailed(IReadOnlyDictionary<string, object>? customData) { }
    public void TrackTutorialStep(string tutorialName, string stepName) { }
    public void TrackTutorialCompleted() { }
    public void TrackEvent(string eventName, int param1, int param2, string? param3, string? param4) { }
    public void TrackTagEvent(string eventName, string tag, int param1, int param2, string? param3, string? param4) { }
    public void TrackTagEvent(string eventName, string tag, int param1, int param2, int param3, string? param4, string? param5) { }
    public void TrackApplicationLoaded() { }
    public void TrackRewardedOffer(string place) { }
    public void TrackInterstitialOffer(string place) { }
    public void TrackPurchase(object purchase) { }
    public void TrackScreen(string screenName) { }
    public void TrackItem(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData) { }
    public void TrackItemLoss(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData) { }
    public void TrackSoftIncome(long amount, long total, string place, string extra) { }
    public void TrackSoftOutcome(long amount, long total, string place, string extra) { }
    public void TrackHardIncome(long amount, long total, string place, string extra) { }
    public void TrackHardOutcome(long amount, long total, string place, string extra) { }
}
