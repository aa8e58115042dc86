using Kesh.Services;

namespace PelkoPiggyBank;

/// <summary>Puts some gold aside for each won level, until the player breaks the bank. It takes nothing yet.</summary>
public sealed class PiggyBankService : IService
{
    /// <summary>Gives what was put aside for a level with this reward.</summary>
    public int AddReward(int referenceReward) => 0;

    /// <summary>The player has paid for breaking it, and gets what is inside.</summary>
    public void OnPurchased() { }
}

/// <summary>Reports on the piggy bank. While that is empty, there is nothing to report.</summary>
public sealed class PiggyBankAnalytics : IService
{
}

public static class PiggyBankExtensions
{
    /// <inheritdoc cref="PiggyBankService.AddReward"/>
    public static int AddRewardIfEnabled(this PiggyBankService? piggyBank, int referenceReward) => piggyBank?.AddReward(referenceReward) ?? 0;
}
