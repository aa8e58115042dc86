using Kesh.Store.Purchases;

namespace PelkoEventScheduler;

/// <summary>What the scheduler and its events ask of the game.</summary>
public interface IModuleGameInterface
{
    void StartLevel(string eventId);

    /// <summary>The number of the level that the player has reached.</summary>
    int GetCurrentLevel();

    int GetCurrentPlayTime();
    void GiveReward(string productId, ProductRewardData[] rewards);
}

/// <summary>What else a game may tell its events.</summary>
public static class GlobalGameEvents
{
    public const string PopupsEnabled = "PopupsEnabled";
    public const string PopupsDisabled = "PopupsDisabled";
}
