using Kesh.Store.Purchases;

namespace PelkoEventScheduler;

/// <summary>The functions of the game that the scheduler and its events use.</summary>
public interface IModuleGameInterface
{
    void StartLevel(string eventId);

    /// <summary>The number of the level that the player has reached.</summary>
    int GetCurrentLevel();

    /// <summary>Reserved for the time that the player has played. The scheduler doesn't use it, so a game can return 0.</summary>
    int GetCurrentPlayTime();
    void GiveReward(string productId, ProductRewardData[] rewards);
}

/// <summary>
/// The names of further game events for <see cref="IEventService.HandleGameEvent"/>, which this game doesn't raise: its events
/// need only "Win" and "Lose".
/// </summary>
public static class GlobalGameEvents
{
    public const string PopupsEnabled = "PopupsEnabled";
    public const string PopupsDisabled = "PopupsDisabled";
}
