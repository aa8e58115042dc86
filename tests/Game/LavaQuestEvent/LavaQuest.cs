using DataStorage;
using Kesh.Services;
using LavaQuestEvent;
using LavaQuestEventUI;
using PelkoEventScheduler;
using Services;

namespace GameTests.LavaQuestEvent;

/// <summary>Controls the player's lava quest through the game's own services.</summary>
static class LavaQuest
{
    public const string Id = "lava_quest";

    public static ILavaEventsService Service => GlobalServiceContainer.Get<ILavaEventsService>()!;
    public static ILavaEventUIHelper Helper => GlobalServiceContainer.Get<ILavaEventUIHelper>()!;
    public static EventScheduleService Scheduler => GlobalServiceContainer.Get<EventScheduleService>()!;
    public static ILavaEventRunModelReadOnly Run => Service.RunModel!;

    /// <summary>Configures the quest with a prize of 100 coins, and starts its services anew.</summary>
    /// <param name="runs">The number of runs, which are all the same.</param>
    public static void Configure(int bots, string steps, int runs = 1, int loopStart = 0)
    {
        var run = $$"""{"BotsAmount": {{bots}}, "RewardPack": {"Rewards": [{"Type": "Coins", "Amount": 100}]}, "_steps": [{{steps}}]}""";
        Data.Configs.LavaEventConfig.InitWithRemote($$"""
            {"_eventsList": [{"Id": "{{Id}}", "AttemptRunMaxDuration": "1d", "RunConfigsLoopStartIndex": {{loopStart}},
                "RunConfigs": [{{string.Join(',', Enumerable.Repeat(run, runs))}}]}]}
            """);
        ServicesBootstrapper.RegisterEvents(new());
    }

    /// <param name="days">The time until the event ends, and with it the quest.</param>
    public static void Invite(double days = 2) => Scheduler.StartEvent(Scheduler.Config.Events[0], TimeSpan.FromDays(days));

    /// <summary>Invites the player, who knows the rules and accepts.</summary>
    /// <inheritdoc cref="Invite" path="/param"/>
    public static void Begin(double days = 2)
    {
        Invite(days);
        Service.StartRun();
        Helper.OnUserSeenTutorial();
    }

    public static void Win(int levels = 1)
    {
        for (var i = 0; i < levels; i++)
            Scheduler.DispatchGameEvent("Win");
    }

    public static void Lose() => Scheduler.DispatchGameEvent("Lose");
}
