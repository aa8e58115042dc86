using Engine;
using Kesh.Extensions;

namespace Gameplay.Configs;

/// <summary>What the win screen adds to a level's gold for watching an advertisement.</summary>
public readonly record struct ExtraRewardData
{
    /// <summary>The button says how many times the gold becomes more, not by how much.</summary>
    public bool DisplayMultiplier { get; init; }

    public ExtraRewardType CountingType { get; init; }

    /// <summary><see cref="RewardValue"/> is a multiple of the level's gold, not an amount.</summary>
    public bool UseMultiplier { get; init; }

    [Limits(0)] public float RewardValue { get; init; }

    /// <summary>Half a coin goes to the even neighbour.</summary>
    public int CountUpExtraReward(int reward) => (int)MathF.Round(UseMultiplier ? RewardValue * reward : RewardValue, MidpointRounding.ToEven);

    public int CountUpTotalReward(int reward) => CountingType switch
    {
        ExtraRewardType.Additional => reward + CountUpExtraReward(reward),
        ExtraRewardType.Override => CountUpExtraReward(reward),
        _ => reward,
    };

    public string GetExtraRewardText(int reward)
    {
        if (DisplayMultiplier && UseMultiplier)
            return $"x{RewardValue}";
        // Nothing is no multiple of anything.
        return DisplayMultiplier && reward != 0 ? $"x{(float)CountUpTotalReward(reward) / reward}" : $"+{CountUpExtraReward(reward).Grouped()}";
    }
}

/// <summary>Whether the extra comes on top of the level's gold or in its place.</summary>
public enum ExtraRewardType { Additional, Override }
