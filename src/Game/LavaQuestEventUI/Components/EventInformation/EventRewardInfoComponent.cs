using Engine;
using Engine.Tweens;
using Infrastructure.Purchase;
using Kesh.Extensions;
using LavaQuestEvent;
using Look;
using Services;

namespace LavaQuestEventUI.Components.EventInformation.Results;

/// <summary>Shows whether the run was won, and the share of the prize for each remaining bird.</summary>
public sealed class EventRewardInfoComponent : Component
{
    public required Text Title { get; init; }
    public required Text RewardAmount { get; init; }
    public string PositiveTitleLocaleKey { get; init; } = "Lava.Won";
    public string NegativeTitleLocaleKey { get; init; } = "Lava.Lost";
    public string RewardAmountFormat { get; init; } = "{0}";

    /// <summary>The time in which the amount counts up, in seconds; 0 to show it at once.</summary>
    public float CountingSeconds { get; init; }

    public void Init()
    {
        SetupTitle(ServiceLocator.LavaEventUI.GetRunViewModel(forceUpdate: false).IsWin());
        SetupReward(ServiceLocator.LavaEvents.GetFinishRewardForCurrentRun());
    }

    public void SetupTitle(bool isWin) => Title.Key = isWin ? PositiveTitleLocaleKey : NegativeTitleLocaleKey;

    public void SetupReward(RewardPack reward)
    {
        var amount = reward.GetCoins();
        if (CountingSeconds > 0)
            Tween.Int(0, amount, CountingSeconds, count => Show(count, amount)).LinkTo(this);
        else
            Show(amount, amount);
    }

    void Show(int count, int amount)
    {
        RewardAmount.EqualWidthDigits = count < amount;
        RewardAmount.Text = string.Format(RewardAmountFormat, count.Grouped());
    }
}
