using DataStorage;
using DynamicDebugMenu.Elements;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;
using Services.Ads;

namespace Services.DebugTools.Submenu;

/// <summary>
/// The menu page that switches each kind of advertisement on or off, and shows from which levels on it is enabled.
/// </summary>
public static class RewardedStateSubmenu
{
    static RewardedStateData State => Data.Meta.Ads.RewardedState;

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Rewardeds", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        AddLabel($"Purchases count: {RewardedStateService.GetPurchasesCount()}");
        AddSwitch("Interstitials Enabled", State.InterstitialsEnabled, State.IntersEnableLevel);
        AddSwitch("NoAdOffers Enabled", State.NoAdOffersEnabled);
        DDMCheckbox.Create(context, "Revive For Reward", State.ReviveForRewardEnabled.Value, static isOn =>
        {
            State.ReviveForRewardChoice = isOn;
            State.ReviveForRewardEnabled.Value = isOn;
        });
        AddSwitch("Ad Boosters Enabled", State.AdBoostersEnabled, State.AdBoostersEnableLevel);
        AddSwitch("Ad Hearts Enabled", State.AdHeartsEnabled, State.AdHeartsEnableLevel);
        AddLabel($"Interstitial Was Shown: {State.InterstitialWasShown.Value}");
        AddLabel($"Inters Enable Level: {State.IntersEnableLevel.Value}");
        AddLabel($"Ad Boosters Was Shown: {State.AdBoostersWasShown.Value}");
        AddLabel($"Ad Boosters Enable Level: {State.AdBoostersEnableLevel.Value}");
        AddLabel($"Ad Boosters Disable Till Level: {State.AdBoostersDisableLevel.Value}");
        AddLabel($"Ad Hearts Was Shown: {State.AdHeartsWasShown.Value}");
        AddLabel($"Ad Hearts Enable Level: {State.AdHeartsEnableLevel.Value}");
        AddLabel($"Ad Hearts Disable Till Level: {State.AdHeartsDisableLevel.Value}");
        DDMButton.Create(context, "Reset Rewarded State", () =>
        {
            Reset();
            context.Main.CloseMenu();
        });

        void AddLabel(string text) => DDMLabel.Create(context, text);
        // With each level, the game sets the switches again by the levels from which they are on. No player reaches the highest level
        // below Never, which itself would count as not set after a restart.
        void AddSwitch(string label, Observable<bool> value, PlayerPrefsInt? enableLevel = null) => DDMCheckbox.Create(context, label, value.Value, isOn =>
        {
            enableLevel?.Value = isOn ? 0 : RewardedConfig.InterstitialData.Never - 1;
            value.Value = isOn;
        });
    }

    /// <summary>Resets the stored levels to those of a new player, and lets the service determine them again.</summary>
    static void Reset()
    {
        foreach (var levels in new[] { State.IntersEnableLevel, State.AdBoostersEnableLevel, State.AdHeartsEnableLevel })
            levels.Value = -1;
        foreach (var levels in new[] { State.AdBoostersDisableLevel, State.AdHeartsDisableLevel })
            levels.Value = 0;
        State.ReviveForRewardChoice = null;
        foreach (var wasShown in new[] { State.InterstitialWasShown, State.AdBoostersWasShown, State.AdHeartsWasShown })
            wasShown.Value = false;
        foreach (var isOn in new[] { State.InterstitialsEnabled, State.NoAdOffersEnabled, State.AdBoostersEnabled, State.AdHeartsEnabled, State.ReviveForRewardEnabled })
            isOn.Value = true;
        if (LocalServiceContainer.Get<RewardedStateService>() is not { } service)
            return;
        service.DeInit();
        service.Init();
    }
}
