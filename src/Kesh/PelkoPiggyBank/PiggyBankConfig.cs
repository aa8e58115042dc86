using Engine;
using Kesh.Configs;

namespace PelkoPiggyBank;

/// <summary>The settings of the piggy bank, which fills with each won level until the player breaks it.</summary>
public sealed class PiggyBankConfig : ConfigWithJson<PiggyBankConfig.Data>
{
    /// <summary>Whether there is a piggy bank. Developers can change this while the game runs.</summary>
    public bool Enabled
    {
        get => Config.Enabled;
        set => Config.Enabled = value;
    }

    /// <summary>The first level whose win adds to the piggy bank.</summary>
    public int UnlockLevel => Config.UnlockLevel;

    public bool UseMultiplier => Config.UseMultiplier;
    public float RewardValue => Config.RewardValue;
    public Stage CurrentInterval => Config.Interval;
    public string ProductID => Config.ProductID;

    public sealed record Data
    {
        public bool Enabled { get; set; } = true;
        public int UnlockLevel { get; init; } = 1;

        /// <summary>Whether <see cref="RewardValue"/> is a factor for the level's gold instead of an amount.</summary>
        public bool UseMultiplier { get; init; }

        [Limits(0)] public float RewardValue { get; init; }
        public Stage Interval { get; init; } = new();

        /// <summary>The product that breaks the piggy bank.</summary>
        [RefersTo("product with the reward PiggyBank")] public string ProductID { get; init; } = "piggy_bank_product";
    }

    public sealed record Stage
    {
        /// <summary>The amount from which on the piggy bank can be broken. 0 counts as 1, so that an empty one is never sold.</summary>
        [Limits(0)] public int Min { get; init => field = Math.Max(value, 1); } = 2500;

        /// <summary>The highest amount in the piggy bank. It is never below <see cref="Min"/>, so that a full one can be broken.</summary>
        [Limits(1)] public int Max { get => Math.Max(field, Min); init; } = 3500;
    }
}
