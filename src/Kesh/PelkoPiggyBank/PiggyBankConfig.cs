using Engine;
using Kesh.Configs;

namespace PelkoPiggyBank;

/// <summary>How the piggy bank fills with each won level, and what breaks it.</summary>
public sealed class PiggyBankConfig : ConfigWithJson<PiggyBankConfig.Data>
{
    /// <summary>Developers may switch it while the game runs.</summary>
    public bool Enabled
    {
        get => Config.Enabled;
        set => Config.Enabled = value;
    }

    /// <summary>The first level whose win puts something aside.</summary>
    public int UnlockLevel => Config.UnlockLevel;

    public bool UseMultiplier => Config.UseMultiplier;
    public float RewardValue => Config.RewardValue;
    public Stage CurrentInterval => Config.Interval;
    public string ProductID => Config.ProductID;

    public sealed record Data
    {
        public bool Enabled { get; set; } = true;
        public int UnlockLevel { get; init; } = 1;

        /// <summary><see cref="RewardValue"/> is a multiple of the level's gold, not an amount.</summary>
        public bool UseMultiplier { get; init; }

        [Limits(0)] public float RewardValue { get; init; }
        public Stage Interval { get; init; } = new();

        /// <summary>The product that breaks the bank.</summary>
        [Names("product")] public string ProductID { get; init; } = "piggy_bank_product";
    }

    public sealed record Stage
    {
        /// <summary>From this amount on the bank can be broken.</summary>
        [Limits(0)] public int Min { get; init; } = 2500;

        /// <summary>More than this doesn't fit in.</summary>
        [Limits(1)] public int Max { get; init; } = 3500;
    }
}
