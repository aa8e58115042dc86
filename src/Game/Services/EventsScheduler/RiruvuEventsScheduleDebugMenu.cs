using DynamicDebugMenu.Elements;
using PelkoEventScheduler;

namespace Services.EventsScheduler;

/// <summary>Shows developers the state of the timed events, and lets them finish events.</summary>
public static class RiruvuEventsScheduleDebugMenu
{
    static EventScheduleService _service = null!;
    static IReadOnlyList<string> _eventServices = [];

    /// <param name="eventServices">The types of the events to show.</param>
    public static void Setup(EventScheduleService service, IReadOnlyList<string> eventServices) => (_service, _eventServices) = (service, eventServices);

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Events", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        DDMLabel.CreateMultilineDynamic(context, static () => $"Event service state: {string.Concat(_eventServices.Select(Describe))}");
        foreach (var entry in _service.Config.Events)
            DDMButton.Create(context, $"Finish {entry.Type} {entry.Id}", () => _service.DebugFinishEvent(entry))
                .UseWhile(() => _service.EventServices.TryGetValue(entry.Type, out var service) && service.HasEventRunning());
    }

    static string Describe(string id)
    {
        var service = _service.DebugGetEventService(id);
        var text = $"\n{id}: {(service.IsEnabled() ? "enabled" : "disabled")} ";
        if (service is IEventServiceExtension extension)
            text += (extension.HasEventProgress() ? ", has progress" : "") + (extension.HasPendingRewards() ? ", rewards pending" : "");
        return text;
    }
}
