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

    /// <summary>The developer's choice for <see cref="ReviveForRewardEnabled"/> in all levels; null if the configuration decides.</summary>
    public bool? ReviveForRewardChoice { get; set; }

    /// <summary>The first level with interstitials; -1 if it hasn't been determined yet.</summary>
    public PlayerPrefsInt IntersEnableLevel { get; } = new("RewardedState.IntersEnableLevel", -1);

    /// <summary>
    /// Whether the player has seen an interstitial. <see cref="IntersEnableLevel"/> is then determined as 0, which enables them at
    /// every level.
    /// </summary>
    public PlayerPrefsBool InterstitialWasShown { get; } = new("RewardedState.InterstitialWasShown", false);

    // Boosters and hearts for watching an advertisement are disabled after the disable level, and enabled again at the enable level.
    // With 3 and 10, they are disabled in the levels 4 to 9. An enable level of -1 hasn't been determined yet.
    public PlayerPrefsInt AdBoostersDisableLevel { get; } = new("RewardedState.AdBoostersDisableLevel", 0);
    public PlayerPrefsInt AdBoostersEnableLevel { get; } = new("RewardedState.AdBoostersEnableLevel", -1);
    public PlayerPrefsInt AdHeartsDisableLevel { get; } = new("RewardedState.AdHeartsDisableLevel", 0);
    public PlayerPrefsInt AdHeartsEnableLevel { get; } = new("RewardedState.AdHeartsEnableLevel", -1);

    // Whether boosters and hearts have ever been enabled. The developers' menu shows it.
    public PlayerPrefsBool AdBoostersWasShown { get; } = new("RewardedState.AdBoostersWasShown", false);
    public PlayerPrefsBool AdHeartsWasShown { get; } = new("RewardedState.AdHeartsWasShown", false);
}
