using DataStorage;
using DynamicDebugMenu.Elements;
using Engine.Interface;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Extensions;
using Kesh.Services;
using PelkoPiggyBank;

namespace Services.DebugTools.Submenu;

/// <summary>The menu page that sets the player's gold, hearts, boosters and remaining time.</summary>
public static class ConsumablesSubmenu
{
    const string AnalyticsPlacement = "debug";

    static readonly BoosterType[] Boosters = [BoosterType.Hint, BoosterType.Guidelines, BoosterType.Hammer, BoosterType.Magnet];

    static BaseLoseCondition? Countdown => LocalServiceContainer.Get<LoseConditionsController>()?.GetCondition(LoseConditionType.Time);

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Consumables", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        var hearts = ServiceLocator.Hearts;
        DDMLabel.Create(context, "Resources");
        DDMInputButton.Create(context, "Gold", "Set", Data.Meta.GoldAmount.Value, SetGold);
        var piggyBank = GlobalServiceContainer.Get<PiggyBankService>()!;
        DDMInputButton.Create(context, "Piggy Bank Value", "Set", piggyBank.AccumulatedReward, amount => SetPiggyBank(piggyBank, amount));
        DDMButton.Create(context, "Piggy Bank ON/OFF", () => piggyBank.SetState(!piggyBank.Config.Enabled));
        DDMInputButton.Create(context, "Hearts", "Set", Data.Meta.HeartsAmount.Value, static amount => Data.Meta.HeartsAmount.Value = amount);
        DDMInputButton.Create(context, "InfinityHeartTime", "Add", ContentType.Text, hearts.InfinityHeartsTimeLeft().ToConfigString(),
            text => hearts.AddInfinityHeartsDuration(text.FromConfigString()));
        DDMInputButton.Create(context, "Time", "Set", ContentType.Text, TimeSpan.FromSeconds(Countdown?.Value ?? 0).ToConfigString(), SetTime)
            .UseWhile(static () => Countdown != null);
        DDMLabel.Create(context, "Boosters");
        foreach (var type in Boosters)
            if (Data.Boosters.Data.Any(state => state.Type == type))
                DDMInputButton.Create(context, $"{type}", "Set", Data.Boosters.GetData(type).Amount, amount => Data.Boosters.SetBoosters(type, amount));
    }

    static void SetGold(int amount)
    {
        var before = Data.Meta.GoldAmount.Value;
        if (amount < before)
            ServiceLocator.Analytics.Resource.SendSoftOutcome(before - amount, before, AnalyticsPlacement);
        else
            ServiceLocator.Analytics.Resource.SendSoftIncome(amount - before, before, AnalyticsPlacement);
        Data.Meta.GoldAmount.Value = amount;
    }

    static void SetPiggyBank(PiggyBankService piggyBank, int amount)
    {
        var before = piggyBank.AccumulatedReward;
        piggyBank.ForceSetRewardValue(amount);
        var change = piggyBank.AccumulatedReward - before;
        var analytics = GlobalServiceContainer.Get<PiggyBankAnalytics>()!;
        if (change <= 0)
            analytics.SendOutcome(-change, before, AnalyticsPlacement);
        else
            analytics.SendIncome(change, before, AnalyticsPlacement);
    }

    static void SetTime(string text)
    {
        // `SetupValue` reads the time from the saved data.
        Data.Meta.RemainingLevelValue.Value = (int)text.FromConfigString().TotalSeconds;
        Countdown?.SetupValue();
    }
}
