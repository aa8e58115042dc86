using Kesh.Services;

namespace PelkoKitWrapper;

/// <summary>
/// The publisher's services without the purchases. The banner, the reports about levels and the start use <see cref="PelkoKit"/>
/// directly, so another implementation of this interface doesn't replace all services.
/// </summary>
public interface IPelkoKitService : IService
{
    string GetAppVersion();

    /// <summary>Returns the device's identifier for advertisers.</summary>
    string GetIDFA();

    /// <summary>Whether the player has bought the removal of advertisements.</summary>
    bool IsPremium();

    void EnablePremium();
    void DisablePremium();

    /// <summary>Whether the player must consent before data is passed on.</summary>
    bool IsGdprApplicable();

    void RevokeGdpr();
    bool IsInitialized();

    AppLanguage GetCurrentLanguage();
    void OverrideSystemLanguage(AppLanguage language);

    /// <summary>Returns the text with this key in the player's language. Check <see cref="HasLocalizedMessage"/> first.</summary>
    string GetLocalizedString(string key);

    bool HasLocalizedMessage(string key);
    PelkoKitGameConfig GetRemoteConfig();
    void OpenSupportPage();

    bool IsInterstitialAvailable(string place);
    bool IsRewardedAvailable(string place);

    /// <summary>Shows an advertisement between levels. Returns false, without calling back, if there is none to show.</summary>
    bool ShowInterstitial(string place, Action? onClose);

    /// <summary>Shows a rewarded advertisement. Always calls back, with true if the player has earned the reward.</summary>
    void ShowRewarded(string place, Action<bool>? onClose);

    bool ShowRateAppPopup();
    void ShowBanner();
    void HideBanner();

    /// <summary>Returns the height that is kept free for the banner, in pixels.</summary>
    float GetBackgroundBannerSize();

    event RewardedStateCallback? RewardedShownEvent;

    void TrackLevelStarted(string tag, int level, string extra);
    void TrackLevelCompleted(string tag, int level, string extra);
    void TrackLevelFailed(string tag, int level, string extra);

    // A game can report its parts as numbered chunks. This game isn't divided into any.
    void TrackChunkStarted(string name, int sequenceNumber, IReadOnlyDictionary<string, object>? customData);
    void TrackChunkCompleted(IReadOnlyDictionary<string, object>? customData);
    void TrackChunkFailed(IReadOnlyDictionary<string, object>? customData);

    void TrackTutorialStep(string tutorialName, string stepName);
    void TrackTutorialCompleted();
    void TrackEvent(string eventName, int param1, int param2, string? param3, string? param4);
    void TrackTagEvent(string eventName, string tag, int param1, int param2, string? param3, string? param4);
    void TrackTagEvent(string eventName, string tag, int param1, int param2, int param3, string? param4, string? param5);
    void TrackApplicationLoaded();
    void TrackRewardedOffer(string place);
    void TrackInterstitialOffer(string place);

    /// <summary>Does nothing, as the platform's store reports purchases itself.</summary>
    void TrackPurchase(object purchase);

    void TrackScreen(string screenName);
    void TrackItem(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData);
    void TrackItemLoss(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData);

    // Soft currency is earned in the game, hard currency is bought. The total is the player's amount before the change.
    void TrackSoftIncome(long amount, long total, string place, string extra);
    void TrackSoftOutcome(long amount, long total, string place, string extra);
    void TrackHardIncome(long amount, long total, string place, string extra);
    void TrackHardOutcome(long amount, long total, string place, string extra);
}
