using Engine;
using Kesh.Extensions;

namespace Gameplay.Configs;

/// <summary>The extra gold that the win screen offers for watching an advertisement.</summary>
public readonly record struct ExtraRewardData
{
    /// <summary>Whether the button shows the extra as a multiplier ("x2") instead of an amount ("+50").</summary>
    public bool DisplayMultiplier { get; init; }

    public ExtraRewardType CountingType { get; init; }

    /// <summary>Whether <see cref="RewardValue"/> is a multiple of the level's gold instead of an amount.</summary>
    public bool UseMultiplier { get; init; }

    [Limits(0)] public float RewardValue { get; init; }

    /// <summary>Returns the extra gold, where half a coin is rounded to the even neighbour.</summary>
    public int CountUpExtraReward(int reward) => (int)MathF.Round(UseMultiplier ? RewardValue * reward : RewardValue, MidpointRounding.ToEven);

    public int CountUpTotalReward(int reward) => CountingType switch
    {
        ExtraRewardType.Additional => reward + CountUpExtraReward(reward),
        ExtraRewardType.Override => CountUpExtraReward(reward),
        _ => reward,
    };

    /// <summary>Returns the button's text: the configured multiplier, the one that results from an amount, or the amount.</summary>
    public string GetExtraRewardText(int reward)
    {
        if (DisplayMultiplier && UseMultiplier)
            return $"x{RewardValue}";
        // A level without gold has no multiplier: it would be a division by zero.
        return DisplayMultiplier && reward != 0 ? $"x{(float)CountUpTotalReward(reward) / reward:0.##}" : $"+{CountUpExtraReward(reward).Grouped()}";
    }
}

/// <summary>Whether the extra gold is added to the level's gold or replaces it.</summary>
public enum ExtraRewardType { Additional, Override }
