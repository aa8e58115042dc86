using Kesh.Services;

namespace PelkoKitWrapper;

/// <summary>What the game uses of the publisher's services.</summary>
public interface IPelkoKitService : IService
{
    string GetAppVersion();
    string GetIDFA();

    /// <summary>The player has bought themselves free of advertisements.</summary>
    bool IsPremium();

    void EnablePremium();
    void DisablePremium();

    /// <summary>Whether the player must be asked before anything is passed on.</summary>
    bool IsGdprApplicable();

    void RevokeGdpr();
    bool IsInitialized();

    AppLanguage GetCurrentLanguage();
    void OverrideSystemLanguage(AppLanguage language);

    /// <summary>The text of this key in the player's language; ask <see cref="HasLocalizedMessage"/> first.</summary>
    string GetLocalizedString(string key);

    bool HasLocalizedMessage(string key);
    PelkoKitGameConfig GetRemoteConfig();
    void OpenSupportPage();

    bool IsInterstitialAvailable(string place);
    bool IsRewardedAvailable(string place);

    /// <summary>False when nothing is shown; then nobody is called either.</summary>
    bool ShowInterstitial(string place, Action? onClose);

    /// <summary>Answers in any case: true when the player has earned their reward.</summary>
    void ShowRewarded(string place, Action<bool>? onClose);

    bool ShowRateAppPopup();
    void ShowBanner();
    void HideBanner();

    /// <summary>In pixels.</summary>
    float GetBackgroundBannerSize();

    event RewardedStateCallback? RewardedShownEvent;

    void TrackLevelStarted(string tag, int level, string extra);
    void TrackLevelCompleted(string tag, int level, string extra);
    void TrackLevelFailed(string tag, int level, string extra);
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

    /// <summary>The platform's store reports its purchases itself.</summary>
    void TrackPurchase(object purchase);

    void TrackScreen(string screenName);
    void TrackItem(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData);
    void TrackItemLoss(string item, int ownedCount, SourceType source, IReadOnlyDictionary<string, object>? customData);

    // The total is what the player had before.
    void TrackSoftIncome(long amount, long total, string place, string extra);
    void TrackSoftOutcome(long amount, long total, string place, string extra);
    void TrackHardIncome(long amount, long total, string place, string extra);
    void TrackHardOutcome(long amount, long total, string place, string extra);
}
