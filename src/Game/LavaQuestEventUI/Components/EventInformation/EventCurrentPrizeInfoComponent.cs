using Engine;
using Kesh.Extensions;
using Look;

namespace Components.EventInformation.Results;

/// <summary>Shows an amount in the text on the same object.</summary>
public sealed class EventCurrentPrizeInfoComponent : Component
{
    public string RewardAmountFormat { get; init; } = "{0}";

    public void SetupReward(int reward) => Get<Text>()!.Text = string.Format(RewardAmountFormat, reward.Grouped());
}
