using DataStorage;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.Ads;

/// <summary>
/// Settles which advertisements there are on the player's level: those that come by themselves, and those that they may choose
/// to watch. Players who have bought something are spared them longer.
/// </summary>
public sealed class RewardedStateService : IService
{
    /// <summary>More make no difference, and a damaged record may tell of more than there are numbers for.</summary>
    const int MostPurchases = 1000;

    static Meta Meta => Data.Meta;
    static RewardedStateData State => Data.Meta.Ads.RewardedState;
    static RewardedConfig Config => Data.Configs.RewardedConfig;

    public void Init()
    {
        SettleStart(State.IntersEnableLevel, Config.Inters, isOnAlready: State.InterstitialWasShown.Value);
        SettleStart(State.AdBoostersEnableLevel, Config.AdBoosters);
        SettleStart(State.AdHeartsEnableLevel, Config.AdHearts);
        Meta.CurrentLevel.OnChanged += OnProgress;
        Meta.CurrentLevelRestarts.OnChanged += OnProgress;
        UpdateSwitches();
    }

    public void DeInit()
    {
        Meta.CurrentLevel.OnChanged -= OnProgress;
        Meta.CurrentLevelRestarts.OnChanged -= OnProgress;
    }

    /// <summary>A player without advertisements has paid for that, whatever is recorded.</summary>
    public static int GetPurchasesCount()
    {
        var purchases = (int)Math.Clamp(Data.Purchases.PurchaseHistory.Values.Sum(static item => (long)item.TotalCount), 0, MostPurchases);
        return purchases == 0 && ServiceLocator.PelkoKit.IsPremium() ? 1 : purchases;
    }

    /// <summary>Only once: a level that was settled stays, whatever the player buys later. A level that nobody reaches settles nothing.</summary>
    static void SettleStart(PlayerPrefsInt enableLevel, RewardedConfig.AdvertisingStart start, bool isOnAlready = false)
    {
        if (enableLevel.Value is < 0 or >= RewardedConfig.InterstitialData.Never)
            enableLevel.Value = isOnAlready ? 0 : start.StartAfterLevel + start.PurchaseDelayBeforeStart * GetPurchasesCount();
    }

    void OnProgress(int value) => UpdateSwitches();

    static void UpdateSwitches()
    {
        var level = Meta.CurrentLevel.Value;
        State.InterstitialsEnabled.Value = level >= State.IntersEnableLevel.Value;
        State.AdBoostersEnabled.Value = level >= State.AdBoostersEnableLevel.Value || level <= State.AdBoostersDisableLevel.Value;
        State.AdBoostersWasShown.Value |= State.AdBoostersEnabled.Value;
        State.AdHeartsEnabled.Value = level >= State.AdHeartsEnableLevel.Value || level <= State.AdHeartsDisableLevel.Value;
        State.AdHeartsWasShown.Value |= State.AdHeartsEnabled.Value;
        State.ReviveForRewardEnabled.Value = level >= Config.Revives.StartAfterLevel && Meta.CurrentLevelRestarts.Value >= RestartsBeforeRevive(level);
    }

    static int RestartsBeforeRevive(int level) =>
        (GetPurchasesCount() > 0 ? Config.Revives.ParsedDelaysForPayers : Config.Revives.ParsedDelaysForNonPayers)[level];
}
