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

    // The levels from which each kind is enabled; -1 if they haven't been determined yet.
    public PlayerPrefsInt IntersEnableLevel { get; } = new("RewardedState.IntersEnableLevel", -1);
    public PlayerPrefsInt AdBoostersEnableLevel { get; } = new("RewardedState.AdBoostersEnableLevel", -1);
    public PlayerPrefsInt AdHeartsEnableLevel { get; } = new("RewardedState.AdHeartsEnableLevel", -1);

    // The levels up to which boosters and hearts are enabled too. With 3 here and 10 above, they are disabled from level 4 to 9.
    // The game leaves these at 0.
    public PlayerPrefsInt AdBoostersDisableLevel { get; } = new("RewardedState.AdBoostersDisableLevel", 0);
    public PlayerPrefsInt AdHeartsDisableLevel { get; } = new("RewardedState.AdHeartsDisableLevel", 0);

    /// <summary>
    /// Whether the player has seen an interstitial. <see cref="IntersEnableLevel"/> is then determined as 0, which enables them at
    /// every level.
    /// </summary>
    public PlayerPrefsBool InterstitialWasShown { get; } = new("RewardedState.InterstitialWasShown", false);

    // Whether boosters and hearts have ever been enabled. Only the developers' menu shows it.
    public PlayerPrefsBool AdBoostersWasShown { get; } = new("RewardedState.AdBoostersWasShown", false);
    public PlayerPrefsBool AdHeartsWasShown { get; } = new("RewardedState.AdHeartsWasShown", false);
}
