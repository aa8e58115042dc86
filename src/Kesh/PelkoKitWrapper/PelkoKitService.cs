namespace PelkoKitWrapper;

/// <summary>
/// Forwards all calls to <see cref="PelkoKit"/>, except for purchases, which the platform's store reports itself.
/// </summary>
public sealed class PelkoKitService : IPelkoKitService
{
    /// <summary>The progress of the start from which on the services can be used.</summary>
    const float EnoughProgress = 0.75f;

    public event RewardedStateCallback? RewardedShownEvent;

    public string GetAppVersion()
    {
        var version = PelkoKit.runtimeInfo.version;
        var segment = PelkoKit.remoteConfig.runtime.segment;
        return segment == 0 ? version : $"{version}.{segment}";
    }

    public string GetIDFA() => PelkoKit.runtimeInfo.idfa;
    public bool IsPremium() => PelkoKit.isPremium();
    public void EnablePremium() => PelkoKit.enablePremium();
    public void DisablePremium() => PelkoKit.disablePremium();
    public bool IsGdprApplicable() => PelkoKit.isGdprApplicable() ?? false;
    public void RevokeGdpr() => PelkoKit.revokeGdprConsent();
    public bool IsInitialized() => PelkoKit.initializedProgress > EnoughProgress;

    public AppLanguage GetCurrentLanguage() => (AppLanguage)PelkoKit.getCurrentLanguage();
    public void OverrideSystemLanguage(AppLanguage language) => PelkoKit.overrideSystemLanguage((PelkoKitLanguage)language);
    public string GetLocalizedString(string key) => PelkoKit.getLocalizedString(key);
    public bool HasLocalizedMessage(string key) => PelkoKit.hasLocalizedMessage(key);
    public PelkoKitGameConfig GetRemoteConfig() => PelkoKit.gameConfig;
    public void OpenSupportPage() => PelkoKit.OpenSupportPage("");

    public bool IsInterstitialAvailable(string place) => PelkoKit.isInterstitialAvailable(place, countdown: 0);
    public bool IsRewardedAvailable(string place) => PelkoKit.isRewardedAvailable(place);
    public bool ShowInterstitial(string place, Action? onClose) => PelkoKit.showInterstitial(place, onClose);

    public void ShowRewarded(string place, Action<bool>? onClose)
    {
        RewardedShownEvent?.Invoke(true);
        PelkoKit.showRewarded(place, success =>
        {
            RewardedShownEvent?.Invoke(false);
            onClose?.Invoke(success);
        });
    }

    public bool ShowRateAppPopup() => PelkoKit.showRateAppPopup();
    public void ShowBanner() => PelkoKit.showBanner();
    public void HideBanner() => PelkoKit.hideBanner();
    public float GetBackgroundBannerSize() => PelkoKit.GetBackgroundBannerSize();

    public void TrackLevelStarted(string tag, int level, string extra) => PelkoKit.trackLevelStarted(tag, level, score: 0, extra);
    public void TrackLevelCompleted(string tag, int level, string extra) => PelkoKit.trackLevelCompleted(tag, level, score: 0, extra);
    public void TrackLevelFailed(string tag, int level, string extra) => PelkoKit.trackLevelFailed(tag, level, score: 0, extra);

    public void TrackChunkStarted(string name, int sequenceNumber, IReadOnlyDictionary<string, object>? customData) =>
        PelkoKit.trackChunkStarted(name, sequenceNumber, customData);

    public void TrackChunkCompleted(IReadOnlyDictionary<string, object>? customData) => PelkoKit.trackChunkCompleted(customData);
    public void TrackChunkFailed(IReadOnlyDictionary<string, object>? customData) => PelkoKit.trackChunkFailed(customData);
    public void TrackTutorialStep(string tutorialName, string stepName) => PelkoKit.trackTutorialStep(tutorialName, stepName);
    public void TrackTutorialCompleted() => PelkoKit.trackTutorialCompleted();

    public void TrackEvent(string eventName, int param1, int param2, string? param3, string? param4) =>
        PelkoKit.trackEvent(eventName, param1, param2, param3, param4);

    public void TrackTagEvent(string eventName, string tag, int param1, int param2, string? param3, string? param4) =>
        PelkoKit.trackTagEvent(eventName, tag, param1, param2, param3, param4);

    public void TrackTagEvent(string eventName, string tag, int param1, int param2, int param3, string? param4, string? param5) =>
        PelkoKit.trackTagEvent(eventName, tag, param1, param2, param3, param4, param5);

    public void TrackApplicationLoaded() => PelkoKit.trackApplicationLoaded();
    public void TrackRewardedOffer(string place) => PelkoKit.trackRewardedOffer(place, "", PKEventLimit.Enabled);
    public void TrackInterstitialOffer(string place) => PelkoKit.trackInterstitialOffer(place, "");
    public void TrackPurchase(object purchase) { }
    public void TrackScreen(string screenName) => PelkoKit.trackScreen(screenName);

    public void TrackItem(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData) =>
        PelkoKit.trackItem(item, ownedCount, source, customData);

    public void TrackItemLoss(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData) =>
        PelkoKit.trackItemLoss(item, ownedCount, source, customData);

    public void TrackSoftIncome(long amount, long total, string place, string extra) => PelkoKit.trackSoftIncome(amount, total, place, extra);
    public void TrackSoftOutcome(long amount, long total, string place, string extra) => PelkoKit.trackSoftOutcome(amount, total, place, extra);
    public void TrackHardIncome(long amount, long total, string place, string extra) => PelkoKit.trackHardIncome(amount, total, place, extra);
    public void TrackHardOutcome(long amount, long total, string place, string extra) => PelkoKit.trackHardOutcome(amount, total, place, extra);
}
