using Kesh.Services;
using LavaQuestEvent;

namespace Services.EventsScheduler;

/// <summary>Lets the lava quest put its services among those of the game.</summary>
public sealed class LavaServicesContainerAdapter : IServiceContainerAdapter
{
    public void Register<T>(T instance) where T : class, IService => GlobalServiceContainer.Register(instance);
}

/// <summary>Lets the lava quest report to the publisher.</summary>
public sealed class LavaAnalyticsAdapter : IAnalyticsAdapter
{
    public void TrackEvent(string eventName, int eventParam1, int eventParam2, string eventParam3, string eventParam4) =>
        GlobalService.PelkoKit.TrackEvent(eventName, eventParam1, eventParam2, eventParam3, eventParam4);
}
