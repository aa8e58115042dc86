using Kesh.Infrastructure.Tools;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>Holds which kinds of advertisements are enabled, and the stored level numbers that decide it.</summary>
public sealed class RewardedStateData
{
    public Observable<bool> InterstitialsEnabled { get; } = new(true);
    public Observable<bool> NoAdOffersEnabled { get; } = new(true);
    public Observable<bool> AdBoostersEnabled { get; } = new(true);
    public Observable<bool> AdHeartsEnabled { get; } = new(true);
    public Observable<bool> ReviveForRewardEnabled { get; } = new(true);

    // A kind is enabled from its "enable" level on; -1 means that this level hasn't been determined yet. Boosters and hearts are
    // also enabled up to their "disable" level, despite its name. The game itself leaves it at 0, which has no effect.
    // "WasShown" means that the player has seen an interstitial, or that boosters or hearts have been enabled before.
    public PlayerPrefsBool InterstitialWasShown { get; } = new("RewardedState.InterstitialWasShown", false);
    public PlayerPrefsInt IntersEnableLevel { get; } = new("RewardedState.IntersEnableLevel", -1);
    public PlayerPrefsBool AdBoostersWasShown { get; } = new("RewardedState.AdBoostersWasShown", false);
    public PlayerPrefsInt AdBoostersDisableLevel { get; } = new("RewardedState.AdBoostersDisableLevel", 0);
    public PlayerPrefsInt AdBoostersEnableLevel { get; } = new("RewardedState.AdBoostersEnableLevel", -1);
    public PlayerPrefsBool AdHeartsWasShown { get; } = new("RewardedState.AdHeartsWasShown", false);
    public PlayerPrefsInt AdHeartsDisableLevel { get; } = new("RewardedState.AdHeartsDisableLevel", 0);
    public PlayerPrefsInt AdHeartsEnableLevel { get; } = new("RewardedState.AdHeartsEnableLevel", -1);
}
