using Bots;
using Infrastructure.Purchase;
using Kesh.Services;
using PelkoEventScheduler;

namespace LavaQuestEvent;

/// <summary>Adds services to the container of the game.</summary>
public interface IServiceContainerAdapter
{
    void Register<T>(T instance) where T : class, IService;
}

/// <summary>The names of the game's events for a lost and a won level.</summary>
public sealed record GameEventsKeys(string LoseLevel, string WinLevel);

public static class LavaEventServiceInstaller
{
    public const string EVENT_TYPE_KEY = "Lava";

    public static ILavaEventsService Install(
        IServiceContainerAdapter container, EventScheduleService eventScheduleService, IBotsService botsService, TimerService timerService,
        IAnalyticsAdapter analyticsAdapter, GameEventsKeys gameEventsKeys, LavaEventConfig config)
    {
        var service = new LavaEventsService(timerService, botsService, config.Data, new(analyticsAdapter), gameEventsKeys);
        container.Register<ILavaEventsService>(service);
        eventScheduleService.RegisterEventService(EVENT_TYPE_KEY, service);
        return service;
    }
}

public static class LavaEventExtensions
{
    const string BOTS_PACK_ID_FORMAT = "lava_{0}_r{1}";

    /// <summary>Returns the id of the pack of birds that take part in a run with the player.</summary>
    public static string GetBotsPackId(string eventId, int selectedRunIndex) => string.Format(BOTS_PACK_ID_FORMAT, eventId, selectedRunIndex);

    public static string GetBotsPackId(this ILavaEventRunModelReadOnly runModel) => GetBotsPackId(runModel.EventId, runModel.SelectedRunIndex);

    /// <summary>
    /// Returns the coins in a prize, or in a share of it: the amount of its first reward, or 0 if there is none.
    /// </summary>
    public static int GetCoins(this RewardPack prize) => prize.Rewards is [var coins, ..] ? coins.Amount : 0;
}
