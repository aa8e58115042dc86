using DataStorage;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.Ads;

/// <summary>
/// Determines which advertisements are enabled at the player's level: those that appear by themselves, and those that the player
/// can choose to watch. They start later for players who have bought something.
/// </summary>
public sealed class RewardedStateService : IService
{
    /// <summary>
    /// The largest number of purchases that is counted. The total of a damaged save file may not fit into an integer.
    /// </summary>
    const int MaxPurchases = 1000;

    static Meta Meta => Data.Meta;
    static RewardedStateData State => Data.Meta.Ads.RewardedState;
    static RewardedConfig Config => Data.Configs.RewardedConfig;

    public void Init()
    {
        InitEnableLevel(State.IntersEnableLevel, Config.Inters, wasShown: State.InterstitialWasShown.Value);
        InitEnableLevel(State.AdBoostersEnableLevel, Config.AdBoosters);
        InitEnableLevel(State.AdHeartsEnableLevel, Config.AdHearts);
        Meta.CurrentLevel.OnChanged += OnProgress;
        Meta.CurrentLevelRestarts.OnChanged += OnProgress;
        UpdateSwitches();
    }

    public void DeInit()
    {
        Meta.CurrentLevel.OnChanged -= OnProgress;
        Meta.CurrentLevelRestarts.OnChanged -= OnProgress;
    }

    /// <summary>
    /// Returns the number of purchases. It is at least 1 for a player without advertisements, even if no purchase is recorded.
    /// </summary>
    public static int GetPurchasesCount()
    {
        var purchases = (int)Math.Clamp(Data.Purchases.PurchaseHistory.Values.Sum(static item => (long)item.TotalCount), 0, MaxPurchases);
        return purchases == 0 && ServiceLocator.PelkoKit.IsPremium() ? 1 : purchases;
    }

    /// <summary>
    /// Sets the level from which a kind of advertisement is enabled, unless it has been set before. Later purchases don't change
    /// it. A level that no player can reach counts as not set.
    /// </summary>
    /// <param name="wasShown">Whether the player has already seen this kind. It is then enabled at every level.</param>
    static void InitEnableLevel(PlayerPrefsInt enableLevel, RewardedConfig.AdvertisingStart start, bool wasShown = false)
    {
        if (enableLevel.Value is < 0 or >= RewardedConfig.InterstitialData.Never)
            enableLevel.Value = wasShown ? 0 : start.StartAfterLevel + start.PurchaseDelayBeforeStart * GetPurchasesCount();
    }

    void OnProgress(int value) => UpdateSwitches();

    static void UpdateSwitches()
    {
        var level = Meta.CurrentLevel.Value;
        State.InterstitialsEnabled.Value = level >= State.IntersEnableLevel.Value;
        // Boosters and hearts are also enabled up to their disable levels, which are 0 in the game.
        State.AdBoostersEnabled.Value = level <= State.AdBoostersDisableLevel.Value || level >= State.AdBoostersEnableLevel.Value;
        State.AdBoostersWasShown.Value |= State.AdBoostersEnabled.Value;
        State.AdHeartsEnabled.Value = level <= State.AdHeartsDisableLevel.Value || level >= State.AdHeartsEnableLevel.Value;
        State.AdHeartsWasShown.Value |= State.AdHeartsEnabled.Value;
        State.ReviveForRewardEnabled.Value = State.ReviveForRewardChoice
            ?? (level >= Config.Revives.StartAfterLevel && Meta.CurrentLevelRestarts.Value >= RestartsBeforeRevive(level));
    }

    static int RestartsBeforeRevive(int level) =>
        (GetPurchasesCount() > 0 ? Config.Revives.ParsedDelaysForPayers : Config.Revives.ParsedDelaysForNonPayers)[level];
}
