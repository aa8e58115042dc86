using DynamicDebugMenu;
using DynamicDebugMenu.Elements;
using PelkoEventScheduler;
using Tools.Debug;

namespace Services.EventsScheduler;

/// <summary>Shows developers the state of the timed events and why none starts, and lets them start and finish events.</summary>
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
        // Events with and without a date can have the same reason not to start.
        DDMLabel.CreateMultilineDynamic(context, static () => string.Join('\n', _service.DebugUpdateEvents().TrimEnd().Split(Environment.NewLine).Distinct()));
        foreach (var entry in (EventConfigBase[])[.. _service.Config.Events, .. _service.Config.CalendarEvents])
        {
            DDMButton.Create(context, $"Start {entry.Type} {entry.Id}", () => Start(entry, context.Main))
                .UseWhile(() => Whereabouts.CanGoElsewhere && IsRunning(entry) == false);
            DDMButton.Create(context, $"Finish {entry.Type} {entry.Id}", () => _service.DebugFinishEvent(entry)).UseWhile(() => IsRunning(entry) == true);
        }
    }

    /// <summary>
    /// Starts an event, whatever its conditions are. The player is invited at once, even in a level, which continues afterwards.
    /// </summary>
    static void Start(EventConfigBase entry, DDMMain menu)
    {
        _service.DebugStartEvent(entry);
        menu.SetRestart(Whereabouts.IsPlaying);
        menu.CloseMenu();
    }

    /// <summary>Whether an event of this type is running; null if the game doesn't know the type.</summary>
    static bool? IsRunning(EventConfigBase entry) => _service.EventServices.GetValueOrDefault(entry.Type)?.HasEventRunning();

    static string Describe(string id)
    {
        var service = _service.DebugGetEventService(id);
        var text = $"\n{id}: {(service.IsEnabled() ? "enabled" : "disabled")} ";
        if (service is IEventServiceExtension extension)
            text += (extension.HasEventProgress() ? ", has progress" : "") + (extension.HasPendingRewards() ? ", rewards pending" : "");
        return text;
    }
}
