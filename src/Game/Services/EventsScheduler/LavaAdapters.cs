using Kesh.Services;
using LavaQuestEvent;

namespace Services.EventsScheduler;

/// <summary>Registers the services of the lava quest among those of the game.</summary>
public sealed class LavaServicesContainerAdapter : IServiceContainerAdapter
{
    public void Register<T>(T instance) where T : class, IService => GlobalServiceContainer.Register(instance);
}

/// <summary>Passes the reports of the lava quest on to the publisher's analytics.</summary>
public sealed class LavaAnalyticsAdapter : IAnalyticsAdapter
{
    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        GlobalService.PelkoKit.TrackEvent(eventName, eventParam1, eventParam2, eventParam3, eventParam4);
}
