using Gameplay.Configs;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>Stores how many of each booster the player has.</summary>
public sealed class Boosters
{
    public PlayerPrefsSerializableList<BoosterState> Data { get; } = new("Meta.Boosters");

    public BoosterState GetData(BoosterType boosterType)
    {
        foreach (var state in Data)
            if (state.Type == boosterType)
                return state;
        return new() { Type = boosterType };
    }

    public void AddBoosters(BoosterType boosterType, int rewardAmount) =>
        SetBoosters(boosterType, GetData(boosterType).Amount + rewardAmount);

    /// <summary>Takes one booster of this type from the player. Doesn't check whether there is one.</summary>
    public void SpendBooster(BoosterType boosterType) => SetBoosters(boosterType, GetData(boosterType).Amount - 1);

    public void SetBoosters(BoosterType boosterType, int amount)
    {
        var changed = GetData(boosterType) with { Amount = amount };
        var index = Data.FindIndex(state => state.Type == boosterType);
        if (index < 0)
            Data.Add(changed);
        else
            Data[index] = changed;
    }
}

/// <summary>How many boosters of a type the player has, and whether the player has reached the level that unlocks it.</summary>
/// <param name="Visible">Whether the booster has a button in the level, even if it is still locked.</param>
public readonly record struct BoosterState(BoosterType Type, int Amount, bool Visible, bool Unlocked, int UnlockLevel);
