using DataStorage;
using DynamicDebugMenu.Elements;
using Kesh.Infrastructure.Tools;
using Kesh.Services;
using Services.Ads;

namespace Services.DebugTools.Submenu;

/// <summary>Which advertisements the player may be shown, and from which levels on.</summary>
public static class RewardedStateSubmenu
{
    static RewardedStateData State => Data.Meta.Ads.RewardedState;

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Rewardeds", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        var state = State;
        AddLabel($"Purchases count: {RewardedStateService.GetPurchasesCount()}");
        AddSwitch("Interstitials Enabled", state.InterstitialsEnabled);
        AddSwitch("NoAdOffers Enabled", state.NoAdOffersEnabled);
        AddSwitch("Revive For Reward", state.ReviveForRewardEnabled);
        AddSwitch("Ad Boosters Enabled", state.AdBoostersEnabled);
        AddSwitch("Ad Hearts Enabled", state.AdHeartsEnabled);
        AddLabel($"Interstitial Was Shown: {state.InterstitialWasShown.Value}");
        AddLabel($"Inters Enable Level: {state.IntersEnableLevel.Value}");
        AddLabel($"Ad Boosters Was Shown: {state.AdBoostersWasShown.Value}");
        AddLabel($"Ad Boosters Enable Level: {state.AdBoostersEnableLevel.Value}");
        AddLabel($"Ad Boosters Disable Till Level: {state.AdBoostersDisableLevel.Value}");
        AddLabel($"Ad Hearts Was Shown: {state.AdHeartsWasShown.Value}");
        AddLabel($"Ad Hearts Enable Level: {state.AdHeartsEnableLevel.Value}");
        AddLabel($"Ad Hearts Disable Till Level: {state.AdHeartsDisableLevel.Value}");
        DDMButton.Create(context, "Reset Rewarded State", () =>
        {
            Reset();
            context.Main.CloseMenu();
        });

        void AddLabel(string text) => DDMLabel.Create(context, text);
        void AddSwitch(string label, Observable<bool> value) => DDMCheckbox.Create(context, label, value.Value, isOn => value.Value = isOn);
    }

    /// <summary>As for a new player; then the service settles the levels once more.</summary>
    static void Reset()
    {
        var state = State;
        foreach (var levels in new[] { state.IntersEnableLevel, state.AdBoostersEnableLevel, state.AdHeartsEnableLevel })
            levels.Value = -1;
        foreach (var levels in new[] { state.AdBoostersDisableLevel, state.AdHeartsDisableLevel })
            levels.Value = 0;
        foreach (var wasShown in new[] { state.InterstitialWasShown, state.AdBoostersWasShown, state.AdHeartsWasShown })
            wasShown.Value = false;
        foreach (var isOn in new[] { state.InterstitialsEnabled, state.NoAdOffersEnabled, state.AdBoostersEnabled, state.AdHeartsEnabled, state.ReviveForRewardEnabled })
            isOn.Value = true;
        if (LocalServiceContainer.Get<RewardedStateService>() is not { } service)
            return;
        service.DeInit();
        service.Init();
    }
}
